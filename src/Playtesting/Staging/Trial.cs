using Server.Machines;

namespace Playtesting;

/// <summary>A step that could be played next, for a condition to judge.</summary>
public sealed record Trial(Machine Machine, Call Call, Outcome Outcome)
{
    private object? data;

    /// <summary>What it has won, whether that is paid now or at the end of a feature.</summary>
    public double BetsWon => (double)Outcome.Parts.Sum(part => part.Win) / Call.Bet;

    public WinType Rank => Machine.Rank(Outcome);

    /// <summary>The step wins this prize, or starts this feature.</summary>
    /// <param name="part">A name among the model's figures.</param>
    public bool Begins(string part) => Array.Exists(Outcome.Parts, it => it.Part == part && it.Begins);

    /// <summary>The state that it leaves.</summary>
    public T State<T>() where T : MachineState => (T)Outcome.State;

    /// <summary>The answer's "machineData". Making that is slow, so a rare condition asks the state first.</summary>
    public T Data<T>() => (T)(data ??= Outcome.Describe());
}
