using Slot.Kit;

namespace Slot.Store;

/// <summary>The popup in which the player collects the coins of the piggy bank.</summary>
public sealed class KittyBankRewardPopup : CollectPopup
{
    public const string Id = "KittyBankRewardPopup";
    public const string Title = "KITTY PIGGY REWARD", SpecialTitle = "SPECIAL PIGGY BANK REWARD";

    private readonly PiggyFigure pig;

    public KittyBankRewardPopup() : this(new PiggyFigure { Scale = 0.66f, Y = -6 }) { }

    private KittyBankRewardPopup(PiggyFigure pig)
        : base(new Node { Size = new(1), Children = [new Image(PiggyArt.Hoard) { Y = -52 }, pig] }, Skin.Ribbon.Pink) => this.pig = pig;

    protected override bool IsCached => false;

    protected override void Dress(CollectPopupData data)
    {
        pig.WearsCrown = data.IsSpecial;
        pig.Loop("Shake");
        SoundManager.Instance.Play(Content.Get<SoundClip>(PiggyArt.Rattle), ignoreListenerPause: true);
    }
}

public static class KittyBankRewardPopupFactory
{
    /// <summary>Shows the popup with the coins of the piggy bank, and ends when it has opened.</summary>
    public static Flow Show(CollectPopupData data, Action? onClose = null) => CollectPopup.Show(KittyBankRewardPopup.Id, data, onClose);

    public static Flow ShowAndWaitUntilClose(CollectPopupData data, Action? onClose = null) =>
        CollectPopup.ShowAndWaitUntilClose(KittyBankRewardPopup.Id, data, onClose);
}
