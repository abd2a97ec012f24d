using Gallery.Basics;
using Slot.Kit;
using Slot.TS;
using static Slot.TS.TextSprite.TextAlignment;

namespace Gallery.Widgets;

public sealed class TextBoxPage() : Sheet("Sprite text in a box", "Painted figures break into rows, take any corner, or fill the width.")
{
    private static readonly Vector2 CardSize = new(585, 420), Box = new(430, 230);

    protected override void Build() => AddCards(3,
    [
        Boxed("Upper left", new(Skin.Digits.Gold) { text = "1,250", size = 72, textAlignment = UpLeft }),
        Boxed("In the middle", new(Skin.Digits.Gold) { text = "1,250", size = 72, textAlignment = MiddleCenter }),
        Boxed("Lower right", new(Skin.Digits.Gold) { text = "1,250", size = 72, textAlignment = DownRight }),
        Boxed("Rows", new(Skin.Digits.Gold) { text = "1234567890", size = 84, spacing = 16, textAlignment = MiddleCenter }),
        Boxed("A short amount fills the width", Filling("9,500")),
        Boxed("So does a long one", Filling("1,234,567,890")),
    ]);

    private static TextSprite Filling(string amount) => new(Skin.Digits.Gold) { text = amount, autoSize = true, maxSize = 200 };

    private Node Boxed(string caption, TextSprite text)
    {
        text.Size = Box;
        return Card(caption, CardSize, new Image(Skin.Panel.Well) { Size = Box + new Vector2(100, 64), Children = [text] });
    }
}
