using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Olymvar.OlymvarArt;

namespace Slot.Machines.Olymvar;

public sealed class Olymvar_PayTable(OlymvarModel model) : Group1PayTable(PayTable.Look, model, Symbols.Face,
    new("Pick the pot",
        $"Then pick {OlymvarModel.Picks} pots, each holding {model.Pots.Min()} to {model.Pots.Max()}, all equally likely. "
        + "You win the pool × (their sum + 1).", Bonus.Icon),
    coin: "drachma");

public sealed class Olymvar_GameModeLoadingUI() : GameModeLoadingUI(
    "Drachmas fill the pool, and three pots multiply it",
    new OlymvarBackdrop(),
    new Image(Loading.Cast) { Y = -60 },
    new Image(Loading.Logo) { Y = 360, Scale = 0.82f });
