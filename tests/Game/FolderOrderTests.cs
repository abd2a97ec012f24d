/*
 * Compiles the client's sources in memory with Roslyn and reports type names that resolve to a
 * file in a folder the user may not depend on. FindViolations does the work for the real sources
 * and for the small made-up pairs that test the detection itself. It asks MayUse about each
 * candidate, which follows AllowedFolders down through all levels.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Slot.Tests;

/// <summary>Checks that no folder of the client uses one of a higher layer. The compiler cannot, since the client is one project.</summary>
public sealed class FolderOrderTests
{
    /// <summary>
    /// Added to the compilation as a tree of its own. Without it, names from these namespaces would
    /// not resolve, and unresolved names are not reported.
    /// </summary>
    private const string GlobalUsings = "global using Engine; global using Protocol; global using Slot.Core; global using System;";

    /// <summary>The folders that each folder may use directly. It may also use what these use. A machine may not use another machine.</summary>
    private static readonly Dictionary<string, string[]> AllowedFolders = new()
    {
        ["Common"] = [],
        ["Core"] = ["Common", "Network"],
        ["Network"] = ["Core"],
        ["Skin"] = ["Core"],
        ["Reels"] = ["Core"],
        ["Framework"] = ["Skin"],
        ["Kit"] = ["Framework", "Reels"],
        ["Machines"] = ["Kit"],
        ["Lobby"] = ["Kit"],
        ["Store"] = ["Lobby"],
        ["Rewards"] = ["Store"],
        ["MiniGames"] = ["Store"],
        ["Treasure"] = ["Store"],
        ["Profile"] = ["Store"],
        ["Tutorial"] = ["Lobby"],
    };

    [Fact]
    public void GameFolder_UsesOnlyLowerFolders()
    {
        // Files directly in this folder belong to no layer and are skipped, as is build output.
        // Separators become '/' because MayUse splits paths on it.
        string game = Path.Combine(CheckoutFolder(), "src", "Game");
        var sources =
            from path in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            let relative = Path.GetRelativePath(game, path).Replace('\\', '/')
            where relative.Contains('/') && !relative.StartsWith("obj/") && !relative.StartsWith("bin/")
            select (relative, File.ReadAllText(path));

        var violations = FindViolations(sources);

        Assert.True(violations.Count == 0, string.Join('\n', violations));
    }

    /// <summary>
    /// Machines and Lobby both build on Kit, so neither may use the other. Common is allowed for a
    /// machine because Kit leads to it through Framework, Skin and Core.
    /// </summary>
    [Theory]
    [InlineData("Core/A.cs", "Lobby/B.cs", false)]
    [InlineData("Machines/One/A.cs", "Lobby/B.cs", false)]
    [InlineData("Machines/One/A.cs", "Machines/Two/B.cs", false)]
    [InlineData("Machines/One/A.cs", "Machines/One/Board/B.cs", true)]
    [InlineData("Machines/One/A.cs", "Common/B.cs", true)]
    public void OnlyUseOfHigherFolderOrOtherMachine_IsDetected(string user, string used, bool isAllowed) =>
        Assert.Equal(isAllowed, FindViolations([(user, "class A : B;"), (used, "class B;")]).Count == 0);

    private static List<string> FindViolations(IEnumerable<(string Path, string Text)> sources)
    {
        // The trees are stored in a list because GetSemanticModel accepts just the tree instances
        // that the compilation contains. A lazy query would parse new ones on each pass.
        List<SyntaxTree> trees = [.. sources.Select(source => CSharpSyntaxTree.ParseText(source.Text, path: source.Path))];
        var compilation = CSharpCompilation.Create("Game", [.. trees, CSharpSyntaxTree.ParseText(GlobalUsings)], Libraries());
        // A name may be declared in several files, and an unknown name gives an empty group, not
        // an exception. A match by name is merely a candidate: the resolved symbol decides, and
        // its first declaration names the file.
        var filesByType = trees.SelectMany(tree => tree.GetRoot().DescendantNodes().OfType<BaseTypeDeclarationSyntax>())
            .ToLookup(type => type.Identifier.Text, type => type.SyntaxTree.FilePath);

        // Looking up a symbol is slow, so it is done only for names that a forbidden folder declares.
        var violations =
            from tree in trees
            let model = compilation.GetSemanticModel(tree)
            from name in tree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
            where filesByType[name.Identifier.Text].Any(file => !MayUse(tree.FilePath, file))
            let file = (model.GetSymbolInfo(name).Symbol as INamedTypeSymbol)?.Locations[0].SourceTree?.FilePath
            where file != null && !MayUse(tree.FilePath, file)
            select $"{tree.FilePath} uses {name.Identifier.Text} of {file}";
        // A file that uses the same type many times is reported once.
        return [.. violations.Distinct()];
    }

    /// <summary>
    /// The first case needs a file inside a machine's own folder on both sides, and compares the
    /// machine names. All other pairs are judged by their top folders.
    /// </summary>
    private static bool MayUse(string user, string used) => (user.Split('/'), used.Split('/')) switch
    {
        (["Machines", var machine, _, ..], ["Machines", var other, _, ..]) => machine == other,
        var (from, to) => FoldersBelow(from[0], []).Contains(to[0]),
    };

    /// <summary>
    /// Collects the folder itself and all it can reach, so Skin gives Skin, Core, Common and
    /// Network. The set also marks visited folders: Core and Network list each other, and the
    /// recursion would not end without it.
    /// </summary>
    private static HashSet<string> FoldersBelow(string folder, HashSet<string> found)
    {
        if (found.Add(folder))
        {
            // A new folder must be added to the table. Failing here names the missing entry
            // instead of treating the folder as having no dependencies.
            if (!AllowedFolders.TryGetValue(folder, out string[]? lower))
                throw new InvalidOperationException($"{nameof(AllowedFolders)} in {nameof(FolderOrderTests)} does not list the folder '{folder}'");
            foreach (string below in lower)
                FoldersBelow(below, found);
        }
        return found;
    }

    /// <summary>
    /// References the runtime's core library and the assemblies that declare Node and LargeNumber,
    /// so that names from them can be resolved.
    /// </summary>
    private static IEnumerable<MetadataReference> Libraries() =>
        new[] { typeof(object), typeof(Node), typeof(LargeNumber) }.Select(type => MetadataReference.CreateFromFile(type.Assembly.Location));

    private static string CheckoutFolder()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        // The test output must lie somewhere below the solution file, since finding that file is
        // what ends the climb.
        while (!File.Exists(Path.Combine(folder.FullName, "ZorvikSlots.slnx")))
            folder = folder.Parent!;
        return folder.FullName;
    }
}
