using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

public sealed class Neonvista_PayTable(NeonvistaModel model) : Group1PayTable(PayTable.Look, model, Symbols.Face,
    new("Dice avenue", "Then two fair dice are thrown, and the pool is paid times their sum.", Bonus.Icon), coin: "die");

public sealed class Neonvista_GameModeLoadingUI() : GameModeLoadingUI(
    "Light up DICE AVENUE, and two dice multiply the pool",
    new NeonvistaBackdrop(Street.Avenue),
    new Image(Loading.Cast) { Y = -110 },
    new Image(Loading.Logo) { Y = 300, With = [new Buzzing()] });
