/*
 * Compiles short snippets in memory and compares the diagnostics they cause with the one expected.
 * Each snippet is put into a class derived from Node, together with the usings it needs, and
 * compiled against the assemblies of the running test process. The first case leaves out the code
 * argument and so gets the parameter's default, which must compile without any diagnostic;
 * otherwise the surroundings themselves would be at fault in the other cases.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Engine.Tests;

/// <summary>Checks that common mistakes in using the engine do not compile.</summary>
public sealed class CompileErrorTests
{
    /// <summary>
    /// The host sets this list of assembly paths at startup. It is read once, as the references are
    /// the same for all cases.
    /// </summary>
    private static readonly MetadataReference[] Libraries =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path))];

    [Theory]
    [InlineData("", "correct code")]
    [InlineData("CS1503", "a duration without a clock", "async Flow Grow() => await ScaleTo(2, 0.3f);")]
    [InlineData("CS0315", "a .NET task awaited in a flow", "async Flow Pause() => await Task.Delay(300);")]
    [InlineData("CS4014", "a flow that is neither awaited nor run", "async Flow Wait() => await NextFrame; void Grow() { Wait(); }")]
    [InlineData("CS4014", "a movement that a flow does not await", "async Flow Grow() { ScaleTo(2, RealSeconds(1)); await NextFrame; }")]
    [InlineData("CS1503", "Restart with a flow that runs already", "Flow? slot; void Grow() => Restart(ref slot, ScaleTo(2, RealSeconds(1)));")]
    [InlineData("CS8618", "a node property that is never set", "Label Title { get; } public View() => Children = [new Image()];")]
    [InlineData("CS0029", "a behaviour in Children", "public View() => Children = [new Button()];")]
    [InlineData("CS0029", "a node in With", "public View() => With = [new Image()];")]
    [InlineData("CS7036", "a signal's listener without an owner", "void Hear(Signal<int> signal) => signal.Listen(number => { });")]
    [InlineData("CS8602", "a node that may be null", "float Measure(Node? popup) => popup.Scale;")]
    public void MisuseOfEngine_IsReportedByCompiler(string error, string what, string code = "float Measure(Node? popup) => popup.Exists ? popup.Scale : 0;")
    {
        var source = CSharpSyntaxTree.ParseText($"using Engine; using System.Threading.Tasks; class View : Node {{ {code} }}");
        // CS8602 and CS8618 are reported only while nullable analysis is on.
        var options = new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable,
            specificDiagnosticOptions: [new("CS1701", ReportDiagnostic.Suppress)]); // if .NET is newer than the libraries' target
        // Warnings count too, because CS4014, CS8602 and CS8618 are no errors by default.
        var found = CSharpCompilation.Create("mistake", [source], Libraries, options).Emit(Stream.Null).Diagnostics.Where(it => it.Severity >= DiagnosticSeverity.Warning);
        // A repeated id counts once, but a second kind of diagnostic fails the test, as "CS1503
        // CS0029" differs from "CS1503".
        Assert.True(error == string.Join(' ', found.Select(it => it.Id).Distinct()), $"{what}: {string.Join('\n', found)}");
    }
}
