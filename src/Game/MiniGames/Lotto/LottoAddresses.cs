namespace Slot.MiniGames;

[Addresses(LottoManager.Label)]
public static class LottoSoundDefine
{
    public static class AudioClip
    {
        public const string OPEN_GAME_LT = "Assets/_Sound/InGame/Lotto/SFX/Start_LT_sound.mp3";
        public const string BTN_SHUFFLE = "Assets/_Sound/InGame/Lotto/SFX/Shuffle_btn.mp3";
        public const string SHUFFLE_BALL = "Assets/_Sound/InGame/Lotto/SFX/Ball_Shuffle_sound.mp3";
        public const string NUM_SOUND_LT = "Assets/_Sound/InGame/Lotto/SFX/Number_appear.mp3";
        public const string BALL_MOVE = "Assets/_Sound/InGame/Lotto/SFX/Ball_move.mp3";
        public const string BALL_APPEAR = "Assets/_Sound/InGame/Lotto/SFX/Ball_appear.mp3";
        public const string BALL_POINT = "Assets/_Sound/InGame/Lotto/SFX/Ball_Point_sound.mp3";
    }

    public static class SoundSO
    {
        [Playback(FadeTime = 1.5f, IgnoreListenerPause = true)]
        public const string BGM = "Assets/_Sound/InGame/Lotto/SoundSO/BGM Lotto.asset";
    }
}

[Addresses(LottoManager.Label)]
public static class LottoPictures
{
    public const string Sky = "Lotto/Sky";
    public const string Firework = "Lotto/Firework";
    public const string Wheel = "Lotto/Wheel";
    public const string Fair = "Lotto/Fair";
    public const string Bunting = "Lotto/Bunting";
    public const string Balloons = "Lotto/Balloons";
    public const string Entrance = "Lotto/Entrance";
    public const string Drum = "Lotto/Drum";
    public const string Glass = "Lotto/Glass";
    public const string Bulb = "Lotto/Bulb";
    public const string Logo = "Lotto/Logo";
    public const string Board = "Lotto/Board";
    public const string Prize = "Lotto/Prize";

    public static string Gondola(int index) => $"Lotto/Gondola{index % 5}";
}
