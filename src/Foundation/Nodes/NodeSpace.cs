using System.Drawing;
using NExtensions.NTools.NExtensions.Rc;

namespace Foundation;

/// <summary>
/// A node's place in three dimensions, as a flat stage shows them: what is farther away (larger z) is drawn behind, and what is
/// turned around x or y looks shorter, like a card that is flipped. A node that never leaves the plane pays nothing for this.
/// </summary>
public static class NodeSpace
{
    private static readonly Depth InThePlane = new();

    extension(Node node)
    {
        /// <summary>From the anchor, as <see cref="Node.Position"/>.</summary>
        public Vector3 AnchoredPosition3D
        {
            get => new(node.Position, node.Depth.Z);
            set
            {
                node.Position = value.Flat();
                if (value.Z == node.Depth.Z)
                    return;
                node.Order -= (int)(MathF.Round(value.Z) - MathF.Round(node.Depth.Z));
                node.OwnDepth.Z = value.Z;
            }
        }

        /// <summary>From the parent's pivot, wherever the anchor is.</summary>
        public Vector3 LocalPosition
        {
            get => node.AnchoredPosition3D + node.AnchorPoint.InsertZ();
            set => node.AnchoredPosition3D = value - node.AnchorPoint.InsertZ();
        }

        /// <summary><see cref="Node.WorldPosition"/> with its depth.</summary>
        public Vector3 WorldPoint
        {
            get => new(node.WorldPosition, node.WorldDepth.Z);
            set
            {
                var above = node.Parent?.WorldDepth ?? (0, 1);
                node.WorldPosition = value.Flat();
                node.AnchoredPosition3D = new(node.Position, above.Scale == 0 ? node.Depth.Z : (value.Z - above.Z) / above.Scale);
            }
        }

        public Vector3 LocalScale
        {
            get => new(new Vector2(node.ScaleX, node.ScaleY) / node.Depth.Shortening, node.Depth.Scale);
            set
            {
                var seen = value.Flat() * node.Depth.Shortening;
                (node.ScaleX, node.ScaleY) = (seen.X, seen.Y);
                if (value.Z != node.Depth.Scale)
                    node.OwnDepth.Scale = value.Z;
            }
        }

        /// <summary>Degrees; z is <see cref="Node.Rotation"/>.</summary>
        public Vector3 LocalEulerAngles
        {
            get => new(node.Depth.Tilt, node.Rotation);
            set
            {
                node.Rotation = value.Z;
                if (value.Flat() == node.Depth.Tilt)
                    return;
                var scale = node.LocalScale;
                node.OwnDepth.Tilt = value.Flat();
                node.LocalScale = scale;
            }
        }

        /// <summary>Its own angles and those of all above it, added up.</summary>
        public Vector3 EulerAngles
        {
            get => node.LocalEulerAngles + (node.Parent?.EulerAngles ?? default);
            set => node.LocalEulerAngles = value - (node.Parent?.EulerAngles ?? default);
        }

        /// <summary>The upright rectangle on the stage that holds it.</summary>
        public RectangleF WorldBounds
        {
            get
            {
                Vector2 corner = node.PointOnStage(default), middle = node.PointOnStage(new(0.5f));
                var size = Vector2.Abs(node.PointOnStage(Vector2.UnitX) - corner) + Vector2.Abs(node.PointOnStage(Vector2.UnitY) - corner);
                return RectangleF.Empty.WithSize(size).WithCenter(middle);
            }
        }

        private Depth Depth => node.GetComponent<Depth>() ?? InThePlane;

        private Depth OwnDepth => node.GetOrAddComponent<Depth>();

        private (float Z, float Scale) WorldDepth
        {
            get
            {
                var above = node.Parent?.WorldDepth ?? (0, 1);
                var own = node.Depth;
                return (above.Z + above.Scale * own.Z, above.Scale * own.Scale);
            }
        }
    }

    private sealed class Depth : Behaviour
    {
        public float Z { get; set; }

        public float Scale { get; set; } = 1;

        public Vector2 Tilt { get; set; }

        /// <summary>No float is exactly a right angle in radians, so this is never 0 and can be undone.</summary>
        public Vector2 Shortening => new(MathF.Cos(float.DegreesToRadians(Tilt.Y)), MathF.Cos(float.DegreesToRadians(Tilt.X)));
    }
}
