using Slot.Kit;

namespace Slot.Store;

/// <summary>The popup in which the player collects the coins of the piggy bank.</summary>
public sealed class KittyBankRewardPopup : CollectPopup
{
    public const string Id = "KittyBankRewardPopup";
    public const string Title = "KITTY PIGGY REWARD", SpecialTitle = "SPECIAL PIGGY BANK REWARD";

    private readonly PiggyHoard hoard;

    public KittyBankRewardPopup() : this(new PiggyHoard()) { }

    private KittyBankRewardPopup(PiggyHoard hoard) : base(hoard, Skin.Ribbon.Pink) => this.hoard = hoard;

    protected override bool IsCached => false;

    protected override void Dress(CollectPopupData data)
    {
        hoard.Pig.WearsCrown = data.IsSpecial;
        if (data is PiggyRewardData { Hammer: { } hammer })
            Run(hoard.Break(hammer));
        else
            hoard.Shake();
    }
}

public sealed record PiggyRewardData : CollectPopupData
{
    /// <summary>The hammer that breaks the piggy bank. If null, it stays whole, and only shakes the coins out.</summary>
    public PiggyHammer? Hammer { get; init; }
}

public static class KittyBankRewardPopupFactory
{
    /// <summary>Shows the popup with the coins of the piggy bank, and ends when it has opened.</summary>
    public static Flow Show(CollectPopupData data, Action? onClose = null) => CollectPopup.Show(KittyBankRewardPopup.Id, data, onClose);

    public static Flow ShowAndWaitUntilClose(CollectPopupData data, Action? onClose = null) =>
        CollectPopup.ShowAndWaitUntilClose(KittyBankRewardPopup.Id, data, onClose);
}
