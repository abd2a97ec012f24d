using Protocol.Models;
using Slot.Machines.Orchardine;

namespace Slot.Tests.Machines.Orchardine;

public sealed class BaseGameTests() : Group1BaseGameTests<OrchardineController, OrchardineModel>(OrchardineScope.GameId);
