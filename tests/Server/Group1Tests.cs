using Protocol.Models;
using Server.Machines;

namespace Server.Tests;

public class Group1Tests
{
    private static readonly Casino Casino = new();

    [Theory]
    [InlineData("the wheel must be 1, 2, 3")]
    [InlineData("9 vases")]
    [InlineData("the pots must be from 1 to 10")]
    public void InvalidModel_ReportsError(string message)
    {
        MachineModel faulty = message switch
        {
            "9 vases" => ModelOf<AstroluneModel>("slot-1-3") with { Vases = [1, 1, 1, 1, 2, 2, 3, 3] },
            "the pots must be from 1 to 10" => ModelOf<OlymvarModel>("slot-1-2") with { Pots = [1, 11] },
            _ => ModelOf<OrchardineModel>("slot-1-1") with { Wheel = [1, 2, 4] },
        };
        Assert.Contains(message, Assert.Single(faulty.FindErrors()));
    }

    private static T ModelOf<T>(string game) where T : MachineModel => (T)Casino.Find(game)!.Model;
}
