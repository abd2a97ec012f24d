using Protocol.Models;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Sugarvale.SugarvaleArt;
using static Slot.Machines.Sugarvale.SugarvaleSoundDefine.AudioClip;

namespace Slot.Machines.Sugarvale;

/// <summary>Asks the player how many jars to open, each number at its own bet. It closes only after a choice.</summary>
public sealed class Sugarvale_PickReelPopup : Popup, IEntryQuestion
{
    private readonly Sugarvale_PickReel[] items;
    private int tierBefore;

    public Sugarvale_PickReelPopup()
    {
        HasVeil = true;
        items = [.. Enumerable.Range(0, Sugarvale_SlotMachineController.Jars).Select(tier => new Sugarvale_PickReel(tier, () => Pick(tier)))];
        Contents =
        [
            new Image(Popups.WidePanel) { Position = At(960, 530) },
            new Image(Popups.ChooseBet) { Position = At(960, 258) },
            .. items,
        ];
    }

    /// <summary>Raised when the player has chosen a tier, which is the number of jars minus 1.</summary>
    public Signal<int> OnPickReel { get; } = new();

    public override void Initialize(PopupController controller) => PrePushAction.Listen(this, () =>
    {
        PauseUntilClosed();
        UiSound.Play(OPEN_POPUP);
    });

    /// <summary>Sets the bet on each button: the lowest that opens that many jars or, for the current number of jars, the current bet.</summary>
    public void SetBets(SugarvaleModel model, LargeNumber presentBet)
    {
        tierBefore = model.TierAt((long)presentBet);
        foreach (var (tier, item) in items.Index())
            item.SetBet(tier == tierBefore ? presentBet : model.Tiers[tier].Bet);
    }

    public async Flow KeepChoice()
    {
        Pick(tierBefore);
        await Closed;
    }

    private void Pick(int tier)
    {
        if (!Get<PopupController>().IsGuiInStack(this))
            return; // another choice is already closing the popup
        UiSound.Play(CLICK_BUTTON);
        Hide(playAudio: false);
        OnPickReel.Raise(tier);
    }
}

/// <summary>The button for a number of jars, with its bet.</summary>
public sealed class Sugarvale_PickReel : ImageButton
{
    private readonly TextSprite text = new(Digits.Prize) { Y = -156, MaxWidth = 210 };

    public Sugarvale_PickReel(int tier, Action picked) : base(new(Content.Get<Sprite>(Popups.Choice(tier))), new(picked))
    {
        Name = $"Jars{tier + 1}";
        Position = At(400 + 280 * tier, 570);
        Children = [text, new Label(SugarvalePanel.Words.At(24), "TOTAL BET") { Y = -103 }];
    }

    public void SetBet(LargeNumber bet) => text.SetAmount(bet, AmountFormat.Mixed(11));
}
