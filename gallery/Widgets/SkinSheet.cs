using Gallery.Basics;

namespace Gallery.Widgets;

/// <summary>A sheet with the common pictures at hand.</summary>
public abstract class SkinSheet(string heading, string sentence) : Sheet(heading, sentence)
{
    protected override string[] Labels => ["common"];
}
