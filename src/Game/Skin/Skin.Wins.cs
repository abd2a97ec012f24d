using Slot.Core.ContentBundleModule;

namespace Slot.Kit;

/// <summary>The pieces of one celebration, from back to front.</summary>
/// <param name="Name">Big, Super, Ultra or Mega.</param>
public sealed record WinArt(string Name)
{
    public static readonly WinArt Big = new("Big"), Super = new("Super"), Ultra = new("Ultra"), Mega = new("Mega");

    /// <summary>Opaque; it covers the screen.</summary>
    public string Ground => $"Common/Win/{Name}/Ground";

    /// <summary>Rays, 2400 across, to be turned.</summary>
    public string Burst => $"Common/Win/{Name}/Burst";

    /// <summary>640 x 300, above the words.</summary>
    public string Crest => $"Common/Win/{Name}/Crest";

    /// <summary>A font with just the letters of <see cref="Words"/>, so that each can fall in by itself.</summary>
    public string Letters => $"Common/Win/{Name}/Letters";

    public string Words => $"{Name.ToUpperInvariant()} WIN";
}

public static partial class Skin
{
    /// <summary>What the celebrations share; see <see cref="WinArt"/> for the rest.</summary>
    [Addresses(ContentBundleManager.WinsLabel)]
    public static class Win
    {
        /// <summary>A font of figures, comma and point, painted at 160.</summary>
        public const string Amount = "Common/Win/Amount";

        /// <summary>The ring that runs out from a hit; white, to be tinted and added.</summary>
        public const string Wave = "Common/Win/Wave";

        /// <summary>The pictures in which a multiplier such as X2.5 is written, by their characters.</summary>
        public static Dictionary<string, Sprite> MultiplierFigures =>
            "X0123456789.".ToDictionary(sign => $"{sign}", sign => Get($"Common/Win/Times/{(sign == '.' ? "Point" : sign)}"));
    }
}
