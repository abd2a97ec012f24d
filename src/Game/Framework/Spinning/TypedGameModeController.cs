using Protocol.Models;

namespace Slot.Core;

/// <summary>The common base of the two kinds of machine controller. It holds the machine's model, and the response to the current spin.</summary>
public abstract class TypedGameModeController<TModel, TMachineDataStart, TMachineDataSpin> : BaseGameModeController where TModel : MachineModel
{
    private protected TypedGameModeController() { }

    /// <summary>The machine's model, by which the server plays: its symbols, reels and payouts. Sent in the response to start-game.</summary>
    public TModel Model { get; private set; } = null!;

    /// <summary>The response to the current spin; until it arrives, the one to the previous spin. Null before the first response.</summary>
    public SpinResponse<TMachineDataSpin>? CurSpinResponse { get; protected set; }

    public override IReadOnlyList<JackpotModel> Jackpots => Model?.Jackpots ?? [];

    public override bool HasCurSpinResponse => CurSpinResponse != null;

    /// <summary>The tier of the win that is celebrated after the latest spin, or NONE. Free spins are celebrated once, with their total.</summary>
    public WinType Rank => CurSpinResponse?.Data?.WinType ?? WinType.NONE;

    /// <summary>Sets the machine up in the state in which the player left it. <see cref="Model"/> is set already.</summary>
    protected abstract Flow HandleInitAsync(StartResponse<TMachineDataStart> startResponse);

    /// <summary>Shows the result of a spin: sets <see cref="BaseGameModeController.WinAmount"/>, and ends when the reels are at rest.</summary>
    protected abstract Flow ApplySpinResultAsync(SpinResponse<TMachineDataSpin> spinResponse);

    /// <summary>Sets the machine up, and selects the player's bet. Returns false if that was cancelled.</summary>
    private protected async Flow<bool> SetUp(StartResponse<TMachineDataStart> startResponse)
    {
        Model = startResponse.Require<TModel>("model");
        if (!await HandleInitAsync(startResponse))
            return false;
        if (!IsFeatureSpin) // an unfinished feature continues at its own bet
            GameModeManager.Instance.RestoreBet(this);
        return true;
    }

    private protected void RequestSpin(Func<Flow<SpinResponse<TMachineDataSpin>>> request, bool addCoinDisplay) =>
        RequestSpin(async () => CurSpinResponse = await request(), ApplySpinResultAsync, addCoinDisplay);
}
