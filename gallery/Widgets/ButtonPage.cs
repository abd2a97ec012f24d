using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Widgets;

public sealed class ButtonPage() : Sheet("Buttons", "They sink at once and spring back. One that has set something going waits until that is over.")
{
    private static readonly Vector2 CardSize = new(890, 420), ButtonSize = new(440, 124);

    private TextButton plain = null!, working = null!, holding = null!, locking = null!;

    public override void Pose(Film film)
    {
        var hand = film.Headless;
        hand.Hover(plain);
        film.Take(after: 0.1f, "Under the mouse");
        hand.Stage.Pointer.Down(hand.PixelOf(plain));
        film.Take(after: 0.08f, "Pressed");
        hand.Stage.Pointer.Up(hand.PixelOf(plain));
        hand.Tap(working);
        hand.Tap(holding, heldFor: 0.7f);
        film.Take(after: 0.2f, "Busy, and held");
        hand.Tap(locking);
        film.Take(after: 0.8f, "Locked");
    }

    protected override void Build()
    {
        plain = new(Look.Go, "PLAY", ButtonSize);
        working = new(Look.Info, "SIGN IN", ButtonSize, new(() => RealSeconds(1.5f)), Skin.Sign.Person);
        holding = new(Look.Bet, "BET 100", ButtonSize, new(() => holding.Text = "BET 200") { HoldSeconds = 0.6f });
        holding.Button.Held.Listen(this, () => holding.Text = "MAX BET");
        locking = new(Look.Stop, "LOCK ALL", ButtonSize, new(() => Run(LockAll())), Skin.Sign.Lock);
        AddCards(2,
        [
            Card("A click comes with the release", CardSize, plain),
            Card("No second press while it works", CardSize, working),
            Card("Hold it for the highest bet", CardSize, holding),
            Card("Opacity and an input lock count for a whole group", CardSize, locking),
        ]);
    }

    private async Flow LockAll()
    {
        var cards = plain.Get<GridLayout>();
        using var locked = cards.LockInput(this);
        await cards.FadeTo(0.35f, RealSeconds(1).ThereAndBack(), Ease.OutQuint);
    }
}
