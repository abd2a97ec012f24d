using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.Model;
using SlotMachine.Core.SM.SO.Settings;

namespace Slot.Tests.Reels;

/// <summary>A board of five reels and twelve symbols without pictures. Records when each reel stops, and can throw in a chosen method.</summary>
internal sealed class PlainBoard : SM_Controller
{
    public const int Reels = 5, Kinds = 12;
    public const float SymbolHeight = 100;

    public PlainBoard(int rows = 3, float symbolsPerSecond = 14) : base(Settings(rows, symbolsPerSecond), null, new Display()) =>
        Size = new(Reels * 200, rows * SymbolHeight);

    /// <summary>The name of the method that throws, or null if none does.</summary>
    public string? Failing { get; set; }

    public List<(int Reel, double Time)> StopSounds { get; } = [];

    /// <summary>The ids of the symbols on which the reels stop, by reel and from the top.</summary>
    public int[][] Faces => [.. SlotGroups.Select(reel => reel.ResultSymbols.Select(cell => cell.Symbol.Id).ToArray())];

    public static SM_SymbolResultModel[] Column(params IEnumerable<int> ids) => [.. ids.Select(id => new SM_SymbolResultModel(id))];

    public static SM_SlotResultModel Result(params int[][] columns) => new([.. columns.Select(ids => Column(ids))], new());

    public int[][] RandomFaces(Random random) =>
        [.. Enumerable.Range(0, Reels).Select(_ => random.GetItems([.. Enumerable.Range(0, Kinds)], SlotSettings.SlotRow))];

    protected override float StopDelay(Reel reel)
    {
        ThrowIfFailing(this, nameof(StopDelay));
        return base.StopDelay(reel);
    }

    private static void ThrowIfFailing(Node part, string hook)
    {
        if (part.Find<PlainBoard>()?.Failing == hook)
            throw new InvalidOperationException(hook);
    }

    private static SM_SlotMachineSettings Settings(int rows, float symbolsPerSecond)
    {
        var table = new SM_Symbols();
        for (int id = 0; id < Kinds; id++)
            table.SymbolsDict[id] = new SM_Symbol { Id = id, IsHaveValue = id == Kinds - 1 };
        return new()
        {
            SlotRow = rows,
            SlotColumn = Reels,
            Symbols = table,
            SlotGroupTemplate = () => new RecordingReel(),
            SlotGroupSettings = new() { SlotSymbolTemplate = () => new Cell(), SpinSpeed = symbolsPerSecond * SymbolHeight },
        };
    }

    public sealed class Cell() : SM_SlotSymbol(new Label(TextStyle.Outlined(30)))
    {
        public int Stops { get; private set; }

        public override void SetTextValue(LargeNumber value)
        {
            ThrowIfFailing(this, nameof(SetTextValue));
            base.SetTextValue(value);
        }

        public override void SpinStopped()
        {
            ThrowIfFailing(this, nameof(SpinStopped));
            Stops++;
        }
    }

    private sealed class RecordingReel : SM_SlotGroup
    {
        public override void StopSpinSfx()
        {
            ThrowIfFailing(this, nameof(StopSpinSfx));
            ((PlainBoard)Board).StopSounds.Add((SlotIndex, Stage.GameTime.Now));
        }

        protected override SymbolDef GetRandomSymbol(SymbolTable symbols)
        {
            ThrowIfFailing(this, nameof(GetRandomSymbol));
            return base.GetRandomSymbol(symbols);
        }
    }

    private sealed class Display : SM_WinController
    {
        public override Flow Init(SlotConfig slotConfigModel) => Flow.Done;

        public override void StartSpin() => ThrowIfFailing(this, nameof(StartSpin));

        public override Flow FeatureEntered() => Flow.Done;

        public override Flow FeatureCompleted() => Flow.Done;

        protected override async Flow Present(WinData winDataModel)
        {
            await GameSeconds(1);
            ThrowIfFailing(this, nameof(Present));
        }
    }
}
