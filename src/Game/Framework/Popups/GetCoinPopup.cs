using Slot.Kit;

namespace Slot.Core;

public static class GetCoinPopupFactory
{
    /// <summary>Is over when the popup has opened. There is one, however often it is asked for.</summary>
    public static async Flow Show()
    {
        if (!UIManager.Instance.IsSpecificViewShown(GetCoinPopup.Id, out _))
            await UIManager.Instance.OpenAsync(GetCoinPopup.Id);
    }
}

/// <summary>Says that the balance is below the bet. It offers the shop only if there is one.</summary>
public sealed class GetCoinPopup : BaseUIView
{
    public const string Id = "GetCoinPopup";

    private readonly Label message = new(TextStyles.Body) { Y = -112, Wraps = true, MaxWidth = 700 };
    private readonly TextButton detailsButton;

    public GetCoinPopup() : base(EUILayer.Popup)
    {
        var picture = new Image(Skin.Icon.Coins) { Size = new(290), Y = 122 };
        detailsButton = new(Look.Go, "", new(440, 112), new Button(OnDetailsClicked)) { Y = -262 };
        var window = new PopupWindow("NOT ENOUGH COINS", new(900, 740), Skin.Ribbon.Orange, new Button(Close))
        {
            Y = -20, Children = [picture, message, detailsButton],
        };
        Children = [new PopupMotion(window, picture, message, detailsButton)];
    }

    private static bool CanAffordAnyBet =>
        GameModeManager.Instance.CurGameModeController?.Bet.Value.Bets.Exists(bet => bet.TotalBet <= UserService.UserData.Coin) ?? true;

    protected internal override void OnOpen()
    {
        bool hasShop = ShopAccess.IsAvailable;
        message.Text = LocalizationHelper.GetLocalizedValue(hasShop ? "LOW_COINS_SHOP" : CanAffordAnyBet ? "LOW_COINS" : "NO_COINS");
        detailsButton.Text = hasShop ? "GET COINS" : NotifPopup.Ok;
    }

    private void OnDetailsClicked()
    {
        Close();
        if (!ShopAccess.IsAvailable)
            return;
        AnalyticsManager.LogEvent("Shop", "Shop_LowMoney", 1);
        UIManager.Instance.Run(ShopAccess.Open(0));
    }

    private void Close()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        CloseSelf();
    }
}
