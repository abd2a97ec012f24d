using Protocol.SlotGroup3;
using Slot.Kit;
using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>The popup of the bet boost, where the player chooses a bet. A higher bet lights more wheels, and coins turn only lit ones.</summary>
public sealed class Dustridge_PickScattersPopup : Popup, IEntryQuestion
{
    private const float ShowSeconds = 0.1f, HintDelay = 1, StakesApart = 330;

    public Dustridge_PickScattersPopup()
    {
        HasVeil = true;
        AnimationTime = 0.25f;
        EntryMode = EntryMode.FADE;
        ExitMode = EntryMode.FADE;
        Options = [.. FeatureConstants.CoinKinds.Select((_, option) => new Dustridge_PickScatter(option) { Position = PlaceOf(option) })];
        Contents = [.. Options, new Image(Popups.TitleBoard) { Y = 400, Children = [new Image(Popups.BetBoost)] }];
    }

    /// <summary>The options, starting with the one that lights all wheels.</summary>
    public Dustridge_PickScatter[] Options { get; }

    /// <summary>Raised when the player has chosen an option. Passes the index of its bet.</summary>
    public Signal<int> OnPickScatter { get; } = new();

    public override void Initialize(PopupController controller) => PrePushAction.Listen(this, () =>
    {
        var machine = GameModeManager.Instance.CurGameModeController!;
        var bets = machine.Bet.Value.Bets;
        Options[0].BetIndex = Math.Max(Options.Length - 1, machine.CurBetElementIndex); // so that a higher bet can be kept
        Array.ForEach(Options, option => option.Reset(bets[Math.Min(option.BetIndex, bets.Count - 1)].TotalBet));
        PauseUntilClosed();
        RunAndPop(Choose());
    });

    public async Flow KeepChoice()
    {
        Hide(playAudio: false);
        await Closed;
    }

    private static Vector2 PlaceOf(int option) => new((option - (FeatureConstants.CoinKinds.Length - 1) / 2f) * StakesApart, -20);

    private async Flow Choose()
    {
        await RealSeconds(AnimationTime);
        UiSound.Play(POPUP_SHOW);
        Dustridge_PickScatter chosen;
        using (Meanwhile(Intro()))
        using (Meanwhile(Highlight()))
            chosen = Options[await Flow.First([.. Options.Select(static option => option.Button.NextClick())])];
        UiSound.Play(BOOST_CHOSE);
        foreach (var option in Options)
            option.IsHighlighted = option == chosen;
        OnPickScatter.Raise(chosen.BetIndex);
    }

    private async Flow Intro()
    {
        foreach (var option in Options)
            await option.Show(ShowSeconds);
    }

    /// <summary>Highlights one option after the other, again and again.</summary>
    private async Flow Highlight()
    {
        for (int next = 0; ; next = (next + 1) % Options.Length)
        {
            await RealSeconds(HintDelay);
            UiSound.Play(BOOST_CHANGE);
            foreach (var (index, option) in Options.Index())
                option.IsHighlighted = index == next;
        }
    }
}
