using SkiaSharp;
using Slot.Kit;
using Slot.Machines.Lockmere;
using static Playtesting.GiftOutcomes;

namespace Slot.Tests.Machines.Lockmere;

public sealed class LockmereTests() : GiftMachineTests(LockmereScope.GameId)
{
    protected override string ScatterSound => LockmereSoundDefine.AudioClip.END_REEL;

    [Theory]
    [InlineData(null, 0)]
    [InlineData("MINI", 2.2)]
    public void SafeCode_TurnsGreenForJackpotAndRedOtherwise(string? jackpot, double secondsBeforeWin)
    {
        Enter();
        var code = Find<Lockmere_ReelSafe>().Code;
        Assert.Equal("000000", string.Concat(code.Select(digit => digit.Text)));
        Spin(Brings(jackpot: "MINI"));
        Confirm<GiftJackpotPopup>();
        Spin(Brings(jackpot: jackpot));
        Advance(0.5f);
        Assert.All(code, digit => Assert.Equal((true, SKColors.White), (digit.IsLive, digit.Tint)));

        Assert.Equal(secondsBeforeWin, SecondsFromReelsToWin(), tolerance: 0.1);
        Assert.All(code, digit => Assert.Equal(jackpot == null ? SKColors.Red : SKColors.Lime, digit.Tint));
    }

    [Fact]
    public void SkippingSafeAnimation_AffectsOnlyThatSpin()
    {
        Enter();
        Spin(Brings(jackpot: "MINI"));
        Advance(0.5f);
        Find<Lockmere_ReelSafe>().PlayAnimAndFx();
        Assert.Equal(0, SecondsFromReelsToWin(), tolerance: 0.1);
        Confirm<GiftJackpotPopup>();

        Spin(Brings(jackpot: "MINI"));
        Assert.Equal(2.2, SecondsFromReelsToWin(), tolerance: 0.1);
    }

    [Fact]
    public void WonFreeSpins_ShowFallingMoneyUntilTicketPopupCloses()
    {
        Enter();
        var board = (Lockmere_SlotMachineController)Board;
        Spin(FreeSpins);
        WaitFor<Lockmere_TicketPopup>();
        Advance(2.8f);
        Assert.True(board.IsMoneyFalling);
        Assert.False(Find<GiftFreeSpinPopup>().Active);

        Advance(0.4f);
        Assert.False(board.IsMoneyFalling);
        Assert.True(Find<GiftFreeSpinPopup>().Active);
        Assert.False(Machine.Popups.Open<Lockmere_TicketPopup>().IsDisable); // the next free spins wait for their ticket, too
    }

    protected override string DrawnPicture(JackpotConfig tier) => LockmereArt.Jackpot.Tier(tier);
}
