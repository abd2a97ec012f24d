using Protocol.Models;
using Slot.Kit;
using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.SO.Settings;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

/// <summary>The reels in their wooden frame, with the meter on its upper beam.</summary>
public sealed class Orchardine_SlotMachineController : Group1Board
{
    private const int Columns = 5, Rows = 3;
    private const float CellSide = 220, SymbolsPerSecond = 14;

    private readonly Image dusk;
    private Flow? sunset;

    /// <param name="freeSpinBoard">The scene places it.</param>
    public Orchardine_SlotMachineController(IFreeSpinCounter freeSpinBoard)
        : base(Settings(), new Orchardine_PoolSettings(), new Orchardine_WinController(freeSpinBoard))
    {
        Size = CellSide * new Vector2(Columns, Rows);
        Children =
        [
            new Image(Cabinet.Ground(Daytime.Day)),
            dusk = new Image(Cabinet.Ground(Daytime.Dusk)) { Opacity = 0 },
            new Image(Cabinet.Frame)
            {
                Order = BoardOrder.Frame,
                Children = [new Image(Cabinet.BoughLeft) { Position = new(-536, 308) }, new Image(Cabinet.BoughRight) { Position = new(536, 308) }],
            },
        ];
    }

    /// <summary>Fades the ground of the reels to another time of day.</summary>
    public void TurnTo(Daytime time) =>
        Restart(ref sunset, () => dusk.FadeTo(time == Daytime.Dusk ? 1 : 0, RealSeconds(OrchardineBackdrop.SunsetSeconds), Ease.InOutSine));

    protected override Group1Symbol CreateSymbol(SymbolModel symbol, Group1Model model) => new Orchardine_Symbol(symbol, model);

    private static SM_SlotMachineSettings Settings() => new()
    {
        SlotRow = Rows,
        SlotColumn = Columns,
        Symbols = new SM_Symbols(),
        SlotGroupTemplate = () => new SM_SlotGroup(),
        SlotGroupSettings = new SM_SlotGroupSettings
        {
            SlotSymbolTemplate = () => new Orchardine_SlotSymbol(),
            SpinSpeed = SymbolsPerSecond * CellSide,
        },
        LineWinSetting = new SM_LineWinSetting { RandomRadius = 0.16f },
        BonusGameSymbolShowTime = 1.6f, // the meter moves when the coins reach it
    };
}
