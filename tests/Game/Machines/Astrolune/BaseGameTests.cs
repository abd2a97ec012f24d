using Protocol.Models;
using Slot.Machines.Astrolune;

namespace Tests.Machines.Astrolune;

public sealed class BaseGameTests() : Group1BaseGameTests<AstroluneController, AstroluneModel>(AstroluneScope.GameId)
{
    protected override string Counter => Find<Astrolune_FreeSpinBoard>().FindAll<Writing>().Select(count => count.Text).Distinct().Single();
}
