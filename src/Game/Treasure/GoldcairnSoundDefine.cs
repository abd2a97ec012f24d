namespace Slot.Treasure;

/// <summary>The sounds of the hub, the wheel and the Super Spin.</summary>
[Addresses(GoldcairnManager.Label)]
public static class GoldcairnSoundDefine
{
    public static class AudioClip
    {
        public const string PRESS_SPIN_WHEEL = "Assets/_Sound/InGame/Goldcairn/SFX/sfx_spin_wheel.mp3";
        public const string SPINNING_WHEEL = "Assets/_Sound/InGame/Goldcairn/SFX/sfx_spinning_opt2.wav";
        public const string REWARD_WHEEL = "Assets/_Sound/InGame/Goldcairn/SFX/sfx_result_normal.mp3";
        public const string SPINNING = "Assets/_Sound/InGame/Goldcairn/SFX/spinning.mp3";
        public const string SPIN_END = "Assets/_Sound/InGame/Goldcairn/SFX/spin_end.mp3";
        public const string BUTTON = "Assets/_Sound/InGame/Goldcairn/SFX/button_sfx.mp3";
        public const string ALL_PRIZE_APEAR = "Assets/_Sound/InGame/Goldcairn/SFX/all_prize_appear.mp3";
        public const string SUM_PRIZE = "Assets/_Sound/InGame/Goldcairn/SFX/sum_prize.mp3";
        public const string CHEST = "Assets/_Sound/InGame/Goldcairn/SFX/chest.mp3";
        public const string CHEST_SHUTS = "Assets/_Sound/InGame/Goldcairn/SFX/chest_shuts.mp3";
        public const string GEM_SET = "Assets/_Sound/InGame/Goldcairn/SFX/gem_set.mp3";
        public const string WHEEL_TICK = "Assets/_Sound/InGame/Goldcairn/SFX/wheel_tick.mp3";
        public const string COIN_LANDS = "Assets/_Sound/InGame/Goldcairn/SFX/coin_lands.mp3";
        public const string JACKPOT_LANDS = "Assets/_Sound/InGame/Goldcairn/SFX/jackpot_lands.mp3";
    }

    public static class SoundSO
    {
        public const string BGM = "Assets/_Sound/InGame/Goldcairn/SoundSO/BGM Goldcairn.asset";
        public const string BGM_SUPER_SPIN = "Assets/_Sound/InGame/Goldcairn/SoundSO/BGM SuperSpin.asset";
    }
}
