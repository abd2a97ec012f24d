using static Slot.Machines.Ghoulmarch.GhoulmarchArt;

namespace Slot.Machines.Ghoulmarch;

/// <summary>A soldier of the army, who flies out of the cannon, sinks on a parachute, and marches on the spot.</summary>
internal sealed class Trooper : Node
{
    private const int ChuteDesigns = 3;
    private const float LineWidth = 1760, Ground = -390, Depth = 150, Sky = 60, SkyDepth = 400, ChuteHeight = 125;
    private const float StartScale = 0.4f, FlyingScale = 1.1f, FullScale = 0.8f;
    private const float FlySeconds = 0.9f, LongerFlight = 0.5f, ChuteSeconds = 1.5f, LatestStart = 0.9f, FoldSeconds = 0.25f;
    private const float HighestArc = 640, Sway = 36;

    private readonly Skeleton figure = new(Popups.Soldier);
    private readonly Image chute;
    private readonly float chance, depth;
    private readonly Vector2 sky, ground;

    /// <param name="rank">The soldier's place in the line, counted from 0 at the left end.</param>
    /// <param name="army">How many soldiers stand in the line.</param>
    public Trooper(int rank, int army)
    {
        chance = rank * 0.381966f % 1; // spread out, so that neighbours start at different times
        float x = LineWidth * ((rank + 0.5f) / army - 0.5f);
        sky = new(x, Sky + SkyDepth * chance);
        depth = rank * 0.618034f % 1;
        ground = new(x, Ground + Depth * depth);
        Order = (int)(Ground + Depth - ground.Y);
        Children = [chute = new Image(Popups.Chute(rank % ChuteDesigns)) { Y = ChuteHeight }, figure];
    }

    public async Flow Jump(Vector2 from)
    {
        await GameSeconds(LatestStart * chance);
        Position = from;
        Scale = StartScale;
        chute.Scale = 0;
        Active = true;
        figure.Loop(ClipNames.Fly);
        float seconds = FlySeconds + LongerFlight * depth;
        await Flow.All(
            GameSeconds(seconds).Animate(progress => Soar(from, progress), Ease.Linear),
            ScaleTo(FlyingScale, GameSeconds(seconds)));

        figure.Loop(ClipNames.Chute);
        Run(ScaleTo(FullScale, GameSeconds(ChuteSeconds)));
        Run(chute.ScaleTo(1, GameSeconds(FoldSeconds), Ease.OutBack));
        await GameSeconds(ChuteSeconds).Animate(Sink, Ease.Linear);
        Run(chute.ScaleTo(0, GameSeconds(FoldSeconds)));
        figure.Loop(ClipNames.March).Time = chance;
    }

    /// <summary>Moves the soldier along his flight, from the cannon up to where the parachute opens.</summary>
    private void Soar(Vector2 from, float progress) =>
        Position = Vector2.Lerp(from, sky, progress) + new Vector2(0, HighestArc * (depth - 0.2f) * MathF.Sin(progress * MathF.PI));

    private void Sink(float progress) =>
        Position = Vector2.Lerp(sky, ground, progress) with { X = ground.X + Sway * MathF.Sin(progress * MathF.Tau + chance * 6) * (1 - progress) };
}
