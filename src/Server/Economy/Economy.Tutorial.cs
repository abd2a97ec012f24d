namespace Server;

internal static partial class Economy
{
    /// <summary>The tutorial's gift, in coins.</summary>
    public const long TutorialGift = 10_000_000;
}
