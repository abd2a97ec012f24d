using Slot.Reels;

namespace Slot.Kit;

/// <summary>Lies over a held cell for the rest of the game, while the reel goes on turning beneath it.</summary>
public abstract class StickyCoin : PooledEffect
{
    /// <summary>Right after its spawn. The cell turns on, so this is the last moment to read it.</summary>
    /// <param name="tier">Of a jackpot; null for a coin.</param>
    public abstract void Appear(StickyModel held, string? tier);

    /// <summary>Shows that the coin is collected. Over when its spark has arrived.</summary>
    /// <param name="pace">The share of the usual time that this may take.</param>
    public abstract Flow ShowWinFeature(Node target, float pace);
}

/// <summary>Keeps a <see cref="StickyCoin"/> from the board's pools on every held cell, and counts them into the total at the end.</summary>
/// <param name="popups">One for all boards of a machine.</param>
/// <param name="collectTarget">Where the sparks fly.</param>
public abstract class CoinCollector(JackpotBoard jackpots, JackpotQueue popups, Node collectTarget) : RespinWinController
{
    private const float PauseSeconds = 0.5f;

    private readonly SortedDictionary<int, StickyCoin> coins = [];

    public IReadOnlyDictionary<int, StickyCoin> WinScatterBehaviourDict => coins;

    public override Flow Init(SlotConfig slotConfigModel)
    {
        foreach (int position in Game.StickyData.Keys)
            ScatterSymbolStopped(SlotMachineController.GetSlotSymbolByPosition(position));
        return Flow.Done;
    }

    /// <summary>For a cell's <see cref="ReelCell.SpinStopped"/>. One that is not held, or has its coin already, is left alone.</summary>
    public void ScatterSymbolStopped(ReelCell cell)
    {
        int position = cell.Reel.FirstRow * SlotMachineController.SlotSettings.SlotColumn + cell.Reel.Column;
        if (coins.ContainsKey(position) || !Game.StickyData.TryGetValue(position, out var held))
            return;
        var coin = coins[position] = cell.SpawnEffect<StickyCoin>(this);
        coin.Order = BoardOrder.Winners;
        coin.Appear(held, jackpots.TierOf(held.SymbolId));
    }

    public override async Flow EndBonusGame(LargeNumber total)
    {
        await CollectAll(PauseSeconds);
        await GameSeconds(PauseSeconds);
    }

    public override void Refresh()
    {
        foreach (var coin in coins.Values)
            coin.Release();
        coins.Clear();
    }

    protected override async Flow Present(WinData winDataModel) => await GameSeconds(PauseSeconds);

    /// <summary>One coin after the other, row by row.</summary>
    /// <param name="pause">Seconds between a spark's arrival and the count on the bar.</param>
    protected async Flow CollectAll(float pause = 0)
    {
        foreach (var (turn, (position, coin)) in coins.ToArray().Index())
        {
            float pace = PaceOf(turn);
            await coin.ShowWinFeature(collectTarget, pace);
            var held = Game.StickyData[position];
            string? tier = jackpots.TierOf(held.SymbolId);
            var value = tier == null ? held.Value : jackpots.GetWinValue(held.SymbolId);
            var before = Driver.BonusWinAmount;
            Driver.BonusWinAmount += value;
            OnCollected(held);
            if (tier != null)
                await popups.Show(tier, value);
            await GameSeconds(pause * pace);
            Driver.Machine.GameplayMenu?.ShowMessageWin(Driver.BonusWinAmount, before, isTween: true);
        }
    }

    /// <summary>The share of the usual time that a coin takes, counted from 0.</summary>
    protected virtual float PaceOf(int turn) => 1;

    /// <summary>The coin is in the total now.</summary>
    protected virtual void OnCollected(StickyModel held) { }
}
