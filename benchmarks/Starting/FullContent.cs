using Art;

namespace Benchmarks.Starting;

/// <summary>A temporary folder with a player's data, and beside it the game's content, filled up with clones of Orchardine.</summary>
internal sealed class FullContent(string folder)
{
    public const string Original = "orchardine";
    public const int PlayedClones = 6;

    private const int Machines = 25;

    public string Folder => folder;

    public string Data => Path.Combine(folder, "data");

    public string Downloads => Path.Combine(Data, "Download");

    private string Sources => Path.Combine(folder, "content");

    public static FullContent Create()
    {
        var made = new FullContent(Directory.CreateTempSubdirectory("full-content-").FullName);
        string real = ContentFolder.Find();
        Directory.CreateDirectory(made.Data);
        Copy(real, made.Sources);
        int clones = Math.Max(PlayedClones, Machines - Directory.GetFiles(real, "model.json", SearchOption.AllDirectories).Length);
        for (int number = 1; number <= clones; number++)
            Copy(Path.Combine(real, Original), Path.Combine(made.Sources, CloneLabel(number)));
        return made;
    }

    /// <summary>It sorts after the original, which so stays the first label that has their addresses.</summary>
    public static string CloneLabel(int number) => $"{Original}-{number}";

    public ArtLibrary OpenLibrary() => ArtLibrary.ForPlayer(Data, Sources, [.. ArtLibrary.AllKinds.Select(kind => new Unshared(kind))]);

    /// <summary>Gives the label one more picture.</summary>
    public void Edit(string label)
    {
        File.WriteAllText(Path.Combine(Sources, label, "added.pic"), "picture Added 10x10\n  oval fill=FF0000");
        File.AppendAllText(Path.Combine(Sources, label, "addresses.txt"), "\nAdded = Added");
    }

    public void Delete() => Directory.Delete(folder, recursive: true);

    private static void Copy(string from, string to)
    {
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(Path.Combine(to, Path.GetRelativePath(from, file)));
            copy.Directory!.Create();
            File.Copy(file, copy.FullName);
        }
    }

    /// <summary>Has every label paint all that it needs by itself, as if no two were alike.</summary>
    private sealed class Unshared(ISourceKind kind) : ISourceKind
    {
        public IEnumerable<Source> Read(SourceFolder folder) => kind.Read(folder).Select(source => Own(source, folder.Label));

        private static Source Own(Source source, string label) => source with
        {
            Fingerprint = Fingerprint.Of(label, source.Fingerprint),
            WrittenOut = source.WrittenOut is { } exact ? new(() => Own(exact.Value, label)) : null,
        };
    }
}
