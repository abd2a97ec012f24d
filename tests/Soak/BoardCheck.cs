using Protocol.Models;
using Slot.Kit;
using Slot.Reels;

namespace Soak;

/// <summary>Compares one board of a machine with the server's responses: the symbols at rest, and the cells that are highlighted or held.</summary>
internal sealed class BoardCheck(Board board, MachineModel model, Action<string> report)
{
    private const int Turning = -1;

    private readonly int[] symbols = new int[board.SlotSettings.SlotRow * board.SlotSettings.SlotColumn];
    private readonly HashSet<int> changed = [], highlighted = [];
    private HashSet<(WinEffect Effect, ReelCell Cell)> effects = [];

    /// <summary>The response that the reels have landed on. Null before their first comparison.</summary>
    private MachineResponse? shown;

    /// <summary>The symbols in that response, row by row. Null if it has no board of this size.</summary>
    private int[][]? landed;

    public bool IsAtRest => board.AreReelsAtRest;

    private int Columns => board.SlotSettings.SlotColumn;

    private bool HasReelPerCell => board.SlotSettings.TableType == TableType.Table;

    /// <summary>Called in every frame, and with <paramref name="isNew"/> when a response has arrived.</summary>
    /// <param name="responses">The machine's responses since it was opened, the latest last.</param>
    public void Compare(IReadOnlyList<MachineResponse> responses, bool isNew)
    {
        if (isNew)
            highlighted.Clear();
        CompareSymbols(responses);
        CompareEffects(responses[^1]);
        if (HasReelPerCell && !IsAtRest && shown != null && shown != responses[^1] && responses[^1].Held.Count > 0)
            CompareHeld(shown);
    }

    /// <summary>Called when the player can spin again.</summary>
    /// <param name="showsWins">Whether the spin was slow enough for each winning cell to be highlighted.</param>
    public void CompareAtRest(MachineResponse latest, bool showsWins)
    {
        bool IsMissed(int position) => !highlighted.Contains(position) && !IsSpecial(SymbolIn(landed, position));
        if (showsWins && shown == latest && landed != null && latest.Winners.Where(IsMissed).ToList() is [_, ..] missed)
            report($"winning cells were not highlighted: {List(missed)}");
        var covered = PositionsUnderEffects();
        var empty = board.SlotSettings.Positions.Where(position => board.GetSlotSymbolByPosition(position) is { IsFaceShown: false } or { IsEmpty: true });
        if (empty.Except(covered).ToList() is [_, ..] holes)
            report($"cells are empty at rest: {List(holes)}");
    }

    private static string List(IEnumerable<int> positions) => string.Join(", ", positions);

    private int SymbolAt(int position) =>
        board.ReelAt(position).SpinState == SpinState.Idle ? board.GetSlotSymbolByPosition(position).Symbol.Id : Turning;

    private void CompareSymbols(IReadOnlyList<MachineResponse> responses)
    {
        foreach (int position in board.SlotSettings.Positions)
            if (SymbolAt(position) is var symbol && symbol != symbols[position])
            {
                symbols[position] = symbol;
                changed.Add(position);
            }
        if (changed.Count == 0 || !IsAtRest)
            return;

        var compared = HasReelPerCell ? board.SlotSettings.Positions : changed;
        List<int> DifferencesTo(int[][] rows) => [.. compared.Where(position => !IsShown(SymbolIn(rows, position), position))];

        var results = (shown == null ? responses : responses.TakeLast(1)).SelectMany(response => response.Boards)
            .Where(rows => rows.Length == board.SlotSettings.SlotRow && rows[0].Length == Columns).ToList();
        shown = responses[^1];
        landed = results.MinBy(rows => DifferencesTo(rows).Count);
        if (landed != null && DifferencesTo(landed) is [_, ..] cells)
            report($"other symbols than in the response: {string.Join(", ", cells.Select(cell => $"{symbols[cell]} at {cell}"))}");
        changed.Clear();
        effects.RemoveWhere(it => it.Effect is not Flyer); // so that those that stay are compared with the new result
    }

    private int SymbolIn(int[][] rows, int position) => rows[position / Columns][position % Columns];

    /// <summary>Whether the cell shows the symbol. A symbol without a picture stands for any other.</summary>
    private bool IsShown(int symbol, int position) =>
        symbol == symbols[position] || board.SlotSettings.Symbols.SymbolsDict.GetValueOrDefault(symbol) is { IconSprite: null };

    /// <summary>Called while the reels turn in a hold-and-spin game. The cells that the response before holds must rest, or be covered.</summary>
    private void CompareHeld(MachineResponse before)
    {
        var covered = effects.Where(it => it.Effect.Find<ReelCell>() == null).SelectMany(it => PositionsUnder(it.Effect)).ToHashSet();
        var held = before.Held.Where(cells => cells.Length > 0 && cells.All(board.SlotSettings.Has)).ToList();
        if (held.Count > 0 && !held.Exists(cells => cells.All(position => SymbolAt(position) != Turning || covered.Contains(position))))
            report($"held cells turn: {string.Join(" or ", held.Select(List))}");
    }

    private void CompareEffects(MachineResponse latest)
    {
        var live = Stage.Current.FindAll<WinEffect>().Where(effect => effect.IsLive && effect.Slot == board && effect.SlotSymbol.Exists)
            .Select(effect => (effect, effect.SlotSymbol)).ToHashSet();
        foreach (var (effect, cell) in live.Except(effects))
        {
            var positions = PositionsUnder(effect);
            highlighted.UnionWith(positions);
            if (positions.Length == 0)
                report($"{effect.GetType().Name} starts beside every cell");
            else if (positions.Length <= cell.Symbol.Height && cell.Reel.SpinState == SpinState.Idle && !positions.Any(position => IsNamed(position, latest)))
                report($"{effect.GetType().Name} on {cell.Symbol.Name} at {List(positions)}, which the response does not mention");
        }
        effects = live;
    }

    private bool IsNamed(int position, MachineResponse latest) =>
        latest.Named.Contains(position) || shown?.Named.Contains(position) == true || IsSpecial(symbols[position]);

    /// <summary>Whether this is a wild or starts a feature. Such a symbol has animations of its own, and celebrates also without a win.</summary>
    private bool IsSpecial(int symbol) => model.Symbols.FirstOrDefault(it => it.Id == symbol) is null or { Wild: true } or { Pays: [] };

    private HashSet<int> PositionsUnderEffects() => [.. effects.SelectMany(it => PositionsUnder(it.Effect))];

    /// <summary>Returns the cells that an effect is on: one, those of a tall symbol, or a whole reel. Returns none if it is beside all of them.</summary>
    private int[] PositionsUnder(WinEffect effect)
    {
        var cell = effect.SlotSymbol;
        var middle = effect is Flyer ? cell.RestingPlace + cell.FaceOffset : effect.PointOnStage(new(0.5f));
        bool IsWithin(Vector2 size, Vector2 place) => Vector2.LessThanAll(Vector2.Abs(place - middle), 0.45f * size);

        int[] positions = [.. board.SlotSettings.Positions.Where(position => IsWithin(cell.FaceSize, board.GetSlotSymbolStaticPosition(position)))];
        return positions.Length != 1 && board.SlotGroups.FirstOrDefault(reel => IsWithin(cell.Size, reel.PointOnStage(new(0.5f)))) is { } covered
            ? [.. board.SlotSettings.Positions.Where(position => board.ReelAt(position) == covered)]
            : positions;
    }
}
