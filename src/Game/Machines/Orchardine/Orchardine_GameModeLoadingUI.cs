using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_GameModeLoadingUI() : GameModeLoadingUI(
    "60 coins turn the wheel: up to ten times the pool",
    new OrchardineBackdrop(),
    new Image(Loading.Cast) { Y = -110 },
    new Image(Loading.Logo) { Y = 320 });
