using Slot.Lobby;

namespace Slot;

/// <summary>A lower folder does without whatever has not signed on. So that this never happens by mistake, the game then refuses to start.</summary>
public static class SignOnCheck
{
    /// <summary>The interfaces through which lower folders reach up.</summary>
    private static readonly Type[] Needed =
    [
        typeof(ILobby), typeof(IMachineLobby), typeof(ILobbyListReader), typeof(IBetTaker), typeof(INotificationQuestion), typeof(IRatingPrompt),
        typeof(ITutorial), typeof(IMachineTutorial), typeof(ILobbyTutorial), typeof(IDailyQuests), typeof(IKittyBank),
        typeof(IShop), typeof(IPurchases), typeof(IAds), typeof(IAdvertisingId), typeof(INativeAds),
    ];

    /// <summary>What the game does not have. A feature that comes takes its line away.</summary>
    private static readonly string[] NotBuilt =
    [
        "LobbyPlace.TwinMatch", "ListShare.TwinMatch",
    ];

    public static void ThrowIfIncomplete()
    {
        var unanswered = Needed.Where(type => !Services.All<Behaviour>().Any(type.IsInstanceOfType)).Select(type => type.Name);
        string[] missing = [.. unanswered, .. LobbyFeatures.Instance.Vacancies()];
        if (missing.Except(NotBuilt).ToArray() is [_, ..] forgotten)
            throw new InvalidOperationException($"Nothing has signed on for {string.Join(", ", forgotten)}.");
        if (NotBuilt.Except(missing).ToArray() is [_, ..] built)
            throw new InvalidOperationException($"{nameof(SignOnCheck)} lists as not built: {string.Join(", ", built)}.");
    }
}
