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
    private Dustridge_WinLockBonusBehavior[] wheels = [];

    public CoinWheels(PopupController popups)
    {
        this.popups = popups;
        Order = BoardOrder.Flyers;
    }

    /// <summary>The segments of each kind of wheel, as the server has sent them at the start.</summary>
    public WheelSymbol[] WheelSymbols { get; set; } = [];

    /// <summary>Is over when the popup has closed, since the win follows the player's press. The wheels stay until they are put away.</summary>
    public async Flow Play(Dustridge_WinDataModel wins)
    {
        wheels = [.. wins.LockBonusFeature.Select(Cover)];
        await StopWheels();
        await GameSeconds(SecondsBeforePopup);
        var coinSum = wheels.Aggregate((LargeNumber)0, static (sum, wheel) => sum + wheel.Amount);
        await popups.Open<Dustridge_MiniLockBonusPopup>(playAudio: true).ShowAnimation(coinSum, wins.TotalBet);
    }

    /// <summary>Goes on while the win is counted and celebrated.</summary>
    public async Flow PutAway()
    {
        await GameSeconds(SecondsAfterPopup);
        foreach (var wheel in wheels)
            Run(wheel.Vanish());
        await GameSeconds(SecondsAtEnd);
    }

    /// <summary>The quick stop, also one that was meant for the reels, lets all that still turn stop together.</summary>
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
