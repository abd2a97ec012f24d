using Slot.Kit;
using Slot.MiniGames;

namespace Gallery.MiniGames;

/// <summary>The roller alone, with two dice. The buttons choose their faces, one after the other.</summary>
public sealed class DiceRollerPage : Page
{
    private DeterministicDiceRoller roller = null!;

    protected override string[] Labels => ["common", RandomDiceManager.Label];

    public override void Pose(Film film)
    {
        film.Take(after: 0.5f, "Thrown for 6 and 1");
        film.Take(after: 6, "At rest");
    }

    protected override void Build()
    {
        Sprite[] faces = [.. Enumerable.Range(1, 6).Select(RandomDicePictures.Face)];
        var edges = new RoundEdges(Radius: 0.1f, new(0xFFE01838));
        Add(new Box(new(16, 104, 64)));
        Add(roller = new(DiceTable.Tray, new DeterministicDice(faces, edges), new DeterministicDice(faces, edges)) { FieldOfView = 32 });
        Add(new Button1to6(roller) { Anchor = new(0.5f, 0), Y = 80 });
        Run(roller.Roll(6, 1));
    }

    private sealed class Button1to6 : RowLayout
    {
        private readonly List<int> wanted = [];
        private readonly Label shown = new(TextStyles.Amount);

        public Button1to6(DeterministicDiceRoller roller) : base(gap: 16) => Children =
        [
            .. Enumerable.Range(1, 6).Select(face => Key($"{face}", 110, () => Want(face, roller.dicesList.Count))),
            Key("THROW", 260, () => Run(roller.Roll([.. wanted]))),
            Key("FREE THROW", 340, () => Run(roller.NormalRoll())),
            shown,
        ];

        private static TextButton Key(string words, float width, Action pressed) => new(Look.Info, words, new(width, 84), new Button(pressed));

        private void Want(int face, int dice)
        {
            if (wanted.Count == dice)
                wanted.Clear();
            wanted.Add(face);
            shown.Text = string.Join(' ', wanted);
        }
    }
}
