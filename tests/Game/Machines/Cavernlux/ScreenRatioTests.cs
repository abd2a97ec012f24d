using Slot.Machines.Cavernlux;

namespace Slot.Tests.Machines.Cavernlux;

public sealed class ScreenRatioTests : CavernluxTest
{
    [Fact]
    public void ResizedWindow_FitsSceneWithoutAccumulatingScale()
    {
        Enter();
        var spire = Find<SpireLife>().Parent!;
        var stalactites = Machine.Board.Wins.MultiplyBoard;
        foreach (var (width, spireHeight, stalactitesY) in new[] { (960, 1.12f, 406f), (1152, 1.12f, 406f), (1170, 1, 394), (1440, 1, 394) })
        {
            Headless.Resize(width, 720);
            Advance(0.1f);
            Assert.Equal((1, spireHeight, stalactitesY), (spire.ScaleX, spire.ScaleY, stalactites.Y));
        }
    }
}
