using Slot.Lobby;
using Slot.Store;

namespace Slot.Rewards;

internal sealed class PiggyBankFeature : ILobbyFeature
{
    public void SignOn(LobbyFeatures lobby)
    {
        var bank = new KittyBankManager();
        Services.Add(bank);
        UIManager.Instance.Register(KittyBankPopup.Id, () => new KittyBankPopup(), StoreLabels.PiggyBank);
        lobby.Buttons[LobbyPlace.PiggyBank] = () => new KittyBankButton();
        lobby.HandOvers[ListShare.KittyBank] = list => bank.SetData(list.KittyBank);
        lobby.Banners[eBannerNavigation.KittyBank] = new(bank.OpenSale, () => IAPManager.Instance.IsOpen);
    }
}
