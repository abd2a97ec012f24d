using NExtensions.NTools.NExtensions.Rc;

namespace Foundation;

/// <summary>
/// A node's rectangle as two anchors in its parent, one for the lower left corner and one for the upper right, and the ways from
/// there to the corners. With the anchors apart it grows with its parent. For even margins, <see cref="Node.Margins"/> is simpler.
/// </summary>
public static class NodeRectangle
{
    extension(Node node)
    {
        /// <summary>Setting an anchor keeps the offsets, so the corner moves along.</summary>
        public Vector2 AnchorMin
        {
            get => node.Margins == null ? node.Anchor - node.Span * node.Pivot : default;
            set => node.SetRectangle(value, node.AnchorMax, node.OffsetMin, node.OffsetMax);
        }

        public Vector2 AnchorMax
        {
            get => node.AnchorMin + node.Span;
            set => node.SetRectangle(node.AnchorMin, value, node.OffsetMin, node.OffsetMax);
        }

        public Vector2 OffsetMin
        {
            get => node.LocalPosition.Flat() - node.Pivot * node.Size + ((node.Parent?.Pivot ?? default) - node.AnchorMin) * node.ParentSize;
            set => node.SetRectangle(node.AnchorMin, node.AnchorMax, value, node.OffsetMax);
        }

        public Vector2 OffsetMax
        {
            get => node.OffsetMin + node.SizeDelta;
            set => node.SetRectangle(node.AnchorMin, node.AnchorMax, node.OffsetMin, value);
        }

        /// <summary>How much larger it is than the room between its anchors. Setting it leaves the pivot where it is.</summary>
        public Vector2 SizeDelta
        {
            get => node.Size - node.Span * node.ParentSize;
            set
            {
                var lower = node.OffsetMin - (value - node.SizeDelta) * node.Pivot;
                node.SetRectangle(node.AnchorMin, node.AnchorMax, lower, lower + value);
            }
        }

        private Vector2 Span => node.Margins != null ? Vector2.One : node.GetComponent<Stretch>()?.Span ?? default;

        private Vector2 ParentSize => node.Parent?.Size ?? default;

        public void SetRectangle(Vector2 anchorMin, Vector2 anchorMax, Vector2 offsetMin, Vector2 offsetMax)
        {
            var span = anchorMax - anchorMin;
            node.Margins = null;
            node.Anchor = Vector2.Lerp(anchorMin, anchorMax, node.Pivot);
            node.Position = Vector2.Lerp(offsetMin, offsetMax, node.Pivot);
            node.Size = span * node.ParentSize + offsetMax - offsetMin;
            if (span != node.Span || span != default)
                node.GetOrAddComponent<Stretch>().Begin(span);
        }
    }

    /// <summary>Hands on to its node a part of what the parent grows.</summary>
    private sealed class Stretch : Behaviour
    {
        private Vector2 parentSize;

        public Vector2 Span { get; private set; }

        public void Begin(Vector2 span)
        {
            Span = span;
            parentSize = Node.ParentSize;
        }

        protected override void OnEnabled() => OnLateUpdate();

        protected override void OnLateUpdate()
        {
            Node.Size += Span * (Node.ParentSize - parentSize);
            parentSize = Node.ParentSize;
        }
    }
}
