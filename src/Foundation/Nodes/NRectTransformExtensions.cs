using NExtensions.NTools.NExtensions.Rc;

namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>
/// Methods that set single parts of a node's rectangle (see <see cref="NodeRectangle"/>). Positive values move an edge inwards in NSetRight and
/// NSetTop, but outwards in SetRight and SetTop.
/// </summary>
public static partial class NRectTransformExtensions
{
    [Family("X Y")]
    public static void SetOffsetMinX(this Node node, float x) => node.OffsetMin = node.OffsetMin.WithX(x);

    [Family("X Y")]
    public static void SetOffsetMaxX(this Node node, float x) => node.OffsetMax = node.OffsetMax.WithX(x);

    public static void SetLeft(this Node node, float left) => node.SetOffsetMinX(left);

    public static void SetBottom(this Node node, float bottom) => node.SetOffsetMinY(bottom);

    public static void SetRight(this Node node, float right) => node.SetOffsetMaxX(right);

    public static void SetTop(this Node node, float top) => node.SetOffsetMaxY(top);

    [Family("Left Bottom")]
    public static void NSetLeft(this Node node, float inset) => node.SetLeft(inset);

    [Family("Right Top")]
    public static void NSetRight(this Node node, float inset) => node.SetRight(-inset);

    [Family("X Y")]
    public static void SetSizeDeltaX(this Node node, float x) => node.SizeDelta = node.SizeDelta.WithX(x);

    [Family("X Y")]
    public static void SetAnchorMinX(this Node node, float x) => node.AnchorMin = node.AnchorMin.WithX(x);

    [Family("X Y")]
    public static void SetAnchorMaxX(this Node node, float x) => node.AnchorMax = node.AnchorMax.WithX(x);

    [Family("X Y")]
    public static void SetAnchoredPositionX(this Node node, float x) => node.X = x;

    [Family(NTransformExtensions.Singles)]
    public static void SetAnchoredPosition3DX(this Node node, float x) => node.AnchoredPosition3D = node.AnchoredPosition3D.WithX(x);

    [Family(NTransformExtensions.Pairs)]
    public static void SetAnchoredPosition3DXY(this Node node, float x, float y) => node.AnchoredPosition3D = node.AnchoredPosition3D.WithXY(x, y);

    [Family(NTransformExtensions.Pairs)]
    public static void SetAnchoredPosition3DXY(this Node node, Vector2 position) => node.SetAnchoredPosition3DXY(position[0], position[1]);

    /// <summary>Changes the pivot, but not <see cref="Node.Position"/>. So the rectangle moves.</summary>
    [Family("X Y")]
    public static void SetPivotX(this Node node, float x) => SetPivot(node, node.Pivot.WithX(x));

    /// <summary>Changes the pivot. The rectangle stays at its place.</summary>
    [Family("X Y")]
    public static void SetPivotOnlyX(this Node node, float x) => node.SetPivotOnly(node.Pivot.WithX(x));

    public static void SetPivotOnly(this Node node, float x, float y) => node.SetPivotOnly(new(x, y));

    public static void SetPivotOnly(this Node node, Vector2 pivot)
    {
        var anchorMin = node.AnchorMin;
        var anchorMax = node.AnchorMax;
        var offsetMin = node.OffsetMin;
        var offsetMax = node.OffsetMax;
        node.Pivot = pivot;
        node.SetRectangle(anchorMin, anchorMax, offsetMin, offsetMax);
    }

    private static void SetPivot(Node node, Vector2 pivot)
    {
        var offset = (node.Pivot - pivot) * node.SizeDelta;
        node.SetPivotOnly(pivot);
        node.Position += offset;
    }
}
