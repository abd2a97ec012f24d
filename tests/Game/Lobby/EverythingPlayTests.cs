using Soak;

namespace Tests.Lobby;

public sealed class EverythingPlayTests
{
    [Fact]
    public void AShortRunThroughLobbyAndMachinesIsClean()
    {
        using var play = new EverythingPlay(seed: 1);
        var result = play.Run(400);
        Assert.True(result.IsClean, result.ToString());
    }
}
