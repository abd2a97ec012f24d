using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_GameModeLoadingUI() : GameModeLoadingUI(
    "Coins fill the pool, and the wheel multiplies it",
    new OrchardineBackdrop(),
    new Image(Loading.Cast) { Y = -110 },
    new Performer(Scenery.Hedgehog) { Y = -116, Scale = 0.94f },
    new Image(Loading.Logo) { Y = 320 });
