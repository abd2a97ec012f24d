using Soak;

namespace Slot.Tests.Lobby;

public sealed class LobbyPlayTests
{
    [Fact]
    public void ShortSoakRun_FindsNoDefects()
    {
        using var play = new LobbyPlay(seed: 0);
        var result = play.Run(150);
        Assert.True(result.IsClean, result.ToString());
    }

    [Theory]
    [InlineData(Defect.Stuck)]
    [InlineData(Defect.BalanceDifference)]
    [InlineData(Defect.LeftBehind)]
    public void DeliberateDefect_IsFound(Defect defect)
    {
        using var play = new LobbyPlay(seed: 0)
        {
            Started = stage => UIManager.Instance.OnClosedView.Listen(stage, _ =>
            {
                if (defect == Defect.Stuck)
                    PauseGameHandler.Pause(stage);
                else if (defect == Defect.BalanceDifference)
                    UserService.UserData.CoinDisplay.Value += 1;
                else
                    stage.Add(new Box(default));
            }),
        };
        var result = play.Run(300);
        Assert.Contains(result.Findings, finding => finding.Defect == defect);
        File.Delete(result.Picture!);
        File.Delete(result.Report!);
    }
}
