using Server.Machines;
using Soak;

namespace Tests.Machines.Orchardine;

public sealed class LeavingTests : OrchardineTest
{
    [Theory, InlineData(false), InlineData(true)]
    public void NothingOfTheMachineStaysInMemory(bool byRestart)
    {
        string[] holdsBefore = HoldsIn(new(Stage));
        Enter();
        Spin(Draws.FourApples);
        AwaitIdle();
        Headless.Finish(GUIWinPopUpFactory.ShowAndWait(WinType.BIG_WIN, Bet));

        if (byRestart)
            MainManager.Instance.RestartGame("test", isLogout: false);
        else
            Press("Back");
        Pass(1);
        AssertPlayable();

        var heap = new Heap(Stage);
        Assert.Empty(heap.Objects.OfType<Actor>().Where(actor => !actor.Exists).Select(heap.WayTo));
        Assert.Equal(holdsBefore, HoldsIn(heap));
    }

    private static string[] HoldsIn(Heap heap) => [.. heap.Objects.OfType<Holds>().Where(holds => holds.Any).Select(holds => $"{holds}").Order()];
}
