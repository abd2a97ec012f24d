using Slot.Reels;

namespace Slot.Kit;

/// <summary>
/// The board of a game of respins, on which every cell is a reel. Its driver plays it; its reels may be of any variant.
/// Its cells are empty until the server has told the game, however long that takes.
/// </summary>
public abstract class RespinBoard(BoardSettings settings, EffectPools pools, RespinWinController wins) : PacedBoard(settings, pools, wins)
{
    private const float WildGroupSpinAdditionTime = 0.1f;

    /// <summary>The game as the server told it last. While the cells land, it is what they land on.</summary>
    public HeldBoard Game { get; private set; } = null!;

    public bool HasRespins => Game.ReSpinCount > 0;

    public RespinWinController Wins => wins;

    /// <summary>The position of a cell that stops after all others.</summary>
    protected int? WildPosition { get; init; }

    /// <summary>Shows a game that begins, or that was left halfway. The first one builds the reels.</summary>
    public virtual async Flow InitConfig(HeldBoard game)
    {
        Game = game;
        var config = new SlotConfig { DefaultSymbols = FacesOf(game) };
        if (SlotGroups.Count == 0)
        {
            await Init(config);
            return;
        }
        SlotGroups.ForEach(static reel => reel.Active = true);
        SetSlotResult(config.DefaultSymbols);
        await wins.Init(config);
    }

    /// <summary>Is over when all cells rest on this respin.</summary>
    public virtual Flow AssignRespin(HeldBoard game)
    {
        Game = game;
        wins.ShowRespinCount(game.ReSpinCount);
        return AssignSlotResult(new(FacesOf(game), game));
    }

    /// <summary>After each respin's win show, from the one that was its last. Another board may still go on.</summary>
    public virtual void ShowOutOfReSpins() { }

    /// <param name="total">Of all boards, as the server pays it.</param>
    public virtual Flow EndBonusGame(LargeNumber total) => wins.EndBonusGame(total);

    /// <summary>Clears it for the next game, once it is out of sight.</summary>
    public void RefreshSlotMachine()
    {
        wins.Refresh();
        SlotGroups.ForEach(static reel => reel.Active = false);
    }

    protected abstract CellResult CreateFace(int symbolId, LargeNumber value);

    protected override float StopDelay(Reel reel) => WildPosition is { } wild && reel == ReelAt(wild)
        ? SlotSettings.SlotColumn * SpinIntervalPerGroup + WildGroupSpinAdditionTime
        : base.StopDelay(reel);

    private CellResult[][] FacesOf(HeldBoard game) => game.Rows.ToColumns((id, position) => CreateFace(id, game.ValueAt(position)));
}

/// <summary>The win display of a <see cref="RespinBoard"/>. Its <see cref="WinDisplay.Init"/> is called at the start of every game.</summary>
public abstract class RespinWinController : PacedWinDisplay
{
    /// <summary>Plays its board, and keeps the total.</summary>
    public RespinDriver Driver { get; internal set; } = null!;

    protected HeldBoard Game => ((RespinBoard)SlotMachineController).Game;

    public override void StartSpin() { }

    /// <summary>A respin's answer is there, and the cells are about to stop.</summary>
    public virtual void ShowRespinCount(int left) { }

    /// <summary>The closing show. Over when the reward may be told.</summary>
    public abstract Flow EndBonusGame(LargeNumber total);

    /// <summary>Takes away all that a game has left on the board.</summary>
    public abstract void Refresh();
}
