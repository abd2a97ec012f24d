using Slot.Kit;

namespace Slot.Rewards;

/// <summary>What the windows of this folder have in common.</summary>
internal static class RewardParts
{
    public static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f);

    /// <summary>The view is not kept, so that each opening begins afresh.</summary>
    public static void CloseByButton(this BaseUIView view)
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        view.CloseSelf(destroy: true);
    }

    /// <summary>Coins fly from there, and the displayed balance catches up with the real one. Is over when they have arrived.</summary>
    public static Flow FlyCoinsFrom(Node start)
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_COLLECT);
        return CoinFlyPopupFactory.ShowSyncAndWait(new(start.WorldPosition));
    }
}
