namespace Slot.Lobby;

/// <summary>The buttons, handlers, popups, banners and reminders of the features. The lobby knows the features only through these tables.</summary>
public sealed class LobbyFeatures : SingletonBehaviour<LobbyFeatures>, ILobbyListReader
{
    /// <summary>The functions that create the features' buttons. They are called each time the lobby's view is created.</summary>
    public SortedDictionary<LobbyPlace, Func<Node>> Buttons { get; } = [];

    public SortedDictionary<ListHandler, Action<GetListData>> ListHandlers { get; } = [];

    /// <summary>The features' steps when the player enters the lobby. A step that shows a popup ends when the popup has closed.</summary>
    public Dictionary<EntryStep, Func<Flow>> EntrySteps { get; } = [];

    /// <summary>What the banners of features open. Banners of machines and of the shop need no entry.</summary>
    public Dictionary<eBannerNavigation, BannerGoal> Banners { get; } = [];

    public Dictionary<ENoftificationId, Reminder> Reminders { get; } = [];

    /// <summary>Finds and registers all features, in the order of their names, so that the services have the same order in every run.</summary>
    public void RegisterAll()
    {
        var features = typeof(LobbyFeatures).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ILobbyFeature)));
        foreach (var feature in features.OrderBy(type => type.FullName, StringComparer.Ordinal))
            ((ILobbyFeature)Activator.CreateInstance(feature)!).Register(this);
    }

    /// <summary>Returns the buttons, handlers, popups, banners and reminders that no feature has registered, such as "LobbyPlace.Dice".</summary>
    public IEnumerable<string> FindUnregistered() =>
    [
        .. UnregisteredIn(Buttons, Enum.GetValues<LobbyPlace>()),
        .. UnregisteredIn(ListHandlers, Enum.GetValues<ListHandler>()),
        .. UnregisteredIn(EntrySteps, Enum.GetValues<EntryStep>()),
        .. UnregisteredIn(Banners, [eBannerNavigation.KittyBank, eBannerNavigation.Goldcairn]),
        .. UnregisteredIn(Reminders, [ENoftificationId.LottoBonus, ENoftificationId.RandomDice, ENoftificationId.Gifts]),
    ];

    void ILobbyListReader.LoadData(GetListData list)
    {
        foreach (var handler in ListHandlers.Values)
            handler(list);
    }

    private static IEnumerable<string> UnregisteredIn<TPlace, T>(IDictionary<TPlace, T> table, TPlace[] places) =>
        places.Where(place => !table.ContainsKey(place)).Select(place => $"{typeof(TPlace).Name}.{place}");
}
