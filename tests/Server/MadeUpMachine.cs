/*
 * Defines a small machine with its model, state and response data, on which the tests can run
 * features that interact. A spin can offer a choice of free spins or begin a hold-and-spin game;
 * it records this in the state, and Due derives from the state which move must come next. Each
 * move returns a new state, the coins won, and a function that describes the response when it is
 * called. Features pay only at their end, but report the win of each step as a part.
 */
using System.Text.Json;
using Protocol.Models;
using Server.Machines;
using Server.Machines.Rules;

namespace Server.Tests;

public sealed record MadeUpModel : MachineModel
{
    public required HoldAndSpinRule Held { get; init; }

    public override IEnumerable<string> FindErrors() => base.FindErrors().Concat(Held.FindErrors(Symbols));
}

public sealed record MadeUpState : MachineState
{
    public long Pool { get; init; }
    public bool OffersRun { get; init; }
    public FreeRun? Run { get; init; }
    public HoldAndSpinGame? Held { get; init; }

    /// <summary>
    /// The order decides which feature goes first: a hold-and-spin game is finished before a run is
    /// offered, and a run must be chosen before it is played. A finished game or run stays in the
    /// state but no longer matches, so the next move is a spin.
    /// </summary>
    public override Move Due() =>
        Held is { HasRespinsLeft: true } ? Move.PlayBonus : OffersRun ? Move.StartBonus : Run is { HasSpinsLeft: true } ? Move.FreeSpin : Move.Spin;
}

/// <summary>The "machineData" in all responses of <see cref="MadeUpMachine"/>.</summary>
public sealed record MadeUpData(int[][] ViewReels, WinLine[] WinLines, long Pool, FreeRun? Run, HoldAndSpinGame? Held);

/// <summary>
/// A machine for tests, with what Orchardine does not have: ways on a ragged board, ids with gaps, a hold-and-spin game that can be bought, a choice
/// between two runs of free spins, paid at their end, and jackpots with a pool. Its strips are so short that its figures were calculated exactly.
/// </summary>
public sealed class MadeUpMachine() : Machine<MadeUpModel, MadeUpState>(Json.Read<MadeUpModel>(ModelText))
{
    /// <summary>
    /// The price keeps the return of bought games close to that of usual play. A game is worth
    /// about 0.0215 * 83.3 = 1.79 bets, jackpots add 0.075 and the pool 0.07, and 1.94 / 7 is about
    /// 0.277.
    /// </summary>
    public const int Coin = 11, Bell = 12, PriceInBets = 7;

    /// <summary>The number of free spins times the factor for their wins, which is the same for every run that the player can choose.</summary>
    private const int SpinsTimesFactor = 6;

    /// <summary>
    /// Changing strips, holes, prizes or jackpots means calculating the figures anew. The holes
    /// leave 2, 3 and 2 cells on the reels, and each strip of ten has one bell and one coin, so
    /// three of either come with a chance of 0.2 * 0.3 * 0.2 = 0.012, or one in 83.3. The returns
    /// of the parts add up to the stated 0.2763.
    /// </summary>
    private const string ModelText = """
        {
          "name": "Made up", "version": 3, "reels": 3, "rows": 3, "holes": [6, 8], "noCell": 18, "paysWays": true, "unit": 100,
          "symbols": [
            {"id": 0, "name": "empty", "wild": false, "pays": []}, {"id": 1, "name": "wild", "wild": true, "pays": []},
            {"id": 4, "name": "high", "wild": false, "pays": [0, 0, 100]}, {"id": 5, "name": "low", "wild": false, "pays": [0, 0, 20]},
            {"id": 11, "name": "coin", "wild": false, "pays": []}, {"id": 12, "name": "bell", "wild": false, "pays": []},
            {"id": 18, "name": "none", "wild": false, "pays": []}
          ],
          "strips": {"base": [[1,5,0,11,4,0,12,5,0,0], [5,1,0,11,0,4,12,0,5,0], [4,0,11,5,0,1,12,0,5,0]]},
          "jackpots": [{"name": "MINI", "bets": 5, "oneIn": 100}, {"name": "GRAND", "bets": 50, "oneIn": 2000, "takesPool": true}],
          "poolPerMille": 10,
          "held": {"board": {"reels": 2, "rows": 2}, "landsPerMille": 200,
                   "prizes": [{"symbol": 11, "value": 50, "weight": 3}, {"symbol": 11, "value": 95, "weight": 1}]},
          "winTiers": [9, 25, 50, 100],
          "figures": {
            "return": 0.2763, "hitRate": 0.2886, "betReturnedRate": 0.1204,
            "parts": {
              "ways": {"return": 0.1584, "oneIn": 1}, "freeSpins": {"return": 0.0114, "oneIn": 83.3},
              "bonusGame": {"return": 0.0215, "oneIn": 83.3}, "MINI": {"return": 0.05, "oneIn": 100},
              "GRAND": {"return": 0.025, "oneIn": 2000}, "pool": {"return": 0.01, "oneIn": 2000}
            }
          }
        }
        """;

