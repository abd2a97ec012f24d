using System.IO.Enumeration;

namespace Art;

/// <summary>A text file in the content folder. Its path begins with its label and has forward slashes.</summary>
public sealed class SourceFile(string path, string text)
{
    public string Path => path;
    public string Text => text;

    /// <summary>The file's name without folders and extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>A hash of <see cref="Name"/> and <see cref="Text"/>.</summary>
    internal string Fingerprint => field ??= Art.Fingerprint.Of(Name, Text);
}

/// <summary>The files of one label, which are read only once, and the mistakes that were found in them.</summary>
/// <param name="common">The folder of the common label, whose files this one may use. Null if this is the common label.</param>
public sealed class SourceFolder(string contentFolder, string label, SourceFolder? common)
{
    /// <summary>The label whose sources all other labels may use.</summary>
    public const string CommonLabel = "common";

    /// <summary>The labels that ship with the game: the common one, and its separate parts.</summary>
    public static IReadOnlyList<string> ShippedLabels { get; } =
        [CommonLabel, $"{CommonLabel}_splash", $"{CommonLabel}_music", $"{CommonLabel}_wins"];

    private readonly List<Finding> findings = [];
    private readonly SourceFile[] files = ReadAll(contentFolder, label);

    public string Label => label;
    public IReadOnlyList<Finding> Findings => findings;

    /// <summary>A hash of all files that the label may use, which includes the common ones.</summary>
    internal string Fingerprint =>
        field ??= Art.Fingerprint.Of([common?.Fingerprint ?? "", .. files.SelectMany(file => new[] { file.Path, file.Fingerprint })]);

    /// <summary>Returns the label's own files whose names match, such as "*.svg", from all its subfolders and always in the same order.</summary>
    public IReadOnlyList<SourceFile> Files(string pattern) =>
        Array.FindAll(files, file => FileSystemName.MatchesSimpleExpression(pattern, Path.GetFileName(file.Path.AsSpan()), ignoreCase: false));

    /// <summary>Returns the files of the common label whose names match. Empty if this is the common label.</summary>
    public IReadOnlyList<SourceFile> CommonFiles(string pattern) => common?.Files(pattern) ?? [];

    public void Report(Place place, string message) => findings.Add(new(place, message));

    /// <summary>Runs the action. If it throws a <see cref="RecipeException"/>, the mistake is added to <see cref="Findings"/>.</summary>
    public void Try(Action read)
    {
        try
        {
            read();
        }
        catch (RecipeException error)
        {
            findings.Add(error.Finding);
        }
    }

    private static SourceFile[] ReadAll(string contentFolder, string label)
    {
        string folder = Path.Combine(contentFolder, label);
        if (!Directory.Exists(folder))
            return [];
        var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(path => Read(contentFolder, path));
        return [.. files.OrderBy(file => file.Path, StringComparer.Ordinal)];
    }

    private static SourceFile Read(string contentFolder, string path) =>
        new(Path.GetRelativePath(contentFolder, path).Replace('\\', '/'), File.ReadAllText(path).ReplaceLineEndings("\n"));
}
