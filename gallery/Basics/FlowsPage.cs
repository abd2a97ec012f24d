namespace Gallery.Basics;

/// <summary>The same flow on both clocks; game time stands still every other second.</summary>
public sealed class FlowsPage : Page
{
    private static readonly TextStyle Caption = new(Fonts.Bold, 48, SKColors.White);

    public override void Pose(Film film) => film.TakeStrip(6, every: 0.4f);

    protected override void Build()
    {
        Run(Shuttle("Real time", y: 160, new(255, 205, 80), RealSeconds(1.5f)));
        Run(Shuttle("Game time", y: -160, new(90, 190, 255), GameSeconds(1.5f)));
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
