using Protocol.SlotGroup3;
using Slot.Kit;
using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>The bet boost: the player chooses a bet by the wheels that it lights. Times are real time.</summary>
public sealed class Dustridge_PickScattersPopup : Popup
{
    private const float ShowSeconds = 0.1f, HintDelay = 1, StakesApart = 330;

    public Dustridge_PickScattersPopup()
    {
        HasVeil = true;
        AnimationTime = 0.25f;
        EntryMode = EntryMode.FADE;
        ExitMode = EntryMode.FADE;
        float middle = (FeatureConstants.CoinKinds.Length - 1) / 2f;
        Options = [.. FeatureConstants.CoinKinds.Select((_, option) => new Dustridge_PickScatter(option) { Position = new((option - middle) * StakesApart, -20) })];
        Contents = [.. Options, new Image(Popups.TitleBoard) { Y = 400, Children = [new Image(Popups.BetBoost)] }];
    }

    /// <summary>The one that lights all wheels comes first.</summary>
    public Dustridge_PickScatter[] Options { get; }

    /// <summary>With the bet level of the option that was chosen.</summary>
    public Signal<int> OnPickScatter { get; } = new();

    public override void Initialize(PopupController controller)
    {
        PrePushAction.Listen(this, Clear);
        PostPushAction.Listen(this, () =>
        {
            PauseUntilClosed();
            UiSound.Play(POPUP_SHOW);
            RunAndPop(Choose());
        });
    }

    private void Clear() => Array.ForEach(Options, static option => option.Hide());

    private async Flow Choose()
    {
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

    /// <summary>Walks through the options, round and round.</summary>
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