    /// <summary>
    /// The choices belong to different moves: 6 is a number of free spins for StartBonus, and 1
    /// buys a game on Spin. Choices lists what each move accepts.
    /// </summary>
    public override PlayStyle[] Plays => [PlayStyle.Usual, new("long run", Choice: 6), new("bought", Choice: 1)];

    public override bool PlaysFreeSpinsAsBonus => true;

    public override Dictionary<string, object> BesideEntry => new() { ["jackpotPrize"] = new { Model.Jackpot("MINI").Bets } };

    public override int ReadChoice(Move move, JsonElement body) => move == Move.Spin
        ? Json.Read<Sandreign_SpinRequestData>(body).IsPurchase ? 1 : 0
        : Json.Read<Glacemint_StartBonusRequest>(body).FreeSpins;

    protected override int[] Choices(MadeUpState state) => state.Due() switch { Move.Spin => [0, 1], Move.StartBonus => [2, 6], _ => [] };

    protected override long PriceOf(Call spin) => spin.Choice == 1 ? PriceInBets * spin.Bet : spin.Bet;

    protected override MadeUpState CreateInitialState() => new() { Board = Reels.QuietBoard(Coin, Bell) };

    protected override Outcome Spin(MadeUpState state, Call call, IChance draw)
    {
        bool isBought = call.Choice == 1;
        int[] board = isBought ? InitialState.Board : Reels.Spin(draw);
        var wins = Reels.Wins(board);
        // The share is added before the draw, so a spin that wins the pool also wins its own
        // share. It is taken from the stake, so a bought game adds seven times as much as a usual
        // spin.
        long pool = state.Pool + Model.PoolShareOf(StakeOf(call));
        var jackpot = Model.DrawJackpot(draw)?.Pay(call.Bet, pool);

        List<PartWin> parts = [PartWin.Prize(PartFigures.Ways, Reels.Coins(wins, call.Bet)), .. jackpot?.Parts ?? []];
        // A new spin clears the finished run and game of earlier spins. Without a jackpot,
        // PoolLeft is null and the grown pool is carried on.
        var after = state with { Board = board, Pool = jackpot?.PoolLeft ?? pool, OffersRun = board.CountOf(Bell) == 3, Run = null, Held = null };
        if (after.OffersRun)
            parts.Add(PartWin.Starts(PartFigures.FreeSpins));
        if (isBought || board.CountOf(Coin) == 3)
        {
            after = after with { Held = HoldAndSpinGame.Begin(Model.Held, [draw.Pick(Model.Held.Prizes)], draw) };
            parts.Add(PartWin.Starts(PartFigures.BonusGame));
        }
        return new(after, parts.Sum(part => part.Win), () => Describe(after, wins), [.. parts]);
    }

    protected override Outcome StartBonus(MadeUpState state, Call call, IChance draw)
    {
        var after = state with { OffersRun = false, Run = FreeRun.Of(call.Choice!.Value) };
        return new(after, Win: 0, () => Describe(after));
    }

    protected override Outcome FreeSpin(MadeUpState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        var wins = Reels.Wins(board);
        // Two spins pay three times their wins and six pay them once, so both runs are worth the
        // same on average. Multiplying before dividing keeps the whole-number result exact.
        long win = Reels.Coins(wins, call.Bet) * SpinsTimesFactor / state.Run!.Total;
        var after = state with { Board = board, Run = state.Run.After(win) };
        // The outcome's win stays 0 until WonAtEnd holds the total after the last spin, whereas
        // the part reports this spin's win at once.
        return new(after, after.Run.WonAtEnd, () => Describe(after, wins), PartWin.Step(PartFigures.FreeSpins, win));
    }

    protected override Outcome PlayBonus(MadeUpState state, Call call, IChance draw)
    {
        var after = state with { Held = state.Held!.Respin(Model.Held, draw) };
        // Nothing is paid while respins are left. The last step converts the total of all held
        // cells into coins for the bet.
        long win = after.Held.HasRespinsLeft ? 0 : Model.Coins(after.Held.Total, call.Bet);
        return new(after, win, () => Describe(after), PartWin.Step(PartFigures.BonusGame, win));
    }

    protected override object DescribeEntry(MadeUpState state) => Describe(state);

    protected override object DescribeBonus(MadeUpState state) => Describe(state);

    /// <summary>
    /// A hold-and-spin game hides the reels with its own board, and keeps doing so after its end
    /// until the next spin clears Held.
    /// </summary>
    private MadeUpData Describe(MadeUpState state, params SymbolWin[] wins) => new(
        state.Held?.Rows(Model.Held) ?? Reels.Rows(state.Board), Reels.WinLines(wins, state.Board, state.Bet), state.Pool, state.Run, state.Held);
}
