using Protocol.SlotGroup15;
using Slot.Kit;

namespace Slot.Machines.Herdrush;

// The race: how it is announced, played and paid.
public sealed partial class HerdrushController
{
    private const float SecondsBeforeWaitingRace = 0.5f, SecondsBeforeCelebration = 0.24f;

    private async Flow PlayWaitingRace()
    {
        if (!IsBonusGame)
            return;
        await GameSeconds(SecondsBeforeWaitingRace);
        await BonusGameHandler();
    }

    private async Flow BonusGameHandler()
    {
        IsBonusGame.Value = true;
        await popups.Open<Herdrush_MiniGameStartPopup>().Announce();
        int runner = await popups.Open<Herdrush_MiniGamePopup>().Choose();
        GameplayMenu?.ToggleSpinButtonGroup(false);
        await veil.Show();
        if (await this.PlayBonusOrLeave<Herdrush_MachinePlayMiniGameData>() is not { MachineData: { } result } played)
            return;

        await freeSpins.PlayWithMusic(HerdrushSoundDefine.SoundSO.BGM_RACE, () => RunRace(runner, result), next: wins.FreeSpin.Run);
        race.ShowRace(false);
        GameplayMenu?.ToggleSpinButtonGroup(true);
        await veil.Hide();
        await GameSeconds(SecondsBeforeCelebration);
        await GUIWinPopUpFactory.ShowAndWait(played.WinType, result.FeatureStates.BonusGameAmount);
        IsBonusGame.Value = false;
    }

    /// <summary>Shows the race and its prize. Must be called while the barn doors cover the screen. They cover it again at the end.</summary>
    private async Flow RunRace(int runner, Herdrush_MachinePlayMiniGameData result)
    {
        var states = result.FeatureStates;
        var jackpot = Array.Find(result.Features, feature => FeatureConstants.JACKPOT_SPECIAL_SYMBOLS.Contains(feature.TriggerType));
        var jackpotValue = jackpot == null ? 0 : LargeNumber.Parse(jackpot.Value);
        var place = RacePlace.Of(states.BonusRank, Model);
        var jackpotPopups = new JackpotQueue(popups);
        race.DoInitialize(runner, place.Rank, jackpot?.TriggerType, tier => Run(jackpotPopups.Show(tier, jackpotValue)));
        race.ShowRace(true);
        await veil.Hide();
        await race.RunRace();

        Credit(states.BonusGameAmount);
        GameplayMenu?.ShowMessageWin(states.BonusGameAmount);
        await popups.Open<Herdrush_MiniGameRewardPopup>().ShowResult(states.BonusGameAmount - jackpotValue, place);
        await veil.Show();
    }
}
