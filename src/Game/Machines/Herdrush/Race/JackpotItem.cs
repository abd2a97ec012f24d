using static Slot.Machines.Herdrush.HerdrushArt;

namespace Slot.Machines.Herdrush;

/// <summary>A horseshoe that floats over a lane until a runner's nose touches it.</summary>
public sealed class JackpotItem : Node
{
    private const float Height = 110, SnatchSeconds = 0.45f;

    public JackpotItem(RaceItem item, RacePositionConfig lane)
    {
        Tier = item.Tier;
        Position = new(item.Distance, lane.Y + Height * lane.Scale);
        Order = RacePositionConfig.Lanes[^1].SortingOrder + 1;
        Add(new Node { Children = [HerdrushEffects.Halo(size: 380), new Image(Race.Item(Tier))], With = [new Bobbing()] });
    }

    public string Tier { get; }

    /// <summary>Null while it lies on the track.</summary>
    public Buffalo? TakenBy { get; private set; }

    /// <summary>Is over when the first of them has touched it.</summary>
    public async Flow<Buffalo> Touch(Buffalo[] runners)
    {
        await Until(() => IsReachedBy(runners));
        TakenBy = runners.MaxBy(runner => runner.X)!;
        TakenBy.HitJackpot();
        UiSound.Play(HerdrushSoundDefine.AudioClip.ITEM);
        Run(FlyOff());
        return TakenBy;
    }

    private bool IsReachedBy(Buffalo[] runners)
    {
        foreach (var runner in runners)
            if (runner.X >= X)
                return true;
        return false;
    }

    /// <summary>In real time, since a jackpot's popup stops the race.</summary>
    private async Flow FlyOff()
    {
        var time = RealSeconds(SnatchSeconds);
        await Flow.All(MoveTo(Position + new Vector2(160, 260), time), ScaleTo(1.8f, time), FadeTo(0, time, Ease.InQuad));
        Active = false;
    }
}
