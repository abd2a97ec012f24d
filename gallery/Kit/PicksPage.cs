using Slot.Kit;
using Slot.TS;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Kit;

/// <summary>Shows a pick game in which the player opens three of eight baskets. One of the three was opened on an earlier visit.</summary>
public sealed class PicksPage : KitPage
{
    private static readonly int[] Multipliers = [5, 2, 10];

    private Image[] baskets = [];
    private int made;

    public override void Pose(Film film)
    {
        film.Take(after: 0.6f, "As it was left");
        foreach (int index in new[] { 6, 3 })
        {
            film.Headless.Tap(baskets[index]);
            film.Take(after: 1, "A pick");
        }
        film.Take(after: 1, "The others are dimmed");
    }

    protected override void Build()
    {
        baskets = [.. Enumerable.Range(0, 8).Select(_ => CreateBasket())];
        var game = new PickGame([.. baskets.Select(basket => basket.Get<Button>())]);
        var grid = new GridLayout(4, new(50)) { Y = -20, Children = [.. baskets] };
        Add(new PopupWindow("PICK THREE", new(1400, 780)) { With = [game], Children = [grid] });
        Run(Play(game));
    }

    private static Image CreateBasket() => new(Symbols.Face("basket")) { Size = new(250), With = [new Button(), new Sinking()] };

    private async Flow Play(PickGame game)
    {
        await Reveal(1);
        await game.Play(Pick, alreadyOpen: 1);
        await RealSeconds(0.6f);
        await Flow.All([.. game.Unpicked.Select(index => baskets[index].FadeTo(0.3f, RealSeconds(0.4f)))]);
    }

    private async Flow<PickResult> Pick(int index)
    {
        await baskets[index].ShakeRotation(10, RealSeconds(0.4f));
        await Reveal(index);
        return made == Multipliers.Length ? PickResult.Last : PickResult.Continue;
    }

    private Flow Reveal(int index)
    {
        var text = new TextSprite(Skin.Digits.Gold, $"x{Multipliers[made++]}") { size = 130 };
        var prize = new Node { Scale = 0, Children = [Sparkles.Rays(340), text] };
        baskets[index].Sprite = null;
        baskets[index].Add(prize);
        return prize.ScaleTo(1, RealSeconds(0.3f), Ease.OutBack);
    }
}
