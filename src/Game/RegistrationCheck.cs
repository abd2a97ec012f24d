using Slot.Lobby;

namespace Slot;

/// <summary>Checks that all services that lower folders look up are registered. Callers would skip a missing one without an error.</summary>
public static class RegistrationCheck
{
    /// <summary>The interfaces through which lower folders use features of upper ones.</summary>
    private static readonly Type[] Needed =
    [
        typeof(ILobby), typeof(IMachineLobby), typeof(ILobbyListReader), typeof(IBetReceiver), typeof(INotificationQuestion), typeof(IRatingPrompt),
        typeof(ITutorial), typeof(IMachineTutorial), typeof(ILobbyTutorial), typeof(IDailyQuests), typeof(IKittyBank),
        typeof(IShop), typeof(IPurchases), typeof(IAds), typeof(IAdvertisingId), typeof(INativeAds),
    ];

    public static void ThrowIfIncomplete()
    {
        var unregistered = Needed.Where(type => !Services.All<Behaviour>().Any(type.IsInstanceOfType)).Select(type => type.Name);
        string[] missing = [.. unregistered, .. LobbyFeatures.Instance.FindUnregistered()];
        if (missing.Length > 0)
            throw new InvalidOperationException($"Nothing is registered for {string.Join(", ", missing)}.");
    }
}
