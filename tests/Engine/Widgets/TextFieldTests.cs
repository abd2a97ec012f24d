using SkiaSharp;

namespace Engine.Tests;

public sealed class TextFieldTests : WidgetTest
{
    private readonly TextField field;

    public TextFieldTests() =>
        field = Show(new TextField(Blank(400, 60), new(Fonts.Bold, 30, SKColors.White), inset: 20) { Text = "abcd", MaxLength = 8 });

    /// <summary>Edits "abcd" in a field for 8 characters. A word is the name of a key, with + for Shift and ^ for Control, or is typed.</summary>
    [Theory]
    [InlineData("Left Left x Delete", "abxd")]
    [InlineData("Home Backspace End Delete Backspace", "abc")]
    [InlineData("+Left +Left ^X Home ^V ^V", "cdcdab")]
    [InlineData("+Home Right x ^A Left y", "yabcdx")]
    [InlineData("Home uvwxyz", "uvwxabcd")]
    [InlineData("^A ^C ^V ^V ^V", "abcdabcd")]
    [InlineData("x\ny", "abcdxy")]
    [InlineData("xyz😀", "abcdxyz")]
    [InlineData("😀 Left x End Backspace", "abcdx")]
    [InlineData("x Escape y", "abcd")]
    public void KeysAndShortcuts_EditText(string words, string expected)
    {
        Tap(field);
        foreach (string word in words.Split(' '))
        {
            if (Enum.TryParse<Key>(word.TrimStart('+', '^'), out var key))
                Headless.Press(key, word[0] switch { '+' => KeyModifiers.Shift, '^' => KeyModifiers.Control, _ => KeyModifiers.None });
            else
                Headless.Type(word);
        }
        Advance(0.1f);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void DragOrDoubleClick_SelectsText()
    {
        var label = field.FindAll<Label>().Single(it => it.Text == "abcd");
        Headless.Drag(At(-180 + label.OffsetOf(3)), At(-180 + label.OffsetOf(1), 200));
        Headless.Type("-");
        Assert.Equal("a-d", field.Text);
        Advance(1);
        Tap(field);
        Tap(field);
        Headless.Type("all");
        Assert.Equal("all", field.Text);
    }

    [Fact]
    public void LosingFocus_EndsEditingOnceAndSubmitsOnlyAfterEnter()
    {
        int submissions = 0;
        field.Submitted.Listen(Stage, () => submissions++);
        var ends = Record(field.EditEnded);
        Action[] waysToLeave =
            [() => Headless.Press(Key.Enter), () => Headless.Tap(At(0, 400)), () => Headless.Press(Key.Escape), () => field.Active = false];
        foreach (var leave in waysToLeave)
        {
            field.Focus();
            Assert.True(Stage.Keyboard.WantsText);
            Headless.Type($"{ends.Count}");
            leave();
            Advance(0.1f);
            Assert.False(Stage.Keyboard.WantsText);
        }
        Assert.Equal(["0", "1", "1", "3"], ends); // Escape restores the text
        Assert.Equal(1, submissions);
    }
}
