using Slot.Kit;

namespace Slot.Store;

/// <summary>A tile in the shop that opens the offer wall of an advertising partner.</summary>
public sealed class OfferWallTile : FreeTile
{
    private readonly Func<Flow> open;

    private OfferWallTile(string icon, string title, Func<Flow> open) : base(icon, title, "OPEN", sign: null, new(0xFF2070E0)) => this.open = open;

    /// <summary>Creates a tile for each partner that the player's record names.</summary>
    public static IEnumerable<OfferWallTile> All()
    {
        if (UserService.UserData.TapJoy != null)
            yield return new(Skin.Icon.Quests, "OFFERS", OnTapjoyButtonClicked);
        if (UserService.UserData.Fyber != null)
            yield return new(Skin.Icon.Achievements, "MORE OFFERS", OnFyberButtonClicked);
    }

    /// <summary>Does nothing, since an offer wall is always available.</summary>
    protected override async Flow LoadState() { }

    protected override async Flow OnPressButtonAsync()
    {
        using (LoadingCircleHandler.Show(this))
            await open();
    }

    private static async Flow OnFyberButtonClicked()
    {
        if (await GameAds.ShowFyberOfferWallAsync())
            return;
        NotifFlyText.Show("Show Fyber Fail");
        Log.Info("show fyber fail");
    }

    private static async Flow OnTapjoyButtonClicked()
    {
        string address = UserService.UserData.TapJoy?.TOffer ?? "";
        string question = NativePopupHandler.NamingHost(LocalizationHelper.GetLocalizedValue("REDIRECT_TAPJOY_MESSAGE"), address);
        if (!DeviceInfo.IsAndroid)
            NativePopupHandler.Open("Confirm", question, "Continue", "Cancel", OpenIfAgreed);
        else if (!await GameAds.ShowTapjoyOfferWallAsync())
            NotifFlyText.Show("Show Tapjoy Fail");

        void OpenIfAgreed(bool isAgreed)
        {
            if (isAgreed)
                NativePopupHandler.OpenPage(address);
        }
    }
}
