using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;
using Slot.Tests.Framework;
using Slot.TS;
using static Playtesting.OrchardineOutcomes;

namespace Slot.Tests.Kit;

/// <summary>Checks free spins on a machine without reels, whose free spins have their own endpoint.</summary>
public sealed class FreeSpinFlowTests : MachineTest
{
    private const int Spins = 7;

    [Theory]
    [InlineData(FreeSpinCredit.EachSpin, false)]
    [InlineData(FreeSpinCredit.AtTheEnd, false)]
    [InlineData(FreeSpinCredit.AtTheEnd, true)]
    public void FreeSpins_CostNothingAndShowWinsOnce(FreeSpinCredit credit, bool isLeftHalfway)
    {
        Register(() => new TypedMachine(credit));
        Enter();
        Chance.Next(SevenFreeSpins);
        Press("Spin");
        Confirm<FreeSpinPopup>(showing: Spins);
        if (isLeftHalfway)
        {
            Game.AdvanceUntil(() => Machine.FeatureWinAmount > 0);
            Machine.LeaveGame(isReload: true);
            Game.AdvanceUntil(() => Manager.CurGameModeController is { IsLeaving: false, IsFeatureSpin.Value: true } && !Gate.IsBusy);
        }
        var atStart = Player.CoinDisplay.Value;

        Game.AdvanceUntil(() => Stage.FindAll<ResultFreeSpinPopup>().Single().Active, atMost: 200);
        Assert.True(Machine.FeatureWinAmount > 0);
        Assert.Equal(credit == FreeSpinCredit.AtTheEnd ? atStart : Player.Coin, Player.CoinDisplay.Value);
        Confirm<ResultFreeSpinPopup>(showing: Machine.FeatureWinAmount);
        WaitForState(EGameModeState.ReadyToSpin);
        AssertReady();

        Spin(Outcomes.Nothing);
        Assert.Equal((2, Spins), (SpinsSent, Network.SentTo(Path.GetFileName(Paths.SLOT_FREE_SPIN)).Count));
    }

    [Fact]
    public void FreeSpinFlow_AnnouncesExtraSpinsEndAndNewFreeSpins()
    {
        Enter();
        var flow = new RecordingFlow(Machine);
        flow.Restore(new(Left: 3, Total: 8, Won: 0));
        Views.OnOpenedView.Listen(Stage, view => flow.Announcements.Add(view!.Identifier));
        foreach (var (left, total) in new[] { (2, 8), (5, 12), (4, 12), (0, 12), (0, 0), (8, 8), (7, 8) })
            Headless.Finish(flow.Advance(new(left, total, 0), WinType.BIG_WIN));
        Assert.Equal(["4 more", "over after 12", GUIWinPopUp.Id, "8 won"], flow.Announcements);
    }

    private void Confirm<T>(LargeNumber showing) where T : AmountPopup
    {
        var popup = Stage.FindAll<T>().Single();
        Game.AdvanceUntil(() => popup.Active);
        Advance(2);
        Assert.Equal(showing.ConvertFormatWithComma(), popup.AmountText.Text);
        Headless.Tap(popup.Button);
    }

    private sealed class TypedMachine : GameModeController2<Group1Model, SlotGroup1_MachineDataStart, SlotGroup1_MachineDataSpin>
    {
        private readonly PopupController popups = new(new StartPopup(), new TotalPopup());
        private readonly FreeSpinFlow freeSpins;
        private FreeSpinRun run = FreeSpinRun.None;

        public TypedMachine(FreeSpinCredit credit)
        {
            freeSpins = new(this, popups) { Endpoint = Env.SLOT_FREE_SPIN, Credit = credit };
            Add(popups);
        }

        protected override Type? GetSoundDefineClass() => null;

        protected override async Flow HandleInitAsync(StartResponse<SlotGroup1_MachineDataStart> start)
        {
            popups.LoadPopups();
            freeSpins.Restore(Group1Reader.Config(start.Data!.MachineData!.LastSpinResult).Run);
        }

        protected override void OnInitCompleted() => Run(freeSpins.Resume());

        protected override void StartSpinSlotMachine() { }

        protected override async Flow ApplySpinResultAsync(SpinResponse<SlotGroup1_MachineDataSpin> spin)
        {
            var wins = Group1Reader.Result(spin.Data!.MachineData!.SpinResult, valueFeature: "").Wins;
            run = wins.Run;
            WinAmount = wins.WinAmount;
            FeatureWinAmount = run.Won;
        }

        protected override async Flow HandleShowWinAsync()
        {
            if (!freeSpins.IsRunning)
                Credit(WinAmount);
            await GameSeconds(0.5f);
            await freeSpins.Advance(run, WinType.NONE);
        }

        protected override Flow CompleteSpin() => freeSpins.CompleteSpin(base.CompleteSpin);
    }

    private sealed class RecordingFlow(BaseGameModeController machine) : FreeSpinFlow(machine, new())
    {
        public List<string> Announcements { get; } = [];

        protected override async Flow Announce(FreeSpinRun run) => Announcements.Add($"{run.Total} won");

        protected override async Flow AnnounceExtra(FreeSpinRun run, int extra) => Announcements.Add($"{extra} more");

        protected override async Flow ShowTotal(FreeSpinRun run) => Announcements.Add($"over after {run.Total}");
    }

    private sealed class StartPopup : FreeSpinPopup
    {
        public StartPopup() : base(new()) => Contents = [AmountText = new TextSprite(Skin.Digits.Gold), Button];
    }

    private sealed class TotalPopup : ResultFreeSpinPopup
    {
        public TotalPopup() : base(new()) => Contents = [AmountText = new TextSprite(Skin.Digits.Gold), Button];
    }
}
