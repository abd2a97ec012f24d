using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Widgets;

public sealed class TextFieldPage() : Sheet("Text fields", "Select, cut, copy and paste. Enter keeps the text, Escape takes it back.")
{
    private static readonly Vector2 CardSize = new(890, 420);

    private SkinField name = null!, wish = null!;

    public override void Pose(Film film)
    {
        var hand = film.Headless;
        hand.Tap(name);
        hand.Type("Lucky Lucy the Third");
        film.Take(after: 0.1f, "Typed");
        hand.Press(Key.Enter);
        hand.Drag(wish, new(220, 0));
        film.Take(after: 0.1f, "Selected by a drag");
        hand.Press(Key.End);
        film.Take(after: 0.1f, "At the end");
        hand.Press(Key.A, KeyModifiers.Control);
        hand.Type("Free spins!");
        film.Take(after: 0.1f, "Written over");
    }

    protected override void Build()
    {
        var greeting = new Label(TextStyles.Label.At(56), "Hello, stranger!") { MaxWidth = 780 };
        name = new(620) { Placeholder = "Your name", MaxLength = 10 };
        name.EditEnded.Listen(this, text => greeting.Text = $"Hello, {(text == "" ? "stranger" : text)}!");
        wish = new(620) { Text = "Three golden apples on the middle line, and a bonus wheel on top" };
        AddCards(2,
        [
            Card("At most ten letters", CardSize, name),
            Card("Hears the end of the editing", CardSize, greeting),
            Card("A long text slides with the caret", CardSize, wish),
            Card("Only to be read", CardSize, new SkinField(620) { Text = "Player 48 213", Interactable = false, Opacity = 0.6f }),
        ]);
    }
}
