using Protocol.Models;
using Server.Machines.Rules;
using Server.Players;
using static Protocol.SlotGroup3.SlotConstants;

namespace Server.Machines.Group3;

/// <summary>A machine with ways on reels of different heights. Coins spin wheels, and dynamite opens a bonus game with three more wheels.</summary>
[RulesOf("dustridge")]
public sealed partial class Dustridge(DustridgeModel model) : Machine<DustridgeModel, DustridgeState>(model)
{
    /// <summary>One style for each number of wheels that the bet lights.</summary>
    public override PlayStyle[] Plays =>
        [.. Model.CoinWheels.Select((wheel, lit) => new PlayStyle($"up to {wheel.Id} wheel lit", Levels.BetsAt(level: 1)[lit]))];

    protected override DustridgeState CreateInitialState() => new() { Board = Reels.QuietBoard(SYMBOL_COIN_ID, SYMBOL_SCATTER_ID) };

    protected override Outcome Spin(DustridgeState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        var ways = Reels.Wins(board);
        long wayWin = Reels.Coins(ways, call.Bet);
        var coins = TurnWheels(board.PositionsOf(SYMBOL_COIN_ID), call.Bet, draw);
        long coinWin = Model.Coins(coins.Sum(coin => coin.Points), call.Bet);
        int dynamite = board.CountOf(SYMBOL_SCATTER_ID);

        var after = state with
        {
            Board = board,
            LastWin = wayWin + coinWin,
            Lock = dynamite >= DustridgeModel.DynamiteNeeded ? GoldLock.Begin(Model, dynamite) : null,
        };
        PartWin[] parts = [PartWin.Prize(PartFigures.Ways, wayWin)];
        if (coins.Length > 0)
            parts = [.. parts, PartWin.Prize(DustridgeModel.CoinsPart, coinWin)];
        parts = [.. parts, .. PartWin.Awards(bonusGame: after.Lock != null)];
        return new(after, after.LastWin, () => DescribeSpin(after, ways, coins), parts);
    }

    /// <summary>Picks a stone. Draws its kind, and then its value. The bonus game is paid after the last pick.</summary>
    protected override Outcome PlayBonus(DustridgeState state, Call call, IChance draw)
    {
        var picked = state.Lock!.Pick(Model, draw);
        long win = picked.IsOpen ? Model.Coins(picked.Total, state.Bet) : 0;
        var after = state with { Lock = picked.IsOpen ? null : picked };
        return new(after, win, () => DescribePick(picked, win), PartWin.Step(PartFigures.BonusGame, win));
    }

    /// <summary>Spins a wheel for each coin, if there are enough coins. Draws one of the wheels that the bet lights, and then its segment.</summary>
    private TurnedCoin[] TurnWheels(int[] positions, long bet, IChance draw)
    {
        if (positions.Length < DustridgeModel.CoinsNeeded)
            return [];
        int lit = Math.Min(Model.CoinWheels.Length, 1 + Levels.PlaceOf(bet));
        return Array.ConvertAll(positions, position =>
        {
            var wheel = Model.CoinWheels[draw.Below(lit)];
            return new TurnedCoin(position, wheel, Segment: draw.Below(wheel.Values.Length + 1));
        });
    }

    /// <param name="Segment">The index of the segment on which the wheel stops. The final segment pays the sum of all others.</param>
    private readonly record struct TurnedCoin(int Position, WheelModel Wheel, int Segment)
    {
        public bool WinsAll => Segment == Wheel.Values.Length;

        public int Points => WinsAll ? Wheel.Values.Sum() : Wheel.Values[Segment];
    }
}
