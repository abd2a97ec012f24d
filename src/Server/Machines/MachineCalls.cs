using System.Text.Json;
using Server.Http;
using Server.Players;
using static Microsoft.AspNetCore.Http.HttpMethods;

namespace Server.Machines;

/// <summary>Settles the calls of every machine: what may be played, what it costs, and what goes into the ledger.</summary>
internal sealed class MachineCalls(Api api, Casino casino, IChance chance)
{
    public void Map()
    {
        api.SignedIn(Post, Paths.SLOT_START_GAME, Enter);
        api.SignedIn(Post, Paths.GAME_START_BONUS, OpenBonus);
        api.SignedIn(Post, Paths.SLOT_SPIN, call => Play(call, Move.Spin));
        api.SignedIn(Post, Paths.SLOT_FREE_SPIN, call => Play(call, Move.FreeSpin));
        api.SignedIn(Post, Paths.GAME_PLAY_BONUS, call => Play(call, Move.PlayBonus));
    }

    private StartData<object> Enter(PlayerCall call)
    {
        var (_, machine, state) = LoadMachine(call);
        return new()
        {
            Gateway = Balance(call),
            MachineData = machine.DescribeEntry(state),
            Bet = new() { Bets = Bets(call.Player), LastBet = Math.Max(state.Bet, Levels.SmallestBet) },
            Model = Json.ToElement(machine.Model),
        };
    }

    private StartBonusData<object> OpenBonus(PlayerCall call)
    {
        var (_, machine, state) = LoadMachine(call);
        Refusal.Unless(state.Due() == Move.PlayBonus, ErrorCode.NO_BONUS_GAME);
        return new() { MachineData = machine.DescribeBonus(state) };
    }

    private JsonElement? Play(PlayerCall call, Move asked)
    {
        var (request, store, player, now) = call;
        var (game, machine, state) = LoadMachine(call);
        long bet = request.Body<SpinRequestData>().Bet;
        var entry = new Entry(asked.ToString(), now) { RequestId = request.Id, Game = game, Bet = bet };
        if (store.EarlierAnswer(player, entry) is { } answer)
            return answer;

        var move = Allow(asked, state.Due());
        long stake = move == Move.Spin ? Accept(bet, player) : 0;
        var draws = new RecordingChance(chance);
        var outcome = machine.Step(state, new(move, stake), draws);

        store.SaveState(player, game, outcome.State, now);
        PiggyBank.Feed(player, stake);
        long reward = player.GainExperience(stake);
        entry = entry with { ModelVersion = machine.Model.Version, Draws = draws.ToString(), Stake = stake, Win = outcome.Win, Reward = reward };
        return store.Book(player, entry, () => Describe(call, outcome, machine.Rank(outcome), reward));
    }

    private (string Game, Machine Machine, MachineState State) LoadMachine(PlayerCall call)
    {
        string game = call.Request.Route("game");
        var machine = casino.Find(game) ?? throw new Refusal(ErrorCode.UNKNOWN_GAME);
        return (game, machine, call.Store.LoadState(call.Player, game, machine));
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
        Gateway = Balance(call),
        MachineData = outcome.Describe(),
        WinType = rank,
        Bets = Bets(call.Player),
        KittyBank = PiggyBank.Of(call.Player),
        UserResult = new()
        {
            IsLevelUp = levelReward > 0,
            TotalReward = levelReward,
            Level = call.Player.Level,
            Exp = call.Player.Experience,
            NextLevelExp = Levels.ExperienceToFinish(call.Player.Level),
        },
    };

    private static Gateway Balance(PlayerCall call) => new() { UserBalance = call.Player.Coins, TimeServer = call.Now.ToUnixTimeMilliseconds() };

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
