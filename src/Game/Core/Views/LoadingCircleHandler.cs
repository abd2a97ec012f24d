namespace Slot.Core;

/// <summary>The view "LoadingCirclePopup". It takes the input at once, and shows itself after the delay.</summary>
public interface ILoadingCircle
{
    void Init(float delayVisible);
}

/// <summary>Shows one loading circle for as long as anybody has asked for it.</summary>
public sealed class LoadingCircleHandler : SingletonBehaviour<LoadingCircleHandler>
{
    public const string ViewId = "LoadingCirclePopup";

    private readonly Holds registers;
    private Flow? showing;
    private float delay;

    public LoadingCircleHandler() => registers = new(isWaiting =>
    {
        if (isWaiting)
            Restart(ref showing, ShowCircle);
        else
            showing?.Cancel();
    });

    public static bool IsShowing => Instance.registers.Any;

    /// <summary>Shows the circle until the answer is disposed of. It is only seen if that takes longer than the first requester's delay.</summary>
    public static IDisposable Show(object register, float delayVisible = 0.5f)
    {
        if (!IsShowing)
            Instance.delay = delayVisible;
        return Instance.registers.Take(register);
    }

    public static void Hide(object register)
    {
        if (!Instance.registers.Release(register))
            Log.Info($"LoadingCircleHandler: Not found register: {register}");
    }

    public static void ForceHide() => Instance.registers.Clear();

    public static void LogRegisters() => Log.Info($"LoadingCircle registers:\n{Instance.registers}");

    private Flow ShowCircle() => UIManager.Instance.ShowAsync<ILoadingCircle>(ViewId, circle => circle.Init(delay));
}
