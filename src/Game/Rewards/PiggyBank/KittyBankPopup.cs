using Protocol.Shop;
using Slot.Kit;
using Slot.Store;

namespace Slot.Rewards;

/// <summary>Shows how many coins the piggy bank holds, and three offers to buy them.</summary>
public sealed class KittyBankPopup : BaseUIView
{
    public const string Id = "KittyBankPopup";

    private readonly KittySale[] kittySales = [new("1", PiggyHammer.Wood), new("2", PiggyHammer.Silver), new("special", PiggyHammer.Gold)];
    private readonly RowLayout kittySaleParent = new(gap: 18) { Y = -250 };
    private readonly SpriteText saved = new(Skin.Digits.Gold) { Position = new(230, -6), MaxWidth = 620 };
    private readonly Label state = new(TextStyles.Label.At(28)) { Position = new(230, -104), MaxWidth = 620 };
    private readonly PiggyFigure pig = new() { Position = new(-350, 22) };

    public KittyBankPopup() : base(EUILayer.Popup)
    {
        var heading = new Label(TextStyles.Title.At(44), LocalizationHelper.GetLocalizedValue("PIGGY_BANK_SAVED")) { Position = new(230, 96) };
        pig.Add(Sparkles.Glints(new(420, 320), rate: 3, scale: 0.7f));
        var vault = new Image(PiggyArt.Vault) { Y = 158, Children = [pig, heading, saved, state] };
        var window = new PopupWindow("PIGGY BANK", new(1280, 900), Skin.Ribbon.Pink, new Button(OnButtonClose))
        {
            Y = -24, Children = [vault, kittySaleParent],
        };
        Children = [new PopupMotion(window, [pig, .. kittySales])];
    }

    public void Initialize(IEnumerable<DataItem> items)
    {
        var bank = KittyBankManager.Instance;
        Run(saved.Count(0, bank.KittyBank, RealSeconds(0.8f).After(0.2f), ShopItemView.Format));
        state.Text = LocalizationHelper.GetLocalizedValue(bank.IsMaxedOut ? "PIGGY_BANK_FULL" : "PIGGY_BANK_FILLS");
        pig.WearsCrown = false;
        pig.Loop("Idle");
        SetData([.. items.Select(item => new KittySaleData(item.PackageId, item.BonusSale, bank.KittyBank, item.SortOrder))]);
    }

    private void SetData(List<KittySaleData> sales)
    {
        var offers = kittySales.Select(tile => (Tile: tile, Sale: sales.Find(sale => tile.IsMatchId(sale.PackageId))));
        foreach (var (tile, sale) in offers.OrderBy(offer => offer.Sale?.Order))
        {
            kittySaleParent.Add(tile);
            tile.SetData(sale, OnPurchaseButtonSuccess);
        }
    }

    private void OnPurchaseButtonSuccess()
    {
        KittyBankManager.Instance.SetData(new KittyBank());
        OnButtonClose();
    }

    private void OnButtonClose()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        CloseSelf(destroy: true);
    }
}
