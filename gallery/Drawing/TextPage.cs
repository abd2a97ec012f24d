using Slot.Kit;

namespace Gallery.Drawing;

public sealed class TextPage() : DrawingSheet("Text", "Kerned, laid out and painted when it changes. Running numbers are made of sprites.")
{
    private const string Sentence = "Three baskets anywhere on the reels start the free spins.";
    private const string Rules = "Land <sprite name=\"apple\"> on a line to win <color=#6EC207>double</color>,<br>"
        + "and <sprite name=\"wild\"> for <b><size=150%><color=#FFD84A>500</color></size></b> <sprite name=\"Common/Coin/Face\"> more.";

    private static readonly TextStyle Glowing = new(Fonts.Bold, 60, SKColors.White) { Shadow = new(255, 60, 220), ShadowBlur = 12, Thickening = 2 };

    protected override void Build() => AddCards(3,
    [
        Show("Outline, shadow, gradient", new Label(TextStyles.Title.At(76), "AVATAR WAY") { Y = 44 },
            new Label(TextStyles.Amount.At(48), "Total Win 1,250,000") { Y = -52 }),
        Show("Plain, and with a soft shadow", new Label(TextStyles.Body, "Väter, Élan, ¿qué tal? 2x3") { Y = 50 },
            new Label(Glowing, "NEON NIGHTS") { Y = -40 }),
        Show("Aligned", Field("Left", TextAlign.Left, 70), Field("Centre", TextAlign.Centre, 0), Field("Right", TextAlign.Right, -70)),
        Show("Shrunk to fit", Field("999,000,000", TextAlign.Centre, 70), Field("999,000,000,000,000,000,000", TextAlign.Centre, 0),
            Field("999,000,000,000,000,000,000,000,000,000", TextAlign.Centre, -70)),
        Show("Wrapped into even lines", new Label(TextStyles.Body, Sentence) { Wraps = true, MaxWidth = 500 }),
        Show("Colours, sizes and pictures", new Label(TextStyles.Body, Rules)
        {
            IsRich = true, MaxWidth = 540, Pictures = new Dictionary<string, Sprite> { ["apple"] = Symbol("apple"), ["wild"] = Symbol("wild") },
        }),
        Show("Digits of sprites", Counting(new SpriteText(Skin.Digits.Gold), 2_500_000)),
        Show("Smaller, and shrinking as they run", Counting(new SpriteText(Skin.Digits.White) { FontSize = 48, Y = 56 }, 48_000),
            Counting(new SpriteText(Skin.Digits.Gold) { MaxWidth = 520, Y = -36 }, 7_000_000_000_000)),
        Show("Running in letters", Counting(new Label(TextStyles.Amount.At(72)), 125_000_000)),
    ]);

    private static Box Show(string caption, params Node[] things) => Card(caption, new(596, 276), things);

    private static Image Field(string text, TextAlign align, float y) => new(Skin.Panel.Capsule)
    {
        Size = new(500, 56), Y = y, Children = [new Label(TextStyles.Amount, text) { Size = new(450, 56), Align = align }],
    };

    private Writing Counting(Writing text, long most)
    {
        Run(text.Count(0, most, RealSeconds(4).ThereAndBack().Forever()));
        return text;
    }
}
