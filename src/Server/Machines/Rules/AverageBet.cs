namespace Server.Machines.Rules;

/// <summary>The steps of a meter and their bets. What the meter wins is played at their average bet, not at a higher one chosen later.</summary>
public readonly record struct AverageBet(int Steps, long SumOfBets)
{
    public AverageBet Collect(int steps, long bet) => new(Steps + steps, checked(SumOfBets + steps * bet));

    /// <summary>Returns the average bet, rounded down to a multiple of the model's unit, as every bet is. 0 if there are no steps.</summary>
    public long Mean(int unit) => Steps == 0 ? 0 : SumOfBets / Steps / unit * unit;

    /// <summary>Splits a full meter into the steps that fill it, and the surplus, which counts for the next meter.</summary>
    /// <param name="lastSteps">How many steps the last spin has added. The surplus is larger only if an update has made the meter smaller.</param>
    public (AverageBet Full, AverageBet Surplus) Split(int size, int lastSteps, long lastBet)
    {
        int surplus = Math.Max(0, Steps - size);
        long bet = surplus <= lastSteps ? lastBet : SumOfBets / Steps;
        return (Collect(-surplus, bet), default(AverageBet).Collect(surplus, bet));
    }
}
