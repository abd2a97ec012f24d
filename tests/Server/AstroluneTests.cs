using Protocol.Models;
using Server.Machines;

namespace Server.Tests;

public class AstroluneTests
{
    [Fact]
    public void StatedReturnAndOdds_MatchExactCalculation()
    {
        var model = (AstroluneModel)new Casino().Find("slot-1-3")!.Model;
        new Group1Formula(model).AssertFigures(model.Vases.Average());
    }
}
