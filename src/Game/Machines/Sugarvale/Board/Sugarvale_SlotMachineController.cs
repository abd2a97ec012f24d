using Protocol.Models;
using Slot.Kit;
using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.SO.Settings;

namespace Slot.Machines.Sugarvale;

/// <summary>The sweets in their five jars. Those in a closed jar rest.</summary>
public sealed class Sugarvale_SlotMachineController : SM_Controller
{
    public const int Jars = 5;

    private const int Rows = 5;
    private const float SymbolsPerSecond = 14, JarGap = 218;

    /// <summary>When the flight of the cherries ends.</summary>
    private const float MeterDelay = 0.9f;

    private static readonly Vector2 Cell = new(190, 132);

    public Sugarvale_SlotMachineController(Sugarvale_WinController wins) : base(Settings(), new Sugarvale_PoolSettings(), wins)
    {
        Wins = wins;
        Size = new((Jars - 1) * JarGap + Cell.X, Rows * Cell.Y);
        TablesTransform = [.. Enumerable.Range(0, Jars).Select(jar => new TableTransform(Cell * new Vector2(1, Rows), new(XOf(jar), 0)))];
    }

    public Sugarvale_WinController Wins { get; }

    /// <summary>Counted from the left.</summary>
    public int OpenJars { get; set; } = Jars;

    /// <summary>From the board's middle.</summary>
    public static float XOf(int jar) => (jar - (Jars - 1) / 2f) * JarGap;

    /// <summary>Before its Init.</summary>
    public void SetModel(SugarvaleModel model)
    {
        this.CheckShape(model);
        this.SetSymbols(model, symbol => new Sugarvale_Symbol(symbol, model));
        SetStrips(model.Strips[MachineModel.PaidStrips], model.Strips[model.Tiers[^1].FreeStrips]);
    }

    protected override bool Turns(Reel reel) => reel.Column < OpenJars && base.Turns(reel);

    private static SM_SlotMachineSettings Settings() => new()
    {
        SlotRow = Rows,
        SlotColumn = Jars,
        Symbols = new SM_Symbols(),
        SlotGroupTemplate = () => new SM_SlotGroup(),
        SlotGroupSettings = new SM_SlotGroupSettings { SlotSymbolTemplate = () => new Sugarvale_SlotSymbol(), SpinSpeed = SymbolsPerSecond * Cell.Y },
        BonusGameSymbolShowTime = MeterDelay,
    };
}
