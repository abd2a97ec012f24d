namespace Server.Machines.Rules;

/// <summary>
/// The steps of a meter, with the bets at which they were collected. What the meter gives is played at their mean, so that progress
/// made at a low bet cannot be cashed at a high one.
/// </summary>
public readonly record struct AverageBet(int Steps, long SumOfBets)
{
    public AverageBet Collect(int steps, long bet) => new(Steps + steps, checked(SumOfBets + steps * bet));

    /// <summary>Rounded down to a multiple of the model's unit, as every bet is. 0 without a step.</summary>
    public long Mean(int unit) => Steps == 0 ? 0 : SumOfBets / Steps / unit * unit;

    /// <summary>Divides a meter that the last spin has filled: the steps beyond its size count for the next.</summary>
    public (AverageBet Full, AverageBet Surplus) Split(int size, long lastBet)
    {
        int surplus = Math.Max(0, Steps - size);
        return (Collect(-surplus, lastBet), default(AverageBet).Collect(surplus, lastBet));
    }
}
