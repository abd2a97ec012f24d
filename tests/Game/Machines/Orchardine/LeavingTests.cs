using Soak;
using static Playtesting.OrchardineOutcomes;

namespace Slot.Tests.Machines.Orchardine;

public sealed class LeavingTests : OrchardineTest
{
    [Theory, InlineData("back"), InlineData("restart"), InlineData("failed reload")]
    public void BackRestartOrFailedReload_FreesMachineMemory(string exit)
    {
        Headless.Finish(MainManager.PreloadUI()); // would otherwise continue while the first lobby is open
        string[] holdsBefore = HoldsIn(new(Stage));
        Enter();
        Spin(FourApples);
        WaitUntilIdle();
        Headless.Finish(GUIWinPopUpFactory.ShowAndWait(WinType.BIG_WIN, Bet));

        if (exit == "back")
            Press("Back");
        else if (exit == "restart")
            MainManager.Instance.RestartGame("test", isLogout: false);
        else
        {
            Network.LosesRequest = path => path.EndsWith("/start-game");
            Machine.LeaveGame(isReload: true);
            Game.AnswerNotice("OK");
        }
        Advance(1);
        AssertPlayable();

        var heap = new Heap(Stage);
        Assert.Empty(heap.Objects.OfType<Actor>().Where(actor => !actor.Exists).Select(heap.PathTo));
        Assert.Equal(holdsBefore, HoldsIn(heap));
    }

    private static string[] HoldsIn(Heap heap) => [.. heap.Objects.OfType<Holds>().Where(holds => holds.Any).Select(holds => $"{holds}").Order()];
}
