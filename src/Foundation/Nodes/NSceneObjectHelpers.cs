namespace Libs.NExtensions.NTools.NHelpers;

public static class NSceneObjectHelpers
{
    /// <summary>For <c>?.</c> and <c>??</c>, which know nothing of being destroyed.</summary>
    public static T? OrNull<T>(this T? obj) where T : Actor => obj.Exists ? obj : null;

    /// <summary>All below it, however deep, each before its own children.</summary>
    public static List<Node> GetChildren(this Node? node) => node.Exists ? [.. node.Tree().Skip(1)] : [];

    public static void DestroyFirst(this IReadOnlyList<Node> nodes) => nodes.FirstOrDefault()?.Destroy();

    public static void DestroyLast(this IReadOnlyList<Node> nodes) => nodes.LastOrDefault()?.Destroy();
}
