using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

public sealed class Neonvista_PayTable(NeonvistaModel model) : Group1PayTable(PayTable.Look, model, Symbols.Face,
    new("Dice avenue", "Then a throw pays the pool 2 to 12 times, with the odds of two dice.", Bonus.Icon), coin: "die");

public sealed class Neonvista_GameModeLoadingUI() : GameModeLoadingUI(
    "Light up DICE AVENUE, and two dice multiply the pool",
    new LoadingBar(Loading.Track, Loading.Tube),
    [
        new NeonvistaBackdrop(Street.Avenue),
        new Image(Loading.Cast) { Y = -110 },
        new Image(Loading.Logo) { Y = 300, With = [new Buzzing()] },
    ]);
