using Protocol.SlotGroup16;
using Slot.Machines.Cavernlux;

namespace Slot.Tests.Machines.Cavernlux;

public abstract class CavernluxTest() : PlayedMachineTest<CavernluxController>(CavernluxScope.GameId)
{
    protected static int[] LitMultipliers => [.. Machine.Board.Wins.MultiplyBoard.Items.Where(item => item.IsLit).Select(item => item.DisplayValue)];

    protected static SpinResult? LastStep => Machine.CurSpinResponse?.Data?.MachineData?.SpinResult;

    protected int CascadesSent => Network.SentTo("/game/freespin").Count;

    protected int FreeSpinsSent => Network.SentTo("/game/play-bonus-game").Count;

    protected static void AssertBoardShowsLastStep()
    {
        var cells = Machine.Board.SlotSettings.Positions.Select(Machine.Board.GetSlotSymbolByPosition).ToList();
        Assert.Equal(LastStep!.ViewReels.SelectMany(row => row), cells.Select(cell => cell.Symbol.Id));
        Assert.DoesNotContain(cells, cell => cell.IsEmpty);
    }

    /// <summary>Makes the next call to this path fail, which leads to the lobby, and then opens the machine again.</summary>
    protected void FailAndReturn(string path)
    {
        Network.LosesRequest = sent => sent.EndsWith(path, StringComparison.Ordinal);
        Game.AdvanceUntil(() => NotifPopup.Shown.Any());
        Network.LosesRequest = null;
        Game.AnswerNotice(NotifPopup.Ok);
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying && !Gate.IsBusy);
        Advance(2);
        Enter();
    }
}
