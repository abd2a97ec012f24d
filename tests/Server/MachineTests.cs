using Art;
using Protocol.Models;
using Server.Machines;
using Server.Machines.Group1;
using Server.Simulation;

namespace Server.Tests;

public class MachineTests
{
    private static readonly Casino Casino = new();

    public static TheoryData<string> Games => [.. Shipped.Machines.Select(row => row.id).Where(id => Casino.Find(id) is not null)];

    [Fact]
    public void OrchardinesFiguresFollowFromItsModel()
    {
        var model = (OrchardineModel)Casino.Find(Caller.Game)!.Model;
        var exact = new Group1Formula(model).Parts(model.Wheel.Average());

        Assert.Equal(model.Figures.Return, exact.Values.Sum(part => part.Return), tolerance: 0.00005);
        Assert.All(exact, part =>
        {
            Assert.Equal(model.Figures.Parts[part.Key].Return, part.Value.Return, tolerance: 0.00005);
            Assert.Equal(model.Figures.Parts[part.Key].OneIn, part.Value.OneIn, tolerance: 0.05);
        });
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void PlayKeepsTheModelsPromises(string game)
    {
        var machine = Casino.Find(game)!;
        var promised = machine.Model.Figures;
        var (played, error) = Simulator.Measure(machine, 20_000_000, seed: 7);

        Assert.Equal(played.Spread / Math.Sqrt(played.Rounds), error, tolerance: error / 4);
        Assert.Equal(promised.Return, played.Return, tolerance: 4 * error);
        Assert.Equal(promised.HitRate, played.HitRate, tolerance: 0.001);
        Assert.Equal(promised.BetReturnedRate, played.BetReturnedRate, tolerance: 0.001);
        Assert.Equal(promised.Parts.Keys.Order(), played.Parts.Keys.Order());
        Assert.All(played.Parts, part =>
        {
            Assert.Equal(1, part.Value.Return / promised.Parts[part.Key].Return, tolerance: 0.015);
            Assert.Equal(1, part.Value.OneIn / promised.Parts[part.Key].OneIn, tolerance: 0.01);
        });
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void AGameThatIsStoredAfterEveryStepEqualsAnUnbrokenOne(string game)
    {
        var machine = Casino.Find(game)!;
        var unbroken = machine.Fresh;
        var stored = machine.Fresh;
        SeededChance draws = new(3), sameDraws = new(3);
        for (int step = 0; step < 3000; step++)
        {
            stored = machine.ReadState(Json.Write(stored));
            long bet = 10_000 * (1 + step % 2);
            var expected = machine.Step(unbroken, new(unbroken.Due(), bet), draws);
            var actual = machine.Step(stored, new(stored.Due(), bet), sameDraws);
            Assert.Equal(Json.Write(expected.Describe()), Json.Write(actual.Describe()));
            unbroken = expected.State;
            stored = actual.State;
        }
    }

    [Theory]
    [InlineData("[0,0,0,0,0]", "[1,1,1,1,1]", "listed twice")]
    [InlineData("[0,0,0,0,0]", "[0,0,3,0,0]", "leaves the board")]
    [InlineData("[3,9,8,11,", "[12,9,8,11,", "unknown symbol")]
    [InlineData("[7,6,9,10,7,", "[11,6,9,10,7,", "fill the meter")]
    [InlineData("[11, 6, 2, 1]", "[11, 6, 2]", "as many weights")]
    [InlineData("[1, 2, 3, 4,", "[2, 2, 3, 4,", "the wheel must be")]
    public void AFaultyModelIsNotPlayed(string sound, string faulty, string complaint)
    {
        string text = File.ReadAllText(Path.Combine(ContentFolder.Find(), "orchardine", "model.json")).Replace(sound, faulty);
        Assert.Contains(complaint, Assert.Throws<InvalidDataException>(() => new Orchardine(Json.Read<OrchardineModel>(text))).Message);
    }
}
