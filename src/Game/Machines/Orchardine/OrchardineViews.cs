using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_PayTable(OrchardineModel model) : Group1PayTable(model, Symbols.Face,
    new("Coin wheel", $"Then the wheel pays the pool {model.Wheel.Min()} to {model.Wheel.Max()} times, all equally likely.", Wheel.Icon));

public sealed class Orchardine_FreeSpinBoard() : FreeSpinBoard(Cabinet.FreeSpinBoard, new SpriteText(Digits.Spins) { Y = -27 });
