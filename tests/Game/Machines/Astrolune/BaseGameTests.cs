using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;
using Slot.Machines.Astrolune;
using Slot.Store;

namespace Slot.Tests.Machines.Astrolune;

public sealed class BaseGameTests() : Group1BaseGameTests<AstroluneController, AstroluneModel>(AstroluneScope.GameId)
{
    protected override IEnumerable<Writing> Counters => Find<Astrolune_FreeSpinBoard>().FindAll<Writing>();

    [Fact]
    public void FreeSpinSymbols_AddUpToAwardedFreeSpins()
    {
        Enter();
        Spin(Group1Outcomes.FreeSpins());
        Game.AdvanceUntil(() => Machine.IsFreeSpin, atMost: 30);
        Headless.Finish(ShopAccess.Open(ShopUI.CoinTab));
        Advance(5);
        Views.Close(ShopUI.Id);
        var counting = WaitFor<Astrolune_CountingFreeSpinPopup>();
        Advance(0.5f);

        var spin = Machine.CurSpinResponse!.ReadMachineData<SlotGroup1_MachineDataSpin>().SpinResult;
        Assert.True(Helpers.TryGetFeatureByTriggerId(spin.Features, spin.RestoredIconsIndexes[1], out var moon));
        Assert.Equal((spin.RestoredIconsIndexes[1], "ASTROLUNE_FEATURE"), (moon.TriggerId, moon.TargetType));
        Assert.Equal(spin.TotalFreeSpins, Machine.Board.FindAll<FreeSpinOverlay>().Where(it => it.IsLive).Sum(it => int.Parse(it.ValueText.Text)));
        Assert.Equal($"{spin.TotalFreeSpins}", counting.FindAll<Writing>().Single().Text);
    }
}
