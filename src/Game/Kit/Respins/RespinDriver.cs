using Slot.Reels;

namespace Slot.Kit;

/// <summary>Plays a game of respins, on one board or on several at the same time.</summary>
public abstract class RespinDriver : Node
{
    /// <summary>The least time for which the cells turn, in seconds, even if the server responds sooner.</summary>
    private const float MinTurnSeconds = 0.5f;

    private bool isOpen;

    public BaseGameModeController Machine { get; private set; } = null!;

    /// <summary>The total win that the screen shows. Starts with what a resumed game had already won; the win displays add to it.</summary>
    public LargeNumber BonusWinAmount { get; set; }

    public WinType WinType { get; protected set; }

    public bool IsCompleted { get; private set; }

    protected abstract RespinBoard[] Boards { get; }

    /// <summary>Requests a new or interrupted game, and shows it on the boards. If the request fails, the player leaves the machine.</summary>
    public async Flow Init(BaseGameModeController machine)
    {
        Machine = machine;
        IsCompleted = false;
        BonusWinAmount = 0;
        if (await RequestStart() is not { } start)
            return;
        BonusWinAmount = start.Won;
        foreach (var (board, game) in Boards.Zip(start.Boards))
        {
            board.Wins.Driver = this;
            await board.InitConfig(game);
        }
        isOpen = true;
    }

    /// <summary>Plays all respins, and collects the win. Returns false if a request has failed, including that of <see cref="Init"/>.</summary>
    public async Flow<bool> StartBonus()
    {
        if (!isOpen)
            return false;
        isOpen = false;
        RespinState? last;
        do
            last = await Respin();
        while (last != null && Boards.Any(board => board.HasRespins));

        if (last != null)
            await End(last.Won);
        return IsCompleted;
    }

    public void RefreshSlotMachine() => Array.ForEach(Boards, board => board.RefreshSlotMachine());

    /// <summary>Requests the start of the game. Null if the request has failed.</summary>
    private protected abstract Flow<RespinState?> RequestStart();

    /// <summary>Requests the next respin. Null if the request has failed.</summary>
    private protected abstract Flow<RespinState?> RequestRespin();

    /// <summary>Plays one respin, on all boards that have any left. Null if the request has failed.</summary>
    private async Flow<RespinState?> Respin()
    {
        var turning = Boards.Index().Where(it => it.Item.HasRespins).ToArray();
        foreach (var (_, board) in turning)
            board.StartSpin(SpinType.Manual);
        var minTurn = Meanwhile(GameSeconds(MinTurnSeconds));
        if (await RequestRespin() is not { } state)
            return null;
        await minTurn;

        await Flow.All([.. turning.Select(it => it.Item.AssignRespin(state.Boards[it.Index]))]);
        await Flow.All([.. turning.Select(it => it.Item.ShowWin())]);
        foreach (var board in Boards.Where(board => !board.HasRespins))
            board.ShowOutOfReSpins();
        return state;
    }

    private async Flow End(LargeNumber paid)
    {
        await Flow.All([.. Boards.Select(board => board.EndBonusGame(paid))]);
        if (BonusWinAmount != paid)
            Stage.Report(new InvalidDataException($"The displayed total is {BonusWinAmount}, but the server pays {paid}"));
        BonusWinAmount = paid;
        IsCompleted = true;
    }
}

/// <typeparam name="TStart">The machine's data in the response to start-bonus-game.</typeparam>
/// <typeparam name="TPlay">The machine's data in the response to play-bonus-game.</typeparam>
public abstract class RespinDriver<TStart, TPlay> : RespinDriver where TStart : class where TPlay : class
{
    /// <summary>The body of the request for a respin. Null if it has none.</summary>
    protected virtual PlayBonusRequestData? Request => null;

    protected abstract RespinState ReadStart(TStart start);

    protected abstract RespinState ReadRespin(TPlay respin);

    private protected override async Flow<RespinState?> RequestStart() =>
        await Machine.StartBonusOrLeave<TStart>() is { } start ? ReadStart(start) : null;

    private protected override async Flow<RespinState?> RequestRespin()
    {
        if (await Machine.PlayBonusOrLeave<TPlay>(Request, showsCircle: false) is not { } response)
            return null;
        WinType = response.WinType;
        return ReadRespin(response.MachineData!);
    }
}
