using Slot.Kit;

namespace Gallery.Pictures;

/// <summary>The pieces of the four celebrations, one after another.</summary>
public sealed class WinPiecesPage : Page
{
    private const float SecondsEach = 3;

    private static readonly (WinArt Art, string Amount, int CoinsASecond)[] Wins =
        [(WinArt.Big, "1,250,000", 10), (WinArt.Super, "2,480,000", 16), (WinArt.Ultra, "5,360,000", 24), (WinArt.Mega, "12,500,000", 36)];

    protected override string[] Labels => ["common"];

    public override void Pose(Film film)
    {
        foreach (var win in Wins)
            film.Take(after: win.Art == WinArt.Big ? SecondsEach * 0.7f : SecondsEach, win.Art.Name);
    }

    protected override void Build()
    {
        Margins = new(0);
        Run(ShowInTurn());
    }

    private async Flow ShowInTurn()
    {
        for (int i = 0; ; i++)
        {
            var (art, amount, coinsASecond) = Wins[i % Wins.Length];
            var words = new Node { Scale = 0, Children = [new Image(art.Crest) { Y = 320 }, new SpriteText(art.Letters, art.Words) { Y = 60 }] };
            var poster = new Image(art.Ground)
            {
                Margins = new(0),
                Children =
                [
                    new Image(art.Burst) { Y = 40, With = [new Turning(Stage.RealTime, degreesPerSecond: -12)] },
                    new Emitter(Coins(), Stage.RealTime) { Rate = coinsASecond },
                    words,
                    new SpriteText(Skin.Win.Amount, amount) { Y = -220 },
                ],
            };
            Add(poster);
            await Flow.All(words.ScaleTo(1, RealSeconds(0.5f), Ease.OutBack), RealSeconds(SecondsEach));
            poster.Destroy();
        }
    }

    private static ParticleStyle Coins() => new([.. Skin.TurningCoin.Select(Content.Get<Sprite>)])
    {
        FramesPerSecond = (10, 20), Life = 2.5f, Speed = (600, 1000), Gravity = 420, Scale = (0.5f, 1.1f), Rotation = (0, 360),
    };
}
