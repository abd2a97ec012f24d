using System.Globalization;

namespace Art;

/// <summary>How a flat shape rises from its outline.</summary>
public enum Profile
{
    /// <summary>A balloon; the size is a factor, usually 1.</summary>
    Puff,

    /// <summary>A soft edge of that size, and a flat top.</summary>
    Round,

    /// <summary>Cut edges of that size, which meet in a ridge.</summary>
    Chisel,
}

/// <summary>The form and stuff of a lit shape; in a source it is written "round 8 gold".</summary>
public readonly record struct Relief(Profile Profile, float Size, Material Material)
{
    public static Relief Round(float size, Material material) => new(Profile.Round, size, material);

    public static Relief? Find(string text, Look look) =>
        text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) is [var profile, var size, var material]
        && Enum.TryParse(profile, ignoreCase: true, out Profile form)
        && float.TryParse(size, CultureInfo.InvariantCulture, out float length) && length > 0
        && look.MaterialNamed(material) is { } stuff
            ? new(form, length, stuff)
            : null;
}
