using static Slot.Machines.Olymvar.OlymvarArt;

namespace Slot.Machines.Olymvar;

public sealed class Olymvar_GameModeLoadingUI() : GameModeLoadingUI(
    "Drachmas fill the pool, and three pots multiply it",
    new OlymvarBackdrop(),
    new Image(Loading.Cast) { Y = -60 },
    new Image(Loading.Logo) { Y = 360, Scale = 0.82f });
