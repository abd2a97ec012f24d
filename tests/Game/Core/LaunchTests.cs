using Art;

namespace Slot.Tests.Core;

public sealed class LaunchTests : StageTest
{
    private static readonly string[] Variables = ["ZORVIK_SHEET_URL", "ZORVIK_SHEET_ID", "ZORVIK_SHEET_CREDENTIAL"];

    [Fact(DisableParallelization = true)]
    public void ServerAndSheetInEnvironment_ReachGame()
    {
        var server = new Uri("http://127.0.0.1:1");
        Array.ForEach(Variables, name => Environment.SetEnvironmentVariable(name, name));
        using (var launch = new Launch(Headless.DataFolder, new(), server))
            launch.StartGame();
        Array.ForEach(Variables, name => Environment.SetEnvironmentVariable(name, null));
        ArtLibrary.Shared = new(); // the launch has changed the shared one

        Assert.Equal(Variables[0], GameSetup.Instance.Localization.SheetServiceUrl);
        Assert.Equal(server, Headless.Finish(Stage.WaitForTask(GameSetup.Instance.FindServer())));
    }
}
