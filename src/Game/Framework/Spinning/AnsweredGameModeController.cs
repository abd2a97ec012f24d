using Protocol.Models;

namespace Slot.Core;

/// <summary>What both forms of a controller share: the numbers that the server plays, and its answer to each spin.</summary>
/// <typeparam name="TModel">The machine's kind of model.</typeparam>
public abstract class AnsweredGameModeController<TModel, TMachineDataStart, TMachineDataSpin> : BaseGameModeController where TModel : MachineModel
{
    private protected AnsweredGameModeController() { }

    /// <summary>The numbers that the server plays. They come with its answer to start-game.</summary>
    public TModel Model { get; private set; } = null!;

    /// <summary>The answer to the current spin, or else to the last one.</summary>
    public SpinResponse<TMachineDataSpin>? CurSpinResponse { get; protected set; }

    public override bool HasCurSpinResponse => CurSpinResponse != null;

    /// <summary>The rank of the last spin's win.</summary>
    public WinType Rank => CurSpinResponse?.Data?.WinType ?? WinType.NONE;

    /// <summary>Sets the machine up as the player left it. <see cref="Model"/> is there.</summary>
    protected abstract Flow HandleInitAsync(StartResponse<TMachineDataStart> startResponse);

    /// <summary>Sets the win, and is over when the reels stand.</summary>
    protected abstract Flow ApplySpinResultAsync(SpinResponse<TMachineDataSpin> spinResponse);

    private protected Flow SetUp(StartResponse<TMachineDataStart> startResponse)
    {
        Model = startResponse.Require<TModel>("model");
        return HandleInitAsync(startResponse);
    }

    private protected void AskForSpin(Func<Flow<SpinResponse<TMachineDataSpin>>> request, bool addCoinDisplay) =>
        AskForSpin(async () => CurSpinResponse = await request(), ApplySpinResultAsync, addCoinDisplay);
}
