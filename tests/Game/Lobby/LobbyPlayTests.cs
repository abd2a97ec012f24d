using Soak;

namespace Tests.Lobby;

public sealed class LobbyPlayTests
{
    [Fact]
    public void AShortRunIsClean()
    {
        using var play = new LobbyPlay(seed: 1);
        var result = play.Run(150);
        Assert.True(result.IsClean, result.ToString());
    }

    [Theory]
    [InlineData(Fault.Stuck)]
    [InlineData(Fault.BalanceDifference)]
    [InlineData(Fault.LeftBehind)]
    public void ALobbyThatIsBrokenOnPurposeIsFoundOut(Fault fault)
    {
        using var play = new LobbyPlay(seed: 1)
        {
            Started = stage => UIManager.Instance.OnClosedView.Listen(stage, _ =>
            {
                if (fault == Fault.Stuck)
                    PauseGameHandler.Pause(stage);
                else if (fault == Fault.BalanceDifference)
                    UserService.UserData.CoinDisplay.Value += 1;
                else
                    stage.Add(new Box(default));
            }),
        };
        var result = play.Run(300);
        Assert.Contains(result.Findings, finding => finding.Fault == fault);
        File.Delete(result.Picture!);
        File.Delete(result.Report!);
    }
}
