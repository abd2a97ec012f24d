namespace Art;

/// <summary>A file, by its path within the content folder, and a line of it; line 0 is the whole file.</summary>
public readonly record struct Place(string File, int Line = 0)
{
    public override string ToString() => Line > 0 ? $"{File}({Line})" : File;
}

/// <summary>Something that is wrong with the content. The file's path begins with its label.</summary>
public sealed record Finding(Place Place, string Message)
{
    public override string ToString() => $"{Place}: {Message}";
}

/// <summary>A mistake in a source, and where it stands.</summary>
public sealed class RecipeException(Place place, string message) : Exception($"{place}: {message}")
{
    public Finding Finding { get; } = new(place, message);
}
