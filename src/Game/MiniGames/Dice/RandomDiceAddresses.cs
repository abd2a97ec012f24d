namespace Slot.MiniGames;

[Addresses(RandomDiceManager.Label)]
public static class RandomDiceSoundDefine
{
    public static class AudioClip
    {
        public const string DICE_ENTER = "Assets/_Sound/InGame/RandomDice/SFX/dice_roll_begin.mp3";
        public const string DICE_ROLL = "Assets/_Sound/InGame/RandomDice/SFX/dice_roll_loop.wav";
        public const string DICE_KNOCK = "Assets/_Sound/InGame/RandomDice/SFX/dice_knock.mp3";
        public const string DICE_END = "Assets/_Sound/InGame/RandomDice/SFX/dice_roll_end.mp3";
    }

    public static class SoundSO
    {
        [Playback(FadeTime = 0.5f, IgnoreListenerPause = true)]
        public const string BGM = "Assets/_Sound/InGame/RandomDice/SoundSO/BGM Random Dice.asset";
    }
}

[Addresses(RandomDiceManager.Label)]
public static class RandomDicePictures
{
    public const string Terrace = "RandomDice/Terrace";
    public const string Lantern = "RandomDice/Lantern";
    public const string Table = "RandomDice/Table";
    public const string Cup = "RandomDice/Cup";
    public const string Logo = "RandomDice/Logo";
    public const string Panel = "RandomDice/Panel";

    public static Sprite Face(int pips) => Content.Get<Sprite>($"RandomDice/Face{pips}");

    public static Sprite Icon(int pips) => Content.Get<Sprite>($"RandomDice/Icon{pips}");
}
