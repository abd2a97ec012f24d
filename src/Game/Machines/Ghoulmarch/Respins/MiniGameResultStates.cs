using Slot.Kit;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The base class of the states that collect and show the total win of the bonus game.</summary>
public abstract class PatchResultState : State
{
    private const float CountSeconds = 0.5f;

    private static readonly Dictionary<Jackpot, (string Event, string Popup, string Sound)> Jackpots = new()
    {
        [Jackpot.Mini] = ("MiniJackpot", Popup.POPUP_MINI_JACKPOCK, MINI_JACKPOT),
        [Jackpot.Minor] = ("MinorJackpot", Popup.POPUP_MINOR_JACKPOCK, MINOR_JACKPOT),
        [Jackpot.Major] = ("MajorJackpot", Popup.POPUP_MAJOR_JACKPOCK, MAJOR_JACKPOT),
        [Jackpot.Grand] = ("GrandJackpot", Popup.POPUP_GRAND_JACKPOCK, GRAND_JACKPOT),
    };

    protected GhoulmarchMiniGameController Respins => Scene.Respins;

    /// <summary>Adds a prize, in coins, to the total win of the pumpkin patch, and starts to count the total up on the screen.</summary>
    protected void Add(LargeNumber value)
    {
        var start = Respins.AmountReward;
        Respins.AmountReward += value;
        Scene.Total.Count(start, Respins.AmountReward, GameSeconds(CountSeconds));
        Controller.GameplayMenu?.ShowMessageWin(Respins.AmountReward, start, isTween: true);
    }

    /// <summary>Shows a jackpot until the player has collected it, and adds its prize, at the bet of the pumpkin patch, to the total win.</summary>
    protected async Flow Collect(Jackpot tier)
    {
        var (name, popup, sound) = Jackpots[tier];
        GameModeManager.Instance.LogEvent(name);
        var prize = Respins.Game.Bet * Controller.BetsOf(tier);
        var shown = await Scene.Popups.ShowPopup(popup, AmountFormat.Full.Text(prize));
        Play(sound);
        Play(JACKPOT_POPUP);
        var collected = new Completion();
        shown.ScriptAs<PopupJackpot>().WaitForPress(() => collected.Set());
        await collected;
        SoundManager.I?.EndFanfare();
        await Scene.Popups.HidePopup(popup);
        Add(prize);
    }
}

/// <summary>Collects the pumpkins one after the other, and adds their prizes to the total win of the pumpkin patch.</summary>
public sealed class MiniGameSymbolEndState : PatchResultState
{
    private const float PickSeconds = 0.5f, FlightSeconds = 1, ShowSeconds = 1;

    public override async Flow OnEnter(StateMachineBase machine)
    {
        Respins.HideOnline();
        Respins.AmountReward = 0;
        await Scene.Total.Show();
        int picks = 0;
        foreach (var cell in Respins.Board.GetAllSymbols().Where(static cell => cell.IsHeld))
        {
            var picked = Respins.Board.Animate(cell, ClipNames.WinFast);
            Run(GameSeconds(ShowSeconds).Then(picked.Release));
            await GameSeconds(PickSeconds);
            SoundManager.I?.PlayInCacheAudioClip(COLLECT_COIN_MINI_GAME, pitch: Reels.Board.SequencePitch(picks++));

            var spark = cell.SpawnEffect<Ghoulmarch_WinFxBehaviour>(Respins.Board.EffectsLayer);
            await spark.FlyTo(Scene.Total.Place, GameSeconds(FlightSeconds), arc: 120);
            if (cell.Symbol.Jackpot is { } tier)
                await Collect(tier);
            else
                Add(cell.Value);
            spark.Release();
        }
    }
}

/// <summary>Shows the Grand jackpot if there is a pumpkin in every cell, and adds it to the total win.</summary>
public sealed class MiniGameShowGrand : PatchResultState
{
    private const float SecondsAfter = 1;

    public override async Flow OnEnter(StateMachineBase machine)
    {
        if (!Respins.Game.IsFull)
            return;
        await Collect(Jackpot.Grand);
        await GameSeconds(SecondsAfter);
    }
}

/// <summary>Shows the total win until the player collects it. Reports an error if the screen has counted another total than the server.</summary>
public sealed class MiniGamePopupResultState : PatchResultState
{
    public override async Flow OnEnter(StateMachineBase machine)
    {
        if (Respins.AmountReward != Respins.WinAmount)
            Stage.Report(new InvalidDataException($"The displayed total is {Respins.AmountReward}, but the server pays {Respins.WinAmount}"));
        var shown = await Scene.Popups.ShowPopup(Popup.POPUP_MINI_GAME_RESULT, Respins.WinAmount);
        Play(SHOW_POPUP_NORMAL);
        shown.ScriptAs<PopupMiniGameResult>().WaitForPress(() => machine.SetTrigger(On.MiniGame_Collect));
    }

    public override Flow OnExit(StateMachineBase machine) => Scene.Popups.HidePopup(Popup.POPUP_MINI_GAME_RESULT);
}
