namespace Gallery.Basics;

public sealed class EasesPage() : Sheet("Eases", "Time runs to the right, the way upwards. A movement that names none takes OutQuad.")
{
    private const int Points = 120;

    private static readonly Vector2 Graph = new(150, 84);

    public override void Pose(Film film) => film.Take(after: 1.3f);

    protected override void Build()
    {
        var named = Enum.GetValues<EaseKind>().Where(kind => kind > EaseKind.Linear).Select(kind => Show($"{kind}", Ease.Of(kind)));
        AddCards(8, [.. named, Show("Linear", Ease.Linear), Show("By keys", Ease.Through((0, 0), (0.3f, 1.15f), (0.6f, 0.5f), (1, 1)))]);
    }

    private Box Show(string name, Curve ease)
    {
        var ball = new Box(Gold, corner: 10) { Size = new(20) };
        var curve = new Polyline(new(Sky, 4), [.. Enumerable.Range(0, Points + 1).Select(point => Place((float)point / Points))]);
        Run(RealSeconds(2).Forever().Animate(time => ball.Position = Place(time), Ease.Linear));
        return Card(name, new(214, 204), new Box(Faint.WithAlpha(14)) { Size = Graph }, curve, ball);

        Vector2 Place(float time) => new Vector2(time - 0.5f, ease(time) - 0.5f) * Graph;
    }
}
