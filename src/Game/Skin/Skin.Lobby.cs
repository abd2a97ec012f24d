namespace Slot.Kit;

public static partial class Skin
{
    /// <summary>The lobby's hall, from back to front. Wall and floor are 2560 wide and keep to the middle of the lower edge.</summary>
    public static class Hall
    {
        /// <summary>1306 high; it stands on the floor.</summary>
        public const string Wall = "Common/Hall/Wall";

        /// <summary>134 high.</summary>
        public const string Floor = "Common/Hall/Floor";

        /// <summary>A white spotlight, to be tinted and added. It turns about the middle of its upper edge.</summary>
        public const string Beam = "Common/Hall/Beam";

        /// <summary>320 wide; side by side they make an endless valance.</summary>
        public const string Swag = "Common/Hall/Swag";

        /// <summary>96 wide, any height.</summary>
        public const string CurtainLeft = "Common/Hall/CurtainLeft";

        public const string CurtainRight = "Common/Hall/CurtainRight";

        /// <summary>Round a tile of any size.</summary>
        public const string Halo = "Common/Hall/Halo";

        /// <summary>A mask: how strongly the floor mirrors, from its far edge on.</summary>
        public const string Sheen = "Common/Hall/Sheen";

        /// <summary>A soft white disc: the hole of a spotlight, or tinted a shadow.</summary>
        public const string Spot = "Common/Hall/Spot";
    }

    public static class Dock
    {
        /// <summary>104 high, any width.</summary>
        public const string Counter = "Common/Dock/Counter";

        public const string Plinth = "Common/Dock/Plinth";

        /// <summary>Behind the button in the middle.</summary>
        public const string Crest = "Common/Dock/Crest";

        /// <summary>Behind a time; 36 high.</summary>
        public const string Plate = "Common/Dock/Plate";
    }

    /// <summary>What stands in the hall while the game loads.</summary>
    public static class Title
    {
        public const string Logo = "Common/Title/Logo";
        public const string Icon = "Common/Title/Icon";
        public const string Hoard = "Common/Title/Hoard";
        public const string CastLeft = "Common/Title/CastLeft";
        public const string CastRight = "Common/Title/CastRight";
    }

    /// <summary>128 across, and sharp up to 192.</summary>
    public static class Icon
    {
        public const string Quests = "Common/Icon/Quests";
        public const string DailyGift = "Common/Icon/DailyGift";
        public const string LoginReward = "Common/Icon/LoginReward";
        public const string Achievements = "Common/Icon/Achievements";
        public const string PickBonus = "Common/Icon/PickBonus";
        public const string PiggyBank = "Common/Icon/PiggyBank";
        public const string Treasure = "Common/Icon/Treasure";
        public const string Lotto = "Common/Icon/Lotto";
        public const string TwinMatch = "Common/Icon/TwinMatch";
        public const string Dice = "Common/Icon/Dice";
        public const string AdReward = "Common/Icon/AdReward";
        public const string Shop = "Common/Icon/Shop";
        public const string Avatar = "Common/Icon/Avatar";
        public const string Hand = "Common/Icon/Hand";

        /// <summary>A heap of them, 330 across.</summary>
        public const string Coins = "Common/Icon/Coins";
    }

    [Addresses("slot_icon")]
    public static class Tile
    {
        /// <summary>For a machine that is announced without a picture.</summary>
        [Addresses("slot_icon_soon")]
        public const string Unknown = "SlotIcon/Unknown_comingsoon";

        /// <summary>A machine's tile: 280 x 376, or wide: 440 x 452, which also shrinks to 210 x 216.</summary>
        public static string Of(string iconName, bool comingSoon = false, bool wide = false) =>
            iconName + (wide ? "_large" : "") + (comingSoon ? "_comingsoon" : "");
    }

    /// <summary>420 x 776, with room for a button 644 below the upper edge.</summary>
    [Addresses("banner")]
    public static class Banner
    {
        public const string Orchardine = "Banner/Orchardine";
        public const string Goldcairn = "Banner/Goldcairn";
        public const string Shop = "Banner/Shop", PiggyBank = "Banner/PiggyBank", RemoveAds = "Banner/RemoveAds";

        /// <summary>The word on that button.</summary>
        public const string Play = "Banner/Play", Visit = "Banner/Visit", Open = "Banner/Open";
    }
}
