namespace Gallery.Basics;

public sealed class FlowsPage() : Sheet("Two clocks", "The same flow on both. Game time stands still while anything holds a pause.")
{
    private static readonly TextStyle Caption = new(Fonts.Bold, 48, SKColors.White);

    public override void Pose(Film film) => film.TakeStrip(4, every: 0.45f);

    protected override void Build()
    {
        Run(Shuttle("Real time", y: 90, Gold, RealSeconds(1.5f)));
        Run(Shuttle("Game time", y: -230, Sky, GameSeconds(1.5f)));
        Run(PauseNowAndThen());
    }

    private async Flow Shuttle(string name, float y, SKColor colour, Duration time)
    {
        var ball = new Box(colour, corner: 60) { Size = new(120), X = -540 };
        Add(new Box(new(60, 36, 104), corner: 70) { Size = new(1220, 140), Y = y, Children = [ball, new Label(Caption, name) { Y = 115 }] });
        while (true)
            await ball.MoveTo(-ball.Position, time);
    }

    private async Flow PauseNowAndThen()
    {
        while (true)
        {
            await RealSeconds(0.6f);
            Stage.GameTime.Speed = 1 - Stage.GameTime.Speed;
        }
    }
}
