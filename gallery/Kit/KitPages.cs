using Slot.Kit;
using Slot.Machines.Orchardine;
using Slot.TS;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Kit;

/// <summary>One of the parts that machines share, in the hall.</summary>
public abstract class KitPage : ViewPage
{
    protected override string[] MoreLabels => ["orchardine"];

    protected override async Flow Prepare(string dataFolder)
    {
        await base.Prepare(dataFolder);
        Add(new HallBackdrop());
    }
}

/// <summary>The pool grows, and one spin wins two jackpots, which are shown in turn.</summary>
public sealed class JackpotsPage : KitPage
{
    public override void Pose(Film film)
    {
        film.Take(after: 0.2f, "At a bet of 50,000");
        film.Take(after: 1.5f, "The pool has grown");
        film.Take(after: 3, "The first of two");
        film.Headless.Tap(FindAll<JackpotPopup>()[0].Button);
        film.Take(after: 3.5f, "The second");
    }

    protected override void Build()
    {
        var board = new SampleJackpotBoard { Y = 420 };
        var popups = new PopupController(new SampleJackpotPopup());
        Add(new Node { Children = [board, popups] });
        popups.LoadPopups();
        board.SetTiers(SampleMachine.Model.Jackpots);
        board.SetBet(50_000);
        Run(Play(board, new(popups)));
    }

    private async Flow Play(JackpotBoard board, JackpotQueue queue)
    {
        while (true)
        {
            await GameSeconds(1).Then(() => board.SetPool(1_234_500));
            await GameSeconds(1);
            await Flow.All(queue.Show("MINOR", board.GetWinValue("MINOR")), queue.Show("GRAND", board.GetWinValue("GRAND")));
            board.SetPool(0);
        }
    }
}

/// <summary>Three picks of eight, of which the first was made on an earlier visit.</summary>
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
        baskets = [.. Enumerable.Range(0, 8).Select(_ => new Image(Symbols.Face("basket")) { Size = new(250), With = [new Button(), new Sinking()] })];
        var game = new PickGame([.. baskets.Select(basket => basket.Get<Button>())]);
        Add(new PopupWindow("PICK THREE", new(1400, 780)) { With = [game], Children = [new GridLayout(4, new(50)) { Y = -20, Children = [.. baskets] }] });
        Run(Play(game));
    }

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
        return made == Multipliers.Length ? PickResult.Last : PickResult.GoOn;
    }

    private Flow Reveal(int index)
    {
        var prize = new Node { Scale = 0, Children = [Sparkles.Rays(340), new TextSprite(Skin.Digits.Gold, $"x{Multipliers[made++]}") { size = 130 }] };
        baskets[index].Sprite = null;
        baskets[index].Add(prize);
        return prize.ScaleTo(1, RealSeconds(0.3f), Ease.OutBack);
    }
}

/// <summary>Its labels are amounts from an answer. It sways, turns clockwise, and stops on the prize.</summary>
public sealed class LabelledWheelPage : KitPage
{
    private static readonly LargeNumber[] Prizes = [50_000, 75_000, 120_000, 200_000, 350_000, 500_000, 750_000, 1_500_000, 2_500_000, 10_000_000];

    public override void Pose(Film film)
    {
        film.Take(after: 0.5f, "It waits");
        film.Take(after: 8, "It has stopped on 1.5M");
    }

    protected override void Build()
    {
        var art = new WheelArt(Wheel.Disc) { Rim = Wheel.Rim, Hub = Wheel.Hub, Pointer = Wheel.Pointer, Lamp = Wheel.Lamp, LabelAngle = 90, LabelRadius = 240 };
        var motion = new WheelMotion { Idle = seconds => 4 * MathF.Sin(2 * seconds), SpinUpSeconds = 1, StopTurns = 2, IsClockwise = true };
        var wheel = new PrizeWheel<LargeNumber>(art, prize => new TextSprite(Skin.Digits.White, prize.ToShortNumber(1)) { MaxWidth = 190 }, motion);
        Add(wheel);
        Run(wheel.Lights.Blink());
        Run(Play(wheel));
    }

