using Protocol.SlotGroup3;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>Plays the bonus of the coins: their wheels turn and stop one after the other, and a popup adds up their values.</summary>
public sealed class CoinWheels : Node
{
    private const float LockBonusSpinTime = 1.5f, SecondsBeforePopup = 0.2f, SecondsAfterPopup = 0.5f, SecondsAtEnd = 2;

    private readonly PopupController popups;
    private Dustridge_WinLockBonusBehavior[] wheels = [];

    public CoinWheels(PopupController popups)
    {
        this.popups = popups;
        Order = BoardOrder.Flyers;
    }

    /// <summary>The segments of each kind of wheel, which the server sends when the player enters the machine.</summary>
    public WheelSymbol[] WheelSymbols { get; set; } = [];

    /// <summary>Plays the coins' wheels, and ends when the popup with their sum has closed. They stay until <see cref="RemoveWheels"/>.</summary>
    public async Flow Play(Dustridge_WinDataModel wins)
    {
        wheels = [.. wins.LockBonusFeature.Select(Cover)];
        await StopWheels();
        await GameSeconds(SecondsBeforePopup);
        var coinSum = wheels.Aggregate((LargeNumber)0, static (sum, wheel) => sum + wheel.Amount);
        await popups.Open<Dustridge_MiniLockBonusPopup>(playAudio: true).ShowAnimation(coinSum, wins.TotalBet);
    }

    /// <summary>Removes the wheels after a short pause, while the win is celebrated.</summary>
    public async Flow RemoveWheels()
    {
        await GameSeconds(SecondsAfterPopup);
        foreach (var wheel in wheels)
            Run(wheel.Vanish());
        await GameSeconds(SecondsAtEnd);
    }

    /// <summary>
    /// Stops the wheels one after the other. If the player stops the spin early, or has done so while the reels turned, all wheels that still turn
    /// stop at the same time.
    /// </summary>
    private async Flow StopWheels()
    {
        using var rolling = SoundManager.Loop(SPIN_LOOP);
        var board = Get<Board>();
        await Flow.First(StopOneByOne(rolling), Until(() => board.IsQuickStop));
        Dustridge_WinLockBonusBehavior[] left = [.. wheels.Where(static wheel => !wheel.IsSpinCompleted)];
        await Flow.All([.. left.Select(static wheel => wheel.FinishSpin(isQuick: true))]);
        rolling.Dispose();
        await Flow.All([.. left.Select(static wheel => wheel.ShowReward())]);
    }

    private async Flow StopOneByOne(IDisposable rolling)
    {
        await GameSeconds(LockBonusSpinTime);
        foreach (var wheel in wheels)
        {
            await wheel.FinishSpin(isQuick: false);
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
