using Libs.NExtensions.NTools.NHelpers;
using NExtensions.NTools.NExtensions.Rc;

namespace Slot.Core;

public static class SceneObjectExtension
{
    public static void SetLayerRecursively(this Node node, int layer) => node.Tree().ForEach(below => below.Layer = layer);

    public static void SetActiveChilds(this Node node, bool value) => node.Children.ForEach(child => child.Active = value);

    /// <summary>The node was made, but stands on no stage.</summary>
    public static bool IsTemplate(this Node node) => node.Find<Stage>() == null;

    /// <summary>Starts the emitters here and below that are switched on.</summary>
    public static void PlayFx(this Node node) => Emitters(node).ForEach(emitter => emitter.Play());

    /// <summary>The particles in the air fly on.</summary>
    public static void StopFx(this Node node) => Emitters(node).ForEach(emitter => emitter.Stop());

    private static IEnumerable<Emitter> Emitters(Node node) => node.Tree(includeInactive: false).OfType<Emitter>();
}

public static class ComponentExtension
{
    /// <summary>Copies what is public and can be set. A destination without such a behaviour is given one.</summary>
    public static T CopyComponent<T>(this T source, Node destination) where T : Behaviour, new()
    {
        var type = source.GetType();
        var present = destination.With.FirstOrDefault(type.IsInstanceOfType);
        var copy = (T)(present ?? Activator.CreateInstance(type)!);
        foreach (var field in type.GetFields().Where(it => !it.IsStatic))
            field.SetValue(copy, field.GetValue(source));
        foreach (var property in type.GetProperties().Where(IsCopied))
            property.SetValue(copy, property.GetValue(source));
        if (present == null)
            destination.Add(copy);
        return copy;
    }

    private static bool IsCopied(System.Reflection.PropertyInfo property) =>
        property is { Name: not "name", GetMethod: { IsPublic: true, IsStatic: false }, SetMethod.IsPublic: true }
        && property.GetIndexParameters().Length == 0;
}

/// <summary>Masks over the layers of <see cref="NLayers"/>.</summary>
public static class LayerMaskHelper
{
    /// <summary>The name of each layer, by its number.</summary>
    private static readonly string[] Names = ["Default", "UI"];

    public static int Create(params string[] layerNames) => NamesToMask(layerNames);

    public static int Create(params int[] layerNumbers) => LayerNumbersToMask(layerNumbers);

    /// <summary>A name that no layer has sets the highest bit.</summary>
    public static int NamesToMask(params string[] layerNames) => LayerNumbersToMask([.. layerNames.Select(name => Array.IndexOf(Names, name))]);

    public static int LayerNumbersToMask(params int[] layerNumbers) => layerNumbers.Aggregate(0, static (mask, layer) => mask | 1 << layer);
}

/// <summary>The clips of a skeleton's puppet. A clip is known by its name.</summary>
public static class AnimatorExtension
{
    public static bool ContainsAnimation(this Skeleton animator, string name) => animator.TryGetAnimation(name, out _);

    /// <summary>Finds the clip whatever its case, and answers the name under which it is played.</summary>
    public static bool TryGetAnimation(this Skeleton animator, string name, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out string? clip) =>
        (clip = animator.Puppet?.Clips.FirstOrDefault(it => it.IsMatchWith(name, EStringMatchType.Exactly_IgnoreCase))) != null;
}
