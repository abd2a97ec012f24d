using Protocol.Models;
using Slot.Machines.Orchardine;

namespace Slot.Tests.Machines.Orchardine;

public abstract class OrchardineTest() : Group1Test<OrchardineController, OrchardineModel>(OrchardineScope.GameId)
{
    protected IEnumerable<string> Loops => LoopsOf(typeof(OrchardineSoundDefine.SoundSO));
}
