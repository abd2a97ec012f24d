using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tests;

/// <summary>Runs a program of this repository as its user does: in a process of its own.</summary>
internal static class OwnProcess
{
    /// <summary>Describes the start of a program whose output the test reads.</summary>
    /// <param name="program">The path of the program's DLL.</param>
    public static ProcessStartInfo Describe(string program, params string[] arguments)
    {
        // Uses the dotnet program that runs the tests, since it may be neither on the PATH nor in the usual folder.
        string name = OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet";
        string dotnet = Path.GetFullPath($"../../../{name}", RuntimeEnvironment.GetRuntimeDirectory());
        return new(dotnet, [program, .. arguments]) { RedirectStandardOutput = true, RedirectStandardError = true };
    }
}
