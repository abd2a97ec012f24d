using System.Text.Json;
using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.Models.HalvenmoorModel;
using static Protocol.SlotGroup7.Halvenmoor_Constants;

namespace Server.Machines.Group7;

/// <summary>A machine with lines, free spins with multiplying wilds, and a bonus game in which flipped coins climb a tower.</summary>
[RulesOf("halvenmoor")]
public sealed partial class Halvenmoor(HalvenmoorModel model) : Machine<HalvenmoorModel, HalvenmoorState>(model)
{
    private static readonly int[] Faces = [Lumar, Vexil];

    public override PlayStyle[] Plays => [PlayStyle.Usual, new("super flip, calling the moon", Bet: 2 * Model.SuperFlipAbove, Choice: Vexil)];

    /// <summary>Reads which face the player calls. Returns -1 if the request contains none, and the request is then refused.</summary>
    public override int ReadChoice(Move move, JsonElement body) => body.TryGetProperty("flip", out var face) ? Json.Read<int>(face) : -1;

    protected override int[] Choices(HalvenmoorState state) => state.Due() == Move.PlayBonus ? Faces : [];

    protected override HalvenmoorState CreateInitialState() => new() { Board = Reels.QuietBoard(CoinSymbol, SealSymbol) };

    protected override Outcome Spin(HalvenmoorState state, Call call, IChance draw)
    {
        var (after, wins) = Turn(state, Model.IsSuperFlip(call.Bet) ? SuperFlipStrips : MachineModel.PaidStrips, draw);
        after = after with { Run = HasSeals(after.Board) ? FreeRun.Of(Model.FreeSpins) : FreeRun.None };

        PartWin[] parts = [PartWin.Prize(PartFigures.Lines, after.LastWin), .. PartWin.Awards(after.Run.HasSpinsLeft, after.Tower != null)];
        return new(after, after.LastWin, () => DescribeSpin(after, wins), parts);
    }

    protected override Outcome FreeSpin(HalvenmoorState state, Call call, IChance draw)
    {
        var (after, wins) = Turn(state, FreeStrips, draw);
        after = after with { Run = state.Run.After(after.LastWin, moreSpins: HasSeals(after.Board) ? Model.ExtraSpins : 0) };

        PartWin[] parts = [PartWin.Step(PartFigures.FreeSpins, after.LastWin), .. PartWin.Awards(bonusGame: after.Tower != null)];
        return new(after, after.LastWin, () => DescribeSpin(after, wins), parts) { Celebrated = after.Run.WonAtEnd };
    }

    protected override Outcome StartBonus(HalvenmoorState state, Call call, IChance draw)
    {
        var after = state with { Tower = state.Tower! with { IsEntered = true } };
        return new(after, Win: 0, () => DescribeBonus(after));
    }

    /// <summary>Flips each coin that is still in play. The last flip pays all floors.</summary>
    protected override Outcome PlayBonus(HalvenmoorState state, Call call, IChance draw)
    {
        var before = state.Tower!;
        int[] faces = Array.ConvertAll(before.Climbing, _ => Faces[draw.Below(Faces.Length)]);
        var tower = before.After(faces, called: call.Choice!.Value);
        long win = tower.IsOver ? checked(state.Bet * Model.Floors.Select((bets, floor) => bets * tower.CoinsOn(floor)).Sum()) : 0;
        var after = state with { Tower = tower.IsOver ? null : tower };
        return new(after, win, () => DescribeFlip(before, faces, tower, win), PartWin.Step(PartFigures.BonusGame, win));
    }

    private static bool HasSeals(int[] board) => board.CountOf(SealSymbol) >= Needed;

    /// <summary>Spins the reels. Returns the state with the board, its line wins, and the bonus game if coins have won it.</summary>
    private (HalvenmoorState After, SymbolWin[] Wins) Turn(HalvenmoorState state, string strips, IChance draw)
    {
        int[] board = Reels.Spin(draw, strips);
        var wins = Reels.Wins(board);
        int coins = Model.IsSuperFlip(state.Bet) ? Model.SuperFlipCoins : Model.TowerCoins;
        var tower = board.CountOf(CoinSymbol) >= Needed ? Tower.Of(coins) : null;
        return (state with { Board = board, LastWin = Reels.Coins(wins, state.Bet), Tower = tower }, wins);
    }
}
