using static Protocol.SlotGroup8.FeatureConstants;
using static Protocol.SlotGroup8.SlotConstants;

namespace Protocol.Models;

/// <summary>A machine with lines. Ice cubes fill a glass under each reel, and every tenth spin turns the reels with full glasses wild.</summary>
public sealed record GlacemintModel : MachineModel
{
    /// <summary>The key in <see cref="Figures.Parts"/> for what the wild reels add to the lines in every tenth spin.</summary>
    public const string LastTurnPart = "lastTurn";

    /// <summary>How many spins a cycle has before the glasses are emptied, and how many ice cubes fill a glass.</summary>
    public const int Turns = 10, CubesInGlass = 2;

    /// <summary>The numbers of free spins from which a player can choose.</summary>
    public static readonly int[] RunSizes = [FEATURE_TYPE_FREE_SPIN_5, FEATURE_TYPE_FREE_SPIN_15, FEATURE_TYPE_FREE_SPIN_50];

    /// <summary>How many bells have to land to win free spins.</summary>
    public required int Needed { get; init; }

    /// <summary>The runs of free spins from which the player chooses one. All have the same expected win.</summary>
    public required GlacemintRun[] Runs { get; init; }

    public GlacemintRun RunOf(int spins) => Runs.First(run => run.Spins == spins);

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (!Runs.Select(run => run.Spins).SequenceEqual(RunSizes))
            yield return $"there must be runs of {string.Join(", ", RunSizes)} free spins";
        if (Runs.Any(run => run.WildReels < 1 || run.WildReels >= Reels))
            yield return $"a run needs 1 to {Reels - 1} wild reels, since the first reel is never wild";
        if (Runs.Any(run => !Strips.ContainsKey(run.Strips)))
            yield return "the strips of a run are missing";
        foreach (var (mode, strips) in Strips)
        {
            if (strips.SelectMany(strip => strip).Contains(WILD_SYMBOL_ID))
                yield return $"strips '{mode}': must not contain the wild";
            if (strips.Any(CutsTallSymbol))
                yield return $"strips '{mode}': a tall symbol needs two cells, and another symbol before the next";
            if (strips.Sum(strip => MaxShown(SCATTER_SYMBOL_ID, strip, Rows)) > Needed)
                yield return $"strips '{mode}': more than {Needed} bells can land";
            if (mode != PaidStrips && strips.SelectMany(strip => strip).Any(id => id is DICE_SYMBOL_ID or SCATTER_SYMBOL_ID))
                yield return $"strips '{mode}': only paid spins can have cubes and bells";
        }
    }

    private static bool CutsTallSymbol(int[] strip)
    {
        int start = Array.FindIndex(strip, id => id != EXTEND_SYMBOL_ID);
        string round = string.Concat(strip[start..].Concat(strip[..start]).Select(id => id == EXTEND_SYMBOL_ID ? 'T' : ' '));
        return round.Split(' ', StringSplitOptions.RemoveEmptyEntries).Any(run => run.Length != 2);
    }
}

/// <param name="WildReels">How many reels, chosen at random in each spin, are wild. The first reel never is.</param>
public sealed record GlacemintRun(int Spins, int WildReels, string Strips);
