using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;

namespace Slot.Machines.Orchardine;

/// <summary>Its bonus game is one turn of a wheel, which multiplies the pool.</summary>
public sealed class OrchardineController(LineBoard board, PopupController popups) : Group1Controller<OrchardineModel>(board, popups, Profile)
{
    private static readonly Group1Profile Profile = new(typeof(OrchardineSoundDefine), FeatureConstants.FEATURE_TARGET_TYPE_TRAIN_FEATURE)
    {
        FreeSpinMusic = OrchardineSoundDefine.SoundSO.BGM_FREE_SPIN,
    };

    protected override async Flow BonusGameHandler()
    {
        var opened = await SlotService.StartBonusGame<Orchardine_MachineStartBonusGameData>(GameModeConfigData.id);
        if (opened is not { IsSuccess: true, Data.MachineData: { } start })
        {
            GiveUpBonus(opened);
            return;
        }
        var wheel = Push<LuckySpinPopup>();
        wheel.AssignInitData(start.PrizePools, Model.Wheel, IsSpinInfinity);
        await Until(() => wheel.IsSpin);

        var played = await SlotService.PlayBonusGame<Orchardine_MachinePlayBonusGameData>(GameModeConfigData.id);
        if (played is not { IsSuccess: true, Data.MachineData: { } turn })
        {
            GiveUpBonus(played);
            return;
        }
        int times = turn.Multiplier + 1; // the server counts from 0
        wheel.SetDataOutSpin(times, turn.TotalWin);
        await wheel.Closed;

        var prize = Push<BonusGameWinPopup>();
        prize.AssignData(times, turn.Amount, turn.TotalWin, IsSpinInfinity);
        await PayBonus(prize, played.Data.WinType, turn.TotalWin, turn.FeatureStates);
    }
}
