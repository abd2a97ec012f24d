namespace Slot.MiniGames;

[Addresses(TwinMatchManager.Label)]
public static class TwinMatchDefine
{
    public static class AudioClip
    {
        public const string OPEN = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_open_game.mp3";
        public const string PICK = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_pick_card.mp3";
        public const string TURN = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_turn_card.mp3";
        public const string SHOW = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_show_card.mp3";
        public const string EXPLOSION = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_explosion.mp3";
        public const string REWARD = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_reward_total.mp3";
        public const string MINI_JACKPOT = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_mini_jackpot.mp3";
        public const string MINOR_JACKPOT = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_minor_jackpot.mp3";
        public const string MAJOR_JACKPOT = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_major_jackpot.mp3";
        public const string GRAND_JACKPOT = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_grand_jackpot.mp3";
        public const string SUPER_JACKPOT = "Assets/_Sound/InGame/TwinMatch/SFX/sfx_super_jackpot.mp3";
    }

    public static class SoundSO
    {
        [Playback(FadeTime = 0.5f, IgnoreListenerPause = true)]
        public const string BGM = "Assets/_Sound/InGame/TwinMatch/SoundSO/BGM Twin Match.asset";
    }
}

[Addresses(TwinMatchManager.Label)]
public static class TwinMatchPictures
{
    public const string Pond = "TwinMatch/Pond";
    public const string Lilies = "TwinMatch/Lilies";
    public const string Bough = "TwinMatch/Bough";
    public const string Leaf = "TwinMatch/Leaf";
    public const string Ripple = "TwinMatch/Ripple";
    public const string Jetty = "TwinMatch/Jetty";
    public const string RedKoi = "TwinMatch/KoiRed";
    public const string RedTail = "TwinMatch/TailRed";
    public const string GoldKoi = "TwinMatch/KoiGold";
    public const string GoldTail = "TwinMatch/TailGold";
    public const string Logo = "TwinMatch/Logo";
    public const string Back = "TwinMatch/Back";
    public const string Shadow = "TwinMatch/Shadow";
    public const string Halo = "TwinMatch/Halo";
    public const string PlaqueHalo = "TwinMatch/PlaqueHalo";
    public const string SignPick = "TwinMatch/SignPick";
    public const string SignDouble = "TwinMatch/SignDouble";
    public const string SignTriple = "TwinMatch/SignTriple";
    public const string Scroll = "TwinMatch/Scroll";
    public const string WideScroll = "TwinMatch/WideScroll";

    public static string Card(string itemId) => $"TwinMatch/Card/{itemId}";

    public static string Plaque(RewardType jackpot) => $"TwinMatch/Plaque{jackpot}";

    public static string Prize(RewardType type) => $"TwinMatch/Prize{type}";
}
