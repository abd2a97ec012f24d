using Protocol.SlotGroup3;
using static Slot.Machines.Dustridge.DustridgeArt;

namespace Slot.Machines.Dustridge;

/// <summary>One option of the bet boost: a bet, with the wheels that it lights. Coins turn only lit wheels.</summary>
public sealed class Dustridge_PickScatter : Node
{
    private const float WheelSize = 92;

    /// <summary>The positions of the wheels, relative to the middle of the option.</summary>
    private static readonly Vector2[] Slots = [new(-62, 80), new(62, 80), new(0, -2), new(-62, -84), new(62, -84)];

    private readonly Node wedge, picture;
    private readonly TextSprite betText = new(Digits.Win) { Y = -210, FontSize = 44, MaxWidth = 216 };
    private readonly Node[] effects;

    /// <param name="option">The index of the option. Option 0 lights all wheels, and each further option one wheel less.</param>
    public Dustridge_PickScatter(int option)
    {
        BetIndex = FeatureConstants.CoinKinds.Length - 1 - option;
        var light = new Image(Boost.Glow(option)) { IsAdditive = true };
        var frame = new Image(Boost.Chosen);
        effects = [light, frame];
        wedge = new() { Children = [new Image(Boost.Glow(option)), new Image(Boost.Stake(option)), light] };
        var wheels = FeatureConstants.CoinKinds.Select(CreateWheel);
        var heading = new Label(DustridgePanel.Words.At(24), "TOTAL BET") { Y = -156 };
        picture = new() { Children = [frame, new Image(Boost.Option(option)) { Y = 200 }, .. wheels, heading, betText] };
        Size = new(300, 640);
        With = [Button];
        Children = [wedge, picture];
    }

    public Button Button { get; } = new();

    /// <summary>The index of the bet that this option selects. Initially, it is also the index of the last wheel that the bet lights.</summary>
    public int BetIndex { get; set; }

    public bool IsHighlighted
    {
        get => effects[0].Active;
        set => Array.ForEach(effects, effect => effect.Active = value);
    }

    /// <summary>Sets the amount of the bet, and hides the option until <see cref="Show"/>.</summary>
    public void Reset(LargeNumber bet)
    {
        betText.SetAmount(bet);
        IsHighlighted = false;
        wedge.Scale = picture.Scale = 0;
    }

    /// <summary>Lets the option appear: it grows to its full size, with a sound.</summary>
    public async Flow Show(float seconds)
    {
        Run(wedge.ScaleTo(1, RealSeconds(seconds)));
        UiSound.Play(DustridgeSoundDefine.AudioClip.BOOST_SHOW);
        await picture.ScaleTo(1, RealSeconds(seconds));
    }

    private WheelSprite CreateWheel(string kind, int index) =>
        new(kind) { Position = Slots[index], Size = new(WheelSize), IsLit = index <= BetIndex };
}
