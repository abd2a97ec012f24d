namespace Slot.Core;

public enum ERedDotType { None, Achivement }

/// <summary>Keeps the count of waiting things for each type of red dot. A count changes only through CheckStatus or ForceSetStatus.</summary>
public sealed class RedDotManager : LazySingletonBehaviour<RedDotManager>
{
    private readonly Dictionary<ERedDotType, Func<int>> checks = [];
    private readonly Dictionary<ERedDotType, int> statuses = [];
    private readonly Signal<(ERedDotType Type, int Status)> changed = new();

    public static Signal<(ERedDotType Type, int Status)> OnRedDotStatusChanged => Instance.changed;

    /// <summary>Ignored if the type already has a function.</summary>
    public static void RegisterCheckStatusFunc(ERedDotType redDotType, Func<int> checkStatusFunc)
    {
        if (redDotType != ERedDotType.None && Instance.checks.TryAdd(redDotType, checkStatusFunc))
            Instance.statuses[redDotType] = 0;
    }

    public static void CheckStatus(ERedDotType redDotType)
    {
        if (Instance.checks.TryGetValue(redDotType, out var check))
            ForceSetStatus(redDotType, check());
    }

    public static void ForceSetStatus(ERedDotType redDotType, int newStatus)
    {
        if (redDotType == ERedDotType.None || GetStatus(redDotType) == newStatus)
            return;
        Instance.statuses[redDotType] = newStatus;
        OnRedDotStatusChanged.Raise((redDotType, newStatus));
    }

    public static int GetStatus(ERedDotType redDotType) => Instance.statuses.GetValueOrDefault(redDotType);
}

/// <summary>Keeps a badge at the count of all things of its types that wait. It belongs on a node above the badge.</summary>
public sealed class RedDot(Action<int> show, params ERedDotType[] redDotTypes) : Behaviour
{
    protected override void OnCreated() => RedDotManager.OnRedDotStatusChanged.Listen(this, _ => Show());

    protected override void OnEnabled() => Show();

    private void Show() => show(redDotTypes.Sum(RedDotManager.GetStatus));
}
