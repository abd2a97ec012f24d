using Slot.Kit;

namespace Slot.Rewards;

/// <summary>Helpers for the windows of quests, login rewards and achievements.</summary>
internal static class RewardParts
{
    public static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f);

    /// <summary>Closes the view with the sound of a close button, and destroys it, so that it is created anew for the next opening.</summary>
    public static void CloseByButton(this BaseUIView view)
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        view.CloseSelf(destroy: true);
    }

    /// <summary>Lets coins fly from the node to the balance, which then shows the real amount. Ends when the coins have arrived.</summary>
    public static Flow FlyCoinsFrom(Node start) => FlyCoins(new(start.WorldPosition));

    /// <summary>Lets coins fly to the balance, which then shows the real amount. Ends when the coins have arrived.</summary>
    public static Flow FlyCoins(CoinFlight flight)
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_COLLECT);
        return CoinFlyPopupFactory.ShowSyncAndWait(flight);
    }
}
