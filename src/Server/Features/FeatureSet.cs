using Server.Http;

namespace Server.Features;

/// <summary>All features of one server, in the order of their names.</summary>
internal sealed class FeatureSet
{
    private static readonly Type[] Types =
    [
        .. typeof(ServerFeature).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ServerFeature)) && !type.IsAbstract)
            .OrderBy(type => type.FullName, StringComparer.Ordinal),
    ];

    private ServerFeature[] all = [];

    /// <summary>Creates the features and maps their endpoints.</summary>
    /// <param name="services">The objects that the features' constructors can take, besides other features.</param>
    public void Start(object[] services)
    {
        var made = services.ToDictionary(service => service.GetType());
        all = [.. Types.Select(Make).Cast<ServerFeature>()];
        foreach (var feature in all)
            feature.Map();

        object Make(Type type)
        {
            if (made.TryGetValue(type, out object? known))
                return known;
            if (!Types.Contains(type))
                throw new InvalidOperationException($"A feature's constructor requires {type.Name}, which is neither a service nor a feature.");
            var constructor = type.GetConstructors().Single();
            return made[type] = constructor.Invoke([.. constructor.GetParameters().Select(parameter => Make(parameter.ParameterType))]);
        }
    }

    public void Raise<T>(PlayerCall call, T gameEvent) where T : IGameEvent
    {
        foreach (var listener in all.OfType<IListener<T>>())
            listener.On(call, gameEvent);
    }

    public GetListData AddToList(PlayerCall call, GetListData list) => all.Aggregate(list, (filled, feature) => feature.AddToList(call, filled));

    public UserRecord AddToUser(PlayerCall call, UserRecord user)
    {
        foreach (var feature in all)
            feature.AddToUser(call, user);
        return user;
    }

    public void AddToConfigs(Dictionary<string, object[]> configs)
    {
        foreach (var feature in all)
            feature.AddToConfigs(configs);
    }
}
