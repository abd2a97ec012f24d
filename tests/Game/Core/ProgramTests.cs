using System.Diagnostics;

namespace Slot.Tests.Core;

/// <summary>Checks the program as its player starts it: in its own process. It has no display, so it writes its messages to the terminal.</summary>
public sealed class ProgramTests : IDisposable
{
    private readonly string home = Directory.CreateTempSubdirectory("zorvik-program-").FullName;
    private readonly List<Process> started = [];

    public ProgramTests() => Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere, the program would open a window and use the real data folder");

    private string DataFolder => Path.Combine(home, "ZorvikSlots");

    public void Dispose()
    {
        foreach (var process in started)
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(home, recursive: true);
    }

    [Fact]
    public async Task SecondStart_IsRefused()
    {
        using var first = SingleInstance.Claim(DataFolder);
        Assert.Equal((1, SingleInstance.Refusal), await RunToEnd());
    }

    [Fact]
    public async Task ServerOption_UsesOwnDataFolderForEachServer()
    {
        await File.WriteAllTextAsync(DataFolder, "a file where the folder should be, so that each start ends with the path of its folder");
        string[][] starts = [[], ["--server", "https://ann.example"], ["--server", "https://bob.example"], ["--server", "https://bob.example/club"]];
        var messages = new List<string>();
        foreach (string[] arguments in starts)
            messages.Add((await RunToEnd(arguments)).Message);
        Assert.All(messages, message => Assert.Contains(DataFolder, message));
        Assert.Distinct(messages);
    }

    [Theory]
    [InlineData("--fast")]
    [InlineData("--server", "ann.example")]
    public async Task InvalidOption_ShowsUsage(params string[] arguments)
    {
        var (code, message) = await RunToEnd(arguments);
        Assert.Equal(2, code);
        Assert.Contains("--server URL", message);
    }

    [Fact]
    public async Task CpuOption_DoesNotTryGraphicsCard()
    {
        string crashMark = Path.Combine(Directory.CreateDirectory(DataFolder).FullName, "graphics-card-failed");
        await File.WriteAllTextAsync(crashMark, ""); // a start that tries the graphics card would delete this file
        Assert.Contains("cannot open a window", await Start("--cpu").StandardOutput.ReadLineAsync());
        Assert.True(File.Exists(crashMark));
    }

    private async Task<(int Code, string Message)> RunToEnd(params string[] arguments)
    {
        var process = Start(arguments);
        await process.WaitForExitAsync().WaitAsync(TimeSpan.FromMinutes(1));
        return (process.ExitCode, (await process.StandardError.ReadToEndAsync()).Trim());
    }

    private Process Start(params string[] arguments)
    {
        var start = OwnProcess.Describe(Path.Combine(AppContext.BaseDirectory, "Play.dll"), arguments);
        start.Environment["XDG_DATA_HOME"] = home;
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        started.Add(Process.Start(start)!);
        return started[^1];
    }
}
