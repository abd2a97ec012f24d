using SkiaSharp;
using Slot.Kit;

namespace Slot.Rewards;

/// <summary>The pictures of quests, the login calendar and achievements.</summary>
[Addresses("rewards")]
public static class RewardArt
{
    public static class Quest
    {
        /// <summary>The scroll behind a normal quest, 1240 x 270 pixels. The rollers at its ends reach beyond this size.</summary>
        public const string Scroll = "Rewards/Quest/Scroll";

        /// <summary>The royal banner behind a super quest, as large as <see cref="Scroll"/>.</summary>
        public const string Banner = "Rewards/Quest/Banner";

        public const string Crest = "Rewards/Quest/Crest";
        public const string Seal = "Rewards/Quest/Seal";
        public const string Tag = "Rewards/Quest/Tag";
    }

    /// <summary>The medallions for the types of quests and achievements, 210 pixels across.</summary>
    public static class Emblem
    {
        public const string Spin = "Rewards/Emblem/Spin";
        public const string WinCoin = "Rewards/Emblem/WinCoin";
        public const string BigWin = "Rewards/Emblem/BigWin";
        public const string LevelUp = "Rewards/Emblem/LevelUp";
        public const string Bet = "Rewards/Emblem/Bet";
        public const string Collect = "Rewards/Emblem/Collect";
        public const string UseBonus = "Rewards/Emblem/UseBonus";
        public const string Login = "Rewards/Emblem/Login";
        public const string Quests = "Rewards/Emblem/Quests";
        public const string Explore = "Rewards/Emblem/Explore";
    }

    public static class Prize
    {
        public const string Gem = "Rewards/Prize/Gem";
        public const string Chip = "Rewards/Prize/Chip";
        public const string Tick = "Rewards/Prize/Tick";

        /// <summary>Heaps of coins, from a few coins to a full chest, 180 pixels across.</summary>
        public static IReadOnlyList<string> Heaps { get; } = [.. Enumerable.Range(0, 7).Select(size => $"Rewards/Heap/{size}")];

        /// <summary>Gift boxes, from plain to splendid, 180 pixels across.</summary>
        public static IReadOnlyList<string> Gifts { get; } = [.. Enumerable.Range(0, 4).Select(size => $"Rewards/Gift/{size}")];
    }

    /// <summary>The parts of <see cref="Prize.Gifts"/>, for a gift that opens. All have the size of the whole gift.</summary>
    public static class OpenGift
    {
        public const string Inside = "Rewards/Gift/Inside";
        public const string Gold = "Rewards/Gift/Gold";
        public const string Sound = "Rewards/gift-opens";

        public static IReadOnlyList<string> Boxes { get; } = [.. Enumerable.Range(0, 4).Select(size => $"Rewards/Gift/Box{size}")];

        public static IReadOnlyList<string> Lids { get; } = [.. Enumerable.Range(0, 4).Select(size => $"Rewards/Gift/Lid{size}")];
    }

    /// <summary>The parts of a day in the login calendar: the leaf, 196 x 330 pixels, and the head of the leaf, 196 x 70.</summary>
    public static class Day
    {
        public const string Leaf = "Rewards/Day/Leaf";
        public const string GoldenLeaf = "Rewards/Day/GoldenLeaf";
        public const string Head = "Rewards/Day/Head";
        public const string ClaimedHead = "Rewards/Day/ClaimedHead";
    }

    public static class Achievement
    {
        public const string Medal = "Rewards/Achievement/Medal";
        public const string Row = "Rewards/Achievement/Row";
        public const string ReadyRow = "Rewards/Achievement/ReadyRow";
        public const string Hall = "Rewards/Achievement/Hall";
    }

    internal static string Label => "rewards";

    /// <summary>The text style for words on paper, such as on a scroll.</summary>
    internal static TextStyle Ink { get; } = TextStyles.Body with { Face = TextStyles.Label.Face, Colour = new SKColor(0xFF5A2408) };
}
