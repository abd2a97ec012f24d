using System.Text.RegularExpressions;

namespace Slot.Core;

/// <summary>
/// Between "&lt;ts&gt;" and "&lt;/ts&gt;", the names of a label's <see cref="Label.Pictures"/> stand for those pictures. In any other
/// text only the marks go: a sprite text is all pictures anyway.
/// </summary>
public static partial class RichTextExtension
{
    public const string PATTERN = "<ts>.*?</ts>";

    public static string ConvertTextSprite(this string text, Writing textComponent)
    {
        if (textComponent is not Label { Pictures: { Count: > 0 } pictures } || !Spans().IsMatch(text))
            return WithoutMarks(text);

        // In one pass, so that no name is found in the tag of another.
        string anyName = string.Join('|', pictures.Keys.Select(Regex.Escape));
        return Spans().Replace(text, span => Regex.Replace(WithoutMarks(span.Value), anyName, "<sprite name=\"$0\">"));
    }

    public static void SetTextSprite(this Writing textComponent, string text)
    {
        textComponent.Text = text.ConvertTextSprite(textComponent);
        if (textComponent is Label { Pictures: not null } label)
            label.IsRich = true;
    }

    private static string WithoutMarks(string text) => text.Replace("<ts>", "").Replace("</ts>", "");

    [GeneratedRegex(PATTERN)]
    private static partial Regex Spans();
}
