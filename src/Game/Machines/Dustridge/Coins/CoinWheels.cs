using Protocol.SlotGroup3;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>The bonus of the coins: all turn their wheels together, and these stop one after the other. Then a popup adds them up.</summary>
public sealed class CoinWheels : Node
{
    private const float LockBonusSpinTime = 1.5f, SecondsBeforePopup = 0.2f, SecondsAfterPopup = 0.5f, SecondsAtEnd = 2;

    private readonly PopupController popups;

    public CoinWheels(PopupController popups)
    {
        this.popups = popups;
        Order = BoardOrder.Flyers;
    }

    /// <summary>The segments of each kind of wheel, as the server has sent them at the start.</summary>
    public WheelSymbol[] WheelSymbols { get; set; } = [];

    public async Flow Play(Dustridge_WinDataModel wins)
    {
        Dustridge_WinLockBonusBehavior[] wheels = [.. wins.LockBonusFeature.Select(Cover)];
        await StopOneByOne(wheels);
        await GameSeconds(SecondsBeforePopup);
        var coinSum = wheels.Aggregate((LargeNumber)0, static (sum, wheel) => sum + wheel.Amount);
        await popups.Open<Dustridge_MiniLockBonusPopup>(playAudio: true).ShowAnimation(coinSum, wins.TotalBet);
        await GameSeconds(SecondsAfterPopup);
        foreach (var wheel in wheels)
            Run(wheel.Vanish());
        await GameSeconds(SecondsAtEnd);
    }

    private async Flow StopOneByOne(Dustridge_WinLockBonusBehavior[] wheels)
    {
        using var rolling = UiSound.Hold(SPIN_LOOP, loop: true);
        await GameSeconds(LockBonusSpinTime);
        foreach (var wheel in wheels)
        {
            await wheel.FinishSpin();
            if (wheel == wheels[^1])
                rolling.Dispose();
            await wheel.ShowReward();
        }
    }

    private Dustridge_WinLockBonusBehavior Cover(Dustridge_LockBonusWinSymbolModel coin)
    {
        var cell = Get<Board>().GetSlotSymbolByPosition(coin.SymbolPosition);
        cell.ShowAllPrivateWinBehavior();
        var wheel = cell.SpawnEffect<Dustridge_WinLockBonusBehavior>(this);
        wheel.Turn(coin, Array.Find(WheelSymbols, kind => kind.Id == coin.TriggerType)?.Values ?? []);
        return wheel;
    }
}
