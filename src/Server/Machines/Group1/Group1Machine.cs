using Protocol.Models;

namespace Server.Machines.Group1;

/// <summary>Lines, free spins that hold their wilds, and a meter. What the full meter's bonus game is, each machine says for itself.</summary>
public abstract partial class Group1Machine : Machine
{
    private readonly Group1Model model;
    private readonly Reels reels;
    private readonly int[][] paidStrips, freeStrips;

    protected Group1Machine(Group1Model model) : base(model)
    {
        this.model = model;
        reels = new(model);
        paidStrips = model.Strips[MachineModel.PaidStrips];
        freeStrips = model.Strips[model.FreeSpins.Strips];
        Fresh = new Group1State { Board = QuietBoard(), LastWin = 0, Meter = default };
    }

    public override MachineState Fresh { get; }

    public sealed override Outcome Step(MachineState state, Call call, IChance draw) => call.Move switch
    {
        Move.Spin => PaidSpin((Group1State)state, call.Bet, draw),
        Move.FreeSpin => FreeSpin((Group1State)state, draw),
        _ => PlayBonus((Group1State)state, draw),
    };

    protected abstract Outcome PlayBonus(Group1State state, IChance draw);

    /// <summary>The state after the bonus game has paid the pool.</summary>
    protected Group1State WithMeterEmptied(Group1State state) =>
        state with { Meter = new(Math.Max(0, state.Meter.Progress - model.Meter.Size), Pool: state.Meter.Seed, Seed: 0, IsFull: false) };

    /// <summary>Draws the reels, then the value of each coin, then the spins of each free-spin symbol, both by position.</summary>
    private Spun PaidSpin(Group1State before, long bet, IChance draw)
    {
        int[] board = reels.Spin(paidStrips, draw);
        var wins = reels.Wins(board);
        long win = reels.Coins(wins, bet);
        var coins = DrawPrizes(board, [model.Meter.Symbol], needed: 1, model.Meter.Coin, model.Coins(1, bet), draw);
        var spins = DrawPrizes(board, model.FreeSpins.Symbols, model.FreeSpins.Needed, model.FreeSpins.SpinsEach, worth: 1, draw);

        var run = spins.Length > 0 ? BeginRun(board, spins) : null;
        var after = new Group1State { Bet = bet, Board = board, LastWin = win, Meter = Collect(before.Meter, coins), Run = run };
        return new(this, after, PartFigures.Lines, Celebrated: win, wins, coins, spins);
    }

    private Spun FreeSpin(Group1State before, IChance draw)
    {
        var run = before.Run!;
        int[] board = reels.Spin(freeStrips, draw);
        foreach (int position in run.Held)
            board[position] = model.FreeSpins.Sticky;
        var wins = reels.Wins(board);
        long win = reels.Coins(wins, before.Bet);

        run = run with { Left = run.Left - 1, Won = run.Won + win };
        var after = before with { Board = board, LastWin = win, Run = run };
        return new(this, after, PartFigures.FreeSpins, Celebrated: run.Left == 0 ? run.Won : 0, wins, Coins: [], Spins: []);
    }

    /// <summary>A prize for each of the symbols on the board, if there are as many as needed.</summary>
    private static Prize[] DrawPrizes(ReadOnlySpan<int> board, ReadOnlySpan<int> symbols, int needed, Odds odds, long worth, IChance draw)
    {
        int count = 0;
        foreach (int symbol in symbols)
            count += board.Count(symbol);
        if (count < needed)
            return [];

        var prizes = new Prize[count];
        for (int position = 0, found = 0; found < count; position++)
            if (symbols.Contains(board[position]))
                prizes[found++] = new(position, draw.Pick(odds) * worth);
        return prizes;
    }

    private Meter Collect(Meter meter, Prize[] coins)
    {
        long value = Sum(coins);
        int progress = meter.Progress + coins.Length;
        return new(progress, meter.Pool + value, meter.Seed + value * model.Meter.SeedPercent / 100, IsFull: progress >= model.Meter.Size);
    }

    private FreeRun BeginRun(int[] board, Prize[] spins)
    {
        int total = (int)Sum(spins);
        return new(total, total, Won: 0, [.. spins.Select(prize => prize.Position).Where(position => board[position] == model.FreeSpins.Sticky)]);
    }

    /// <summary>What a newcomer sees: a board that could have been spun, and that does not look like an unpaid win.</summary>
    private int[] QuietBoard()
    {
        const int Tries = 100;
        var draw = new SeededChance(1);
        return Enumerable.Range(0, Tries).Select(_ => reels.Spin(paidStrips, draw))
            .MinBy(board => reels.Wins(board).Length + board.Count(model.FreeSpins.Symbols.Contains))!;
    }

    private static long Sum(Prize[] prizes)
    {
        long sum = 0;
        foreach (var prize in prizes)
            sum += prize.Value;
        return sum;
    }

    private sealed record Spun(Group1Machine Machine, Group1State After, string Part, long Celebrated, LineWin[] Wins, Prize[] Coins, Prize[] Spins)
        : Outcome(After, Part, After.LastWin, Celebrated)
    {
        public override object Describe() => Machine.Describe(this);
    }
}
