/*
 * Plays whole machines and compares what they do with what their models state. Find turns a label
 * into a shipped machine from the shared Casino or into a new MadeUpMachine, and the theories run
 * over lists of such labels. Long simulations check returns and odds within a tolerance taken from
 * the measured standard error, while step-by-step runs check free spins and saved states by
 * feeding each outcome's state into the next step. The remaining tests cover the loading of
 * models, an exact calculation and the standard error itself.
 */
using Art;
using Protocol.Models;
using Server.Machines;
using Server.Machines.Group1;
using Server.Simulation;

namespace Server.Tests;

public class MachineTests
{
    private static readonly Casino Casino = new();

    public static TheoryData<string> Labels => LabelsWithPlayStyles(atLeast: 1);

    public static TheoryData<string> LabelsWithFreeSpins =>
    [
        .. Shipped.Machines.Where(row => Casino.Find(row.id)?.Model.Figures.Parts.ContainsKey(PartFigures.FreeSpins) == true)
            .Select(row => row.bundleLabel),
    ];

    /// <summary>
    /// A row of the catalogue for which the casino has no machine is left out, because comparing
    /// null with atLeast is false. MadeUpMachine is added whatever atLeast is, so its number of
    /// play styles must satisfy each caller.
    /// </summary>
    public static TheoryData<string> LabelsWithPlayStyles(int atLeast) =>
        [.. Shipped.Machines.Where(row => Casino.Find(row.id)?.Plays.Length >= atLeast).Select(row => row.bundleLabel), nameof(MadeUpMachine)];

