using Slot.Kit;
using Slot.Machines.Orchardine;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>The machine's pictures at their places, without any rules: the reels and all that stands round them.</summary>
internal sealed class OrchardineSet : Node
{
    private const int Columns = 5, Rows = 3;
    private const float CellSide = 220, ReelsY = -18;

    public OrchardineSet(Daytime time, string symbols)
    {
        Cells = [.. symbols.Split(' ').Select((name, i) => new Cell(name) { Position = PlaceOf(i) })];
        Children =
        [
            new Image(Cabinet.Sign) { Position = new(-776, -120) },
            new Image(Cabinet.Ground(time)) { Y = ReelsY, Children = [.. Cells] },
            new Image(Cabinet.Frame) { Y = ReelsY },
            new Image(Cabinet.BoughLeft) { Position = new(-536, 290) },
            new Image(Cabinet.BoughRight) { Position = new(536, 290) },
            Meter = new MeterLook { Y = 340 },
        ];
        if (time == Daytime.Dusk)
            Add(new Image(Cabinet.FreeSpinBoard) { Position = new(790, 310), Children = [new SpriteText(Digits.Spins, "12") { Y = -27 }] });
    }

    /// <summary>Row by row.</summary>
    public Cell[] Cells { get; }

    public MeterLook Meter { get; }

    /// <summary>Of the height that a window has to spare, a little more lies above the machine than below it.</summary>
    protected override void OnLateUpdate() => Y = -0.06f * (Stage.Size.Y - 1080);

    private static Vector2 PlaceOf(int cell) => CellSide * new Vector2(cell % Columns - (Columns - 1) / 2f, (Rows - 1) / 2f - cell / Columns);

    internal sealed class Cell : Node
    {
        private readonly Node glory;

        public Cell(string name)
        {
            var rays = new Image(Cabinet.WinRays) { With = [new Turning(Stage.GameTime, -24)] };
            Size = new(CellSide);
            Children =
            [
                glory = new Image(Cabinet.WinGround)
                {
                    Active = false,
                    Children =
                    [
                        new Node { Size = new(204, 208), Clips = true, Children = [rays] },
                        new Image(Cabinet.WinFrame),
                    ],
                },
                Symbol = new Skeleton(Symbols.Puppet(name)),
            ];
            if (name == "bonus")
                Add(new SpriteText(Skin.Digits.White, "2.5K") { FontSize = 52, MaxWidth = 140, Position = Symbols.CoinValuePlace });
        }

        public Skeleton Symbol { get; }

        public void Win(float late)
        {
            glory.Active = true;
            Run(GameSeconds(late).Then(() => Symbol.Loop("Win")));
        }

        public async Flow Bring(int spins)
        {
            var number = new SpriteText(Digits.Spins, $"{spins}") { Position = Symbols.SpinsPlace, Scale = 0 };
            Add(number);
            await Flow.All(Symbol.Play("Win"), number.ScaleTo(1, GameSeconds(0.5f).After(1.5f), Ease.OutBack));
        }
    }
}
