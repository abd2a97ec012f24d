using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Art;

/// <summary>
/// The gradients, clip paths, shapes and styles of an SVG file, which are in its "defs" or, from some drawing programs, beside or in the layers. Each
/// layer gets all styles, and of the others only those that it uses.
/// </summary>
internal sealed partial class SvgDefinitions
{
    private readonly XName name;
    private readonly List<XElement> all;
    private readonly ILookup<string, XElement> byId;

    public SvgDefinitions(XElement root)
    {
        name = root.Name.Namespace + "defs";
        all = [.. root.Elements().Where(IsOne).SelectMany(element => element.Name == name ? element.Elements() : [element])];
        var inLayers = root.Elements().Where(element => !IsOne(element)).DescendantsAndSelf();
        byId = (from definition in all from id in definition.DescendantsAndSelf().Attributes("id") select (id.Value, definition))
            .Concat(from id in inLayers.Attributes("id") select (id.Value, definition: id.Parent!))
            .ToLookup(pair => pair.Value, pair => pair.definition);
    }

    /// <summary>Returns whether a child of the root is not painted itself: a definition, or what drawing programs note about the file.</summary>
    public static bool IsOne(XElement element) =>
        element.Name.LocalName is "defs" or "style" or "linearGradient" or "radialGradient" or "clipPath" or "mask" or "filter" or "pattern" or "symbol"
            or "namedview" or "metadata" or "title" or "desc";

    /// <summary>Returns the definitions that a layer or the root refers to, directly or through others, and all that have no id.</summary>
    public XElement For(XElement layer, IEnumerable<XAttribute> ofRoot)
    {
        HashSet<XElement> used = [];
        var own = layer.DescendantsAndSelf().Attributes("id").Select(id => id.Value).ToHashSet();
        Follow(ofRoot.Concat(layer.DescendantsAndSelf().Attributes()).Select(attribute => attribute.Value));
        Follow(all.Where(IsStyle).Select(style => style.Value));
        return new(name, all.Where(definition => used.Contains(definition) || IsStyle(definition) || definition.Attribute("id") == null).Union(used));

        void Follow(IEnumerable<string> texts)
        {
            var ids = texts.Where(text => text.Contains('#')).SelectMany(text => Reference().Matches(text));
            foreach (var definition in ids.Select(id => id.Value).Except(own).SelectMany(id => byId[id]).Where(used.Add))
                Follow(definition.DescendantsAndSelf().Attributes().Select(attribute => attribute.Value));
        }
    }

    private static bool IsStyle(XElement definition) => definition.Name.LocalName == "style";

    [GeneratedRegex(@"(?<=#)[\w.:-]+")]
    private static partial Regex Reference();
}
