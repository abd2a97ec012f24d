using Protocol.Models;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

/// <summary>The reels in their wooden frame, with the meter on its upper beam.</summary>
public sealed class Orchardine_SlotMachineController : Group1Board
{
    private static readonly Group1Layout Layout = new(Columns: 5, Rows: 3, Cell: new(220), () => new Orchardine_SlotSymbol());

    private readonly FadingImage ground = new(Cabinet.Ground(Daytime.Day), Cabinet.Ground(Daytime.Dusk));

    /// <param name="freeSpinBoard">The scene places it.</param>
    public Orchardine_SlotMachineController(IFreeSpinCounter freeSpinBoard)
        : base(Layout, new Orchardine_PoolSettings(), new Orchardine_WinController(freeSpinBoard))
    {
        Children =
        [
            ground,
            new Image(Cabinet.Frame)
            {
                Order = BoardOrder.Frame,
                Children = [new Image(Cabinet.BoughLeft) { Position = new(-536, 308) }, new Image(Cabinet.BoughRight) { Position = new(536, 308) }],
            },
        ];
    }

    public void TurnTo(Daytime time) => ground.ShowSecond(time == Daytime.Dusk);

    protected override Group1Symbol CreateSymbol(SymbolModel symbol, Group1Model model) => new Orchardine_Symbol(symbol, model);
}
