using NExtensions.NTools.NExtensions.Rc;

namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>A layer is a number from 0 to 31 by which code tells kinds of nodes apart; a mask has a bit for each.</summary>
public static class NLayers
{
    public const int Count = 32;

    extension(Node node)
    {
        public int Layer
        {
            get => node.GetComponent<OnLayer>()?.Number ?? 0;
            set => node.GetOrAddComponent<OnLayer>().Number =
                value is >= 0 and < Count ? value : throw new ArgumentOutOfRangeException(nameof(value));
        }
    }

    public static bool LayerInLayerMask(int layer, int layerMask) => (layerMask & 1 << layer) != 0;

    /// <summary>Takes the mask's value itself as the layer.</summary>
    public static void SetLayerMask(this Node node, int layerMask) => node.Layer = layerMask;

    public static void SetLayerMaskBinaric(this Node node, int layerMask) => node.Layer = 1 << layerMask;

    private sealed class OnLayer : Behaviour
    {
        public int Number { get; set; }
    }
}