    private async Flow Play(PrizeWheel<LargeNumber> wheel)
    {
        while (true)
        {
            wheel.SetPrizes(Prizes, shuffles: true);
            await RealSeconds(1.5f);
            await wheel.SpinUp();
            await wheel.StopAt(1_500_000);
            await RealSeconds(4);
        }
    }
}

/// <summary>The pay table of a machine with a ragged board, ways and jackpots; and of one with more lines than fit on a page.</summary>
public sealed class PayPagesPage : KitPage
{
    public override void Pose(Film film)
    {
        for (int page = 0; page < 6; page++)
        {
            film.Take(after: 0.7f, $"Page {page + 1}");
            Stage.FindAll<GameRulesPopup>()[0].Turn(1);
        }
    }

    protected override void Build()
    {
        var ways = SampleMachine.Model;
        var lines = ways with { Rows = 4, Holes = [], Lines = [.. Enumerable.Range(0, 40).Select(Zigzag)] };
        UIManager.Instance.Register(nameof(PayPages), () => new GameRulesPopup(
        [
            .. PayPages.Symbols(ways, Symbols.Face),
            PayPages.Ways(ways),
            PayPages.Jackpots(ways, SampleMachine.PictureOf, "Any spin can win one."),
            .. PayPages.Rules("RESPINS", "If you leave in the middle of a feature, it waits for you.",
                "Six or more coins anywhere start three respins.",
                "Every coin that lands stays in its cell, and sets the respins back to three.",
                "When none is left, all coins are paid.",
                "A full board adds the grand jackpot."),
            .. PayPages.Lines(lines),
        ]));
        Run(UIManager.Instance.OpenAsync<GameRulesPopup>(nameof(PayPages)));

        static int[] Zigzag(int line) => [.. Enumerable.Range(0, 5).Select(reel => (line + reel * (line / 4) % (line / 16 + 3)) % 4)];
    }
}

/// <summary>Three panels, which slide in from the side of their tab.</summary>
public sealed class TabsPage : KitPage
{
    private static readonly string[] Fruits = ["apple", "pear", "grapes"];

    public override void Pose(Film film)
    {
        film.Take(after: 0.3f);
        film.Headless.Tap(FindAll<TabButton>()[2]);
        film.Take(after: 0.03f);
        film.Take(after: 0.3f);
    }

    protected override void Build()
    {
        Tab[] tabs = [.. Fruits.Select((fruit, id) => new Tab(id, CreateButton(fruit), new FruitPanel(fruit, picked: 3 * id + 2)))];
        var layout = new TabLayout(tabs);
        Add(new PopupWindow("HARVEST", new(1100, 780))
        {
            With = [layout],
            Children =
            [
                new RowLayout(gap: 8) { Y = 230, Children = [.. tabs.Select(tab => tab.tabButton)] },
                new Image(Skin.Panel.Well) { Size = new(960, 510), Y = -66, Clips = true, Children = [.. tabs.Select(tab => tab.tabContent)] },
            ],
        });
        layout.Init();
    }

    private static TabButton CreateButton(string fruit) => new(Skin.Get(Skin.Tab.Chosen), Skin.Get(Skin.Tab.Other))
    {
        Size = new(290, 80),
        Children = [new Label(TextStyles.Label, fruit.ToUpperInvariant())],
    };

    private sealed class FruitPanel : TabContent
    {
        public FruitPanel(string fruit, int picked) => Children =
        [
            new Image(Symbols.Face(fruit)) { Size = new(280), Y = 60 },
            new SkinBar(new(640, 52)) { Y = -160, ProgressText = new Label(TextStyles.Label.At(30)), MaxValue = 10, CurrentValue = picked },
        ];
    }
}
