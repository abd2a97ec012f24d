using Server.Features;
using Server.Http;
using Server.Players;
using Server.Rewards;
using static Microsoft.AspNetCore.Http.HttpMethods;

namespace Server.Machines;

/// <summary>Settles the calls of every machine: what may be played, what it costs, and what goes into the ledger.</summary>
internal sealed class MachineCalls(Api api, Casino casino, ServerOptions options) : ServerFeature
{
    public override void Map()
    {
        api.SignedIn(Post, Paths.SLOT_START_GAME, Enter);
        api.SignedIn(Post, Paths.GAME_START_BONUS, OpenBonus);
        api.Paying(Post, Paths.SLOT_SPIN, call => Play(call, Move.Spin));
        api.Paying(Post, Paths.SLOT_FREE_SPIN, call => Play(call, Move.FreeSpin));
        api.Paying(Post, Paths.GAME_PLAY_BONUS, call => Play(call, Move.PlayBonus));
    }

    private StartData<object> Enter(PlayerCall call)
    {
        var (_, machine, state) = LoadMachine(call);
        return new()
        {
            Gateway = call.Gateway,
            MachineData = machine.DescribeEntry(state),
            Bet = new() { Bets = Bets(call.Player), LastBet = Math.Clamp(state.Bet, Levels.SmallestBet, Levels.BetsAt(call.Player.Level)[^1]) },
            Model = Json.ToElement(machine.Model),
        };
    }

    private StartBonusData<object> OpenBonus(PlayerCall call)
    {
        var (_, machine, state) = LoadMachine(call);
        Refusal.Unless(state.Due() == Move.PlayBonus, ErrorCode.NO_BONUS_GAME);
        return new() { MachineData = machine.DescribeBonus(state) };
    }

    private SpinData<object> Play(PlayerCall call, Move asked)
    {
        var (game, machine, state) = LoadMachine(call);
        long bet = call.Request.Body<SpinRequestData>().Bet;
        var move = Allow(asked, state.Due());
        long stake = move == Move.Spin ? Accept(bet, call.Player) : 0;
        var draws = new RecordingChance(options.Chance);
        var outcome = machine.Step(state, new(move, stake), draws);

        var step = new StepSettled(game, move)
        {
            Bet = outcome.State.Bet,
            Stake = stake,
            Win = outcome.Win,
            Celebrated = outcome.Celebrated,
            Rank = machine.Rank(outcome),
            FeaturesStarted = outcome.State.Due() is var due && due != Move.Spin && due != state.Due() ? 1 : 0,
        };
        StateTable.Save(call, game, outcome.State);
        long levelReward = Settle(call, step, machine.Model.Version, choice: null, draws.ToString());
        return Describe(call, outcome, step.Rank, levelReward);
    }

    /// <summary>Books a step, with the levels that its stake has finished, and tells the listeners.</summary>
    /// <returns>The reward of those levels.</returns>
    private static long Settle(PlayerCall call, StepSettled step, int modelVersion, string? choice, string draws)
    {
        int levelBefore = call.Player.Level;
        long levelReward = call.Player.GainExperience(step.Stake);
        call.Book(new(step.Move.ToString(), call.Now)
        {
            Game = step.Game,
            ModelVersion = modelVersion,
            Bet = step.Bet,
            Choice = choice,
            Draws = draws,
            Stake = step.Stake,
            Win = step.Win,
            Reward = levelReward,
        });

        for (int level = levelBefore + 1; level <= call.Player.Level; level++)
            call.Raise(new LevelGained(level));
        call.Raise(step);
        return levelReward;
    }

    private (string Game, Machine Machine, MachineState State) LoadMachine(PlayerCall call)
    {
        string game = call.Request.Route("game");
        var machine = casino.Find(game) ?? throw new Refusal(ErrorCode.UNKNOWN_GAME);
        return (game, machine, StateTable.Load(call, game, machine, options.Log));
    }

    /// <summary>The state knows what is free, not the caller: during a run, an ordinary spin is the next free one.</summary>
    private static Move Allow(Move asked, Move due) => (asked, due) switch
    {
        _ when asked == due => due,
        (Move.Spin, Move.FreeSpin) => due,
        (_, Move.PlayBonus) => throw new Refusal(ErrorCode.BONUS_GAME_PENDING),
        (Move.FreeSpin, _) => throw new Refusal(ErrorCode.NO_FREE_SPIN),
        _ => throw new Refusal(ErrorCode.NO_BONUS_GAME),
    };

    /// <summary>Comes before the first draw, so that no outcome is ever drawn and thrown away.</summary>
    private static long Accept(long bet, Player player)
    {
        Refusal.Unless(Levels.BetsAt(player.Level).Contains(bet), ErrorCode.INVALID_BET);
        Refusal.Unless(player.Coins >= bet, ErrorCode.NOT_ENOUGH_COINS);
        return bet;
    }

    private static SpinData<object> Describe(PlayerCall call, Outcome outcome, WinType rank, long levelReward) => new()
    {
        Gateway = call.Gateway,
        MachineData = outcome.Describe(),
        WinType = rank,
        Bets = Bets(call.Player),
        KittyBank = PiggyBank.Of(call),
        UserResult = new()
        {
            IsLevelUp = levelReward > 0,
            TotalReward = levelReward,
            Level = call.Player.Level,
            Exp = call.Player.Experience,
            NextLevelExp = Levels.ExperienceToFinish(call.Player.Level),
        },
    };

    private static List<BetElement> Bets(Player player) =>
        [.. Levels.BetsAt(player.Level).Select(bet => new BetElement { TotalBet = bet, Token = bet.ToString() })];

    /// <summary>Notes the draws of one step for the ledger.</summary>
    private sealed class RecordingChance(IChance chance) : IChance
    {
        private readonly List<int> draws = [];

        public int Below(int count)
        {
            draws.Add(chance.Below(count));
            return draws[^1];
        }

        public override string ToString() => string.Join(' ', draws);
    }
}
