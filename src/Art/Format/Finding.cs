namespace Art;

/// <summary>A place in the content: a file, by its path within the content folder, and a line. Line 0 stands for the whole file.</summary>
public readonly record struct Place(string File, int Line = 0)
{
    public override string ToString() => Line > 0 ? $"{File}({Line})" : File;
}

/// <summary>A fault in the content.</summary>
public sealed record Finding(Place Place, string Message)
{
    /// <summary>What was being made, if it is in another file, where the cause may be: a wrong value for a common template. Otherwise null.</summary>
    public Source? NeededBy { get; init; }

    public override string ToString() => $"{Place}: {Message}{(NeededBy == null ? "" : $"; needed by {NeededBy.Name} in {NeededBy.Place}")}";
}

/// <summary>Thrown for a mistake in a content file. The message begins with the file and line.</summary>
public sealed class RecipeException(Finding finding) : Exception(finding.ToString())
{
    public RecipeException(Place place, string message) : this(new Finding(place, message)) { }

    public Finding Finding => finding;

    /// <summary>Returns only the message, since a stack trace does not help to mend a content file.</summary>
    public override string ToString() => Message;
}