    [Fact]
    public void Casino_HasOnlyMachinesOfCatalogue_AndNamesDamagedModel()
    {
        var row = Shipped.Machines[0];
        Assert.IsType<Orchardine>(Assert.Single(new Casino([row], ContentFolder.Find()).Machines));

        // The folder holds one model that is cut off after its first brace. The message must
        // contain the full path, so that the damaged file can be found among many.
        string folder = Directory.CreateTempSubdirectory("zorvik-content-").FullName;
        string path = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, row.bundleLabel)).FullName, "model.json");
        File.WriteAllText(path, "{");
        Assert.Contains(path, Assert.Throws<InvalidDataException>(() => new Casino([row], folder)).Message);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void OrchardineReturnAndOdds_MatchExactCalculation()
    {
        var model = (OrchardineModel)Casino.Find(TestClient.Game)!.Model;
        new Group1Formula(model).AssertFigures(model.Wheel.Average());
    }

    [Theory, MemberData(nameof(Labels))]
    public void SimulatedPlay_MatchesStatedReturnAndOdds(string label)
    {
        var machine = Find(label);
        var promised = machine.Model.Figures;
        var measured = Simulator.Measure(machine, machine.Plays[0], label == nameof(MadeUpMachine) ? 2_000_000 : 20_000_000, seed: 7);
        var played = measured.Tally;

        // What a machine saves up over many spins is paid at regular intervals. So its wins vary less than those of independent spins.
        bool savesUp = machine.Plays.Any(style => style.RaisesWhen != null);
        // Compares the measured standard error with that of independent rounds, the standard
        // deviation divided by the root of their number. The tolerances below are built from
        // standard errors of the same measurement, so a ratio far from 1 would make them too
        // narrow or too wide.
        Assert.InRange(measured.StandardError / (played.StandardDeviation / Math.Sqrt(played.Rounds)), savesUp ? 0.7 : 0.8, 1.25);
        AssertMatches(measured, "the return", promised.Return, tally => tally.Return, rounding: 0);
        AssertMatches(measured, "the hit rate", promised.HitRate, tally => tally.HitRate, rounding: 0.0005);
        AssertMatches(measured, "the rate of bets returned", promised.BetReturnedRate, tally => tally.BetReturnedRate, rounding: 0.0005);
        // Both directions matter: a promised part that never occurs fails, and so does a played
        // part that the model does not state.
        Assert.Equal(promised.Parts.Keys.Order(), played.Parts.Keys.Order());
        foreach (var (part, figures) in promised.Parts)
        {
            AssertMatches(measured, $"the return of {part}", figures.Return, tally => tally.ReturnOf(part), rounding: 0.00005);
            // The allowance grows with the rate, at 0.2 % of it. For example, a stated 83.3 for an
            // exact 83.33 shifts the rate by only 0.04 %.
            AssertMatches(measured, $"the rate of {part}", 1 / figures.OneIn, tally => tally.RateOf(part), rounding: 0.002 / figures.OneIn);
        }
    }

    [Theory, MemberData(nameof(LabelsWithPlayStyles), 2)]
    public void EveryPlayStyle_HasSameReturn(string label)
    {
        var machine = Find(label);
        foreach (var style in machine.Plays.Skip(1))
        {
            // If every spin buys a feature, a round takes many steps, and its win varies far less.
            var first = style.NextCall(machine, machine.InitialState);
            // The first call from the initial state shows whether the style buys: its stake is
            // then higher than its bet.
            bool buys = machine.StakeOf(first) > first.Bet;
            var measured = Simulator.Measure(machine, style, buys ? 200_000 : 2_000_000, seed: 7);
            Assert.Equal(machine.Model.Figures.Return, measured.Tally.Return, tolerance: 4 * measured.StandardError + 0.001);
        }
    }

    [Theory, MemberData(nameof(LabelsWithFreeSpins))]
    public void FreeSpins_AreCelebratedOnceWithTheirTotal(string label)
    {
        var machine = Find(label);
        var state = machine.InitialState;
        var draw = new SeededChance(3);
        int runs = 0, celebrations = 0;
        long won = 0;
        for (int step = 0; step < 20_000; step++)
        {
            var outcome = machine.Step(state, machine.Plays[0].NextCall(machine, state), draw);
            state = outcome.State;
            runs += outcome.Parts.Count(part => part is { Part: PartFigures.FreeSpins, Kind: PartKind.FeatureStart });
            if (!outcome.Parts.Any(part => part is { Part: PartFigures.FreeSpins, Kind: PartKind.FeatureStep }))
                continue;

            // Adds up the wins of all parts in each step that plays a free spin, since the
            // celebrated total has to include them all. The sum starts again after each
            // celebration.
            won += outcome.Parts.Sum(part => part.Win);
            if (outcome.Celebrated == 0)
                continue;
            Assert.Equal(won, outcome.Celebrated);
            won = 0;
            celebrations++;
        }
        // The loop can stop in the middle of a run, so there may be fewer celebrations than runs,
        // but never more.
        Assert.InRange(celebrations, 1, runs);
    }

    [Fact]
    public void StandardError_WeightsBatchesByStake()
    {
        // 99 batches return just their stakes. The final one stakes as much as all others together, and returns nothing or twice its stake.
        double ErrorWith(long won) => new Measurement([.. Enumerable.Repeat(Batch(stake: 1, won: 1), 99), Batch(stake: 99, won)]).StandardError;
        // The total return is 0.5 or 1.5, and the big batch is off by about 49.5 of 198 staked,
        // which gives an error near 0.25. Equal weights for all 100 batches would give only 0.01.
        Assert.All([ErrorWith(0), ErrorWith(198)], error => Assert.InRange(error, 0.2, 0.5));

        static Tally Batch(long stake, long won)
        {
            var batch = new Tally();
            batch.AddRound(stake, won);
            return batch;
        }
    }

    [Theory, MemberData(nameof(Labels))]
    public void SavingStateAfterEveryStep_ChangesNoOutcome(string label)
    {
        var machine = Find(label);
        var unbroken = machine.InitialState;
        var stored = machine.InitialState;
        // Two generators with the same seed stay in step only while both machines draw equally
        // often. A detail lost in saving therefore also shows up later, through different draws.
        SeededChance draws = new(3), sameDraws = new(3);
        for (int step = 0; step < 10_000; step++)
        {
            stored = machine.ReadState(Json.Write(stored));
            Assert.Equal(Json.Write(machine.DescribeEntry(unbroken)), Json.Write(machine.DescribeEntry(stored)));

            // The style changes every seven steps and the bet at every step, so changes also fall
            // into features that are under way.
            var style = machine.Plays[step / 7 % machine.Plays.Length];
            var call = (style with { Bet = step % 2 == 0 ? style.Bet : 100_000 }).NextCall(machine, unbroken);
            var expected = machine.Step(unbroken, call, draws);
            var actual = machine.Step(stored, call, sameDraws);
            Assert.Equal(Json.Write(expected.Describe()), Json.Write(actual.Describe()));
            unbroken = expected.State;
            stored = actual.State;
        }
    }

    /// <summary>
    /// Each case replaces a piece of the valid model's text. If that piece is no longer in the
    /// file, Replace changes nothing, the model loads and Assert.Throws fails, so an outdated case
    /// cannot pass unnoticed. The message is checked to make sure that the intended rule rejected
    /// the model.
    /// </summary>
    [Theory]
    [InlineData("[0,0,0,0,0]", "[1,1,1,1,1]", "listed twice")]
    [InlineData("[0,0,0,0,0]", "[0,0,3,0,0]", "one existing row")]
    [InlineData("[3,9,8,11,", "[99,9,8,11,", "unknown symbol")]
    [InlineData("[7,6,9,10,7,", "[11,6,9,10,7,", "fill the meter")]
    [InlineData("[11, 6, 2, 1]", "[11, 6, 2]", "as many weights")]
    [InlineData("[1, 2, 3, 4,", "[2, 2, 3, 4,", "the wheel must be")]
    public void InvalidModel_ThrowsWithReason(string valid, string faulty, string message)
    {
        string text = File.ReadAllText(Path.Combine(ContentFolder.Find(), "orchardine", "model.json")).Replace(valid, faulty);
        Assert.Contains(message, Assert.Throws<InvalidDataException>(() => new Orchardine(Json.Read<OrchardineModel>(text))).Message);
    }

    private static Machine Find(string label) =>
        label == nameof(MadeUpMachine) ? new MadeUpMachine() : Casino.Find(Shipped.Machines.Single(row => row.bundleLabel == label).id)!;

    /// <summary>Checks that the measured figure is within four standard errors of the promised one, which may be rounded.</summary>
    private static void AssertMatches(Measurement measured, string what, double promised, Func<Tally, double> figure, double rounding)
    {
        double played = figure(measured.Tally);
        double tolerance = 4 * measured.StandardErrorOf(figure) + rounding;
        Assert.True(Math.Abs(played - promised) <= tolerance, $"{what} is {played:G5} +- {tolerance:G2}, but {promised:G5} is promised");
    }
}
