using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaSoundDefine.AudioClip;

namespace Slot.Machines.Neonvista;

/// <summary>Plays Neonvista. Its bonus game is a throw of two dice, whose sum multiplies the prize pool.</summary>
public sealed class NeonvistaController(Group1Board board, PopupController popups, NeonBanner banner)
    : Group1Controller<NeonvistaModel>(board, popups, Profile)
{
    private static readonly Group1Profile Profile = new(typeof(NeonvistaSoundDefine), NeonvistaModel.SpinsFeature)
    {
        FreeSpinMusic = NeonvistaSoundDefine.SoundSO.BGM_FREE_SPIN,
        BonusMusic = NeonvistaSoundDefine.SoundSO.BGM_BONUS,
    };

    protected override Flow BeforeStartPopup(FreeSpinRun run)
    {
        UiSound.Play(THUNDER);
        return Flow.Done;
    }

    /// <summary>Plays the dice game. Its buttons START, ROLL and COLLECT each have a panel, which opens when that step can begin.</summary>
    protected override async Flow BonusGameHandler()
    {
        await banner.Announce(Feature.Dice, MINIGAME1);
        var avenue = Popups.Open<NeonvistaBonus>();
        if (await avenue.WaitFor(this.StartBonusOrLeave<Neonvista_MachineStartBonusGameData>(showsCircle: false)) is not { } start)
            return;
        await Confirmation<DiceStartPanel>().Closed;
        avenue.ShowPool(start.PrizePools);
        await Confirmation<DiceButtonPanel>().Leaving;

        avenue.ShakeDice();
        if (await avenue.WaitFor(this.PlayBonusOrLeave<Neonvista_MachinePlayBonusGameData>(showsCircle: false)) is not { MachineData: { } paid } played)
            return;
        var result = DiceResult.From(start.Multipliers, paid, Stage.Random);
        await avenue.Throw(result);
        await avenue.FinishBonus(result);

        var finish = Popups.Open<DiceFinishPanel>();
        finish.ShowResult(result);
        await finish.Closed;
        EndBonus(paid.FeatureStates);
        avenue.Hide(playAudio: false);
        await avenue.Closed;
        await PayBonus(played.WinType, paid.TotalWin);
    }

    private T Confirmation<T>() where T : ConfirmPopup
    {
        var panel = Popups.Open<T>();
        panel.CloseWhenConfirmed();
        return panel;
    }
}
