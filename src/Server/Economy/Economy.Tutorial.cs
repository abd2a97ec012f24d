namespace Server;

internal static partial class Economy
{
    /// <summary>In coins.</summary>
    public const long TutorialGift = 10_000_000;
}
