using Slot.Kit;
using Slot.Reels;
using SlotMachine.Core.SM3;
using static Protocol.SlotGroup3.FeatureConstants;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>Shows the result of a spin: the winning ways, then the wheels of the coins, or the dynamite that opens the bonus game.</summary>
public sealed class Dustridge_WinController : SM3_WinController
{
    private const float BoomSeconds = 1, ShakeSeconds = 0.7f, SecondsAfterBoom = 2;

    private readonly BoardShade shade = new(DustridgeArt.Cabinet.Shade);
    private readonly LineCycle ways;
    private readonly Node layer = new() { Order = BoardOrder.Flyers };
    private Dustridge_WinDataModel? wins;

    public Dustridge_WinController(PopupController popups)
    {
        CoinWheels = new(popups);
        ways = new() { Sound = PAY_LINE, Backdrop = shade };
        Children = [ways, shade, layer, CoinWheels];
    }

    public CoinWheels CoinWheels { get; }

    public override Flow Init(SlotConfig slotConfigModel) => Flow.Done;

    public override void StartSpin() { }

    public override void HideWin()
    {
        base.HideWin();
        ways.Hide();
    }

    public override Flow FeatureEntered(string featureType) => featureType switch
    {
        FEATURE_TYPE_LOCK_BONUS => LockBonusFeatureHandle(),
        FEATURE_TYPE_GOLD_LOCK_BONUS => GoldLockBonusFeatureHandle(),
        _ => Flow.Done,
    };

    /// <summary>
    /// Shows the winning ways. If coins or dynamite follow, it waits until the player has seen the ways, since these are then hidden.
    /// </summary>
    protected override async Flow Present(WinData winDataModel)
    {
        wins = (Dustridge_WinDataModel)winDataModel;
        bool waitsUntilSeen = wins.PayLine is not [] && (wins.IsLockBonus || wins.GoldLockBonus);
        await ways.Show(wins.PayLine, wins, waitsUntilSeen ? LinePace.Once : null);
    }

    private async Flow LockBonusFeatureHandle()
    {
        ways.Hide();
        await CoinWheels.Play(wins!);
    }

    /// <summary>Blows up the dynamite that has won the bonus game. A resumed game begins without the explosion, after a pause.</summary>
    private async Flow GoldLockBonusFeatureHandle()
    {
        if (wins is { GoldLockBonusFeature: { Length: > 0 } dynamite })
        {
            ways.Hide();
            Run(SlotMachineController.ShakePosition(12, GameSeconds(ShakeSeconds), vibrato: 30));
            FX_Dustridge_WinBoom[] booms = [.. dynamite.Select(Blow)];
            await GameSeconds(BoomSeconds);
            Array.ForEach(booms, static boom => boom.Release());
        }
        await GameSeconds(SecondsAfterBoom);
    }

    private FX_Dustridge_WinBoom Blow(int position)
    {
        var cell = SlotMachineController.GetSlotSymbolByPosition(position);
        cell.ShowAllPrivateWinBehavior();
        SoundManager.I?.PlayInCacheAudioClip(BOOM_EXPLOSION);
        return cell.SpawnEffect<FX_Dustridge_WinBoom>(layer);
    }
}
