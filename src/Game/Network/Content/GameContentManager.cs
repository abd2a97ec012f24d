using Slot.Core.ContentBundleModule;

namespace Slot.Core;

/// <summary>The content manager as the game has it: it can tell the player of a failed download.</summary>
internal sealed class GameContentManager(BundleCache cache) : ContentBundleManager(cache)
{
    protected override void HandleDownloadError(bool autoShowErrorPopup, bool result)
    {
        if (autoShowErrorPopup && !result)
            Run(NotifPopup.ShowDownloadContentError());
    }
}
