using Soak;

namespace Slot.Tests.Lobby;

public sealed class EverythingPlayTests
{
    [Fact]
    public void ShortSoakRun_FindsNoDefects()
    {
        using var play = new EverythingPlay(seed: 2);
        var result = play.Run(400);
        Assert.True(result.IsClean, result.ToString());
    }
}
