using System.Collections.Immutable;
using System.Reflection;
using System.Text.Json;
using Art;
using Server.Players;

namespace Server.Machines;

/// <summary>Marks a class as the rules of a machine. The class's constructor takes the model, which is read from content/LABEL/model.json.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class RulesOfAttribute(string label) : Attribute
{
    public string Label => label;
}

/// <summary>The machines that can be played, by game id.</summary>
public sealed class Casino
{
    private static readonly Lazy<ImmutableDictionary<string, Machine>> ShippedMachines = new(() => Load(Shipped.Machines, ContentFolder.Find()));

    private readonly ImmutableDictionary<string, Machine> machines;

    /// <summary>Creates a casino with all machines of the game's catalogue that have rules.</summary>
    /// <exception cref="InvalidDataException">A model is not valid.</exception>
    public Casino() : this(ShippedMachines.Value) { }

    /// <inheritdoc cref="Casino()"/>
    internal Casino(IReadOnlyList<GameModeConfigData> catalogue, string contentFolder) : this(Load(catalogue, contentFolder)) { }

    private Casino(ImmutableDictionary<string, Machine> machines) => this.machines = machines;

    public IEnumerable<Machine> Machines => machines.Values.OrderBy(machine => machine.Model.Name);

    public Machine? Find(string gameId) => machines.GetValueOrDefault(gameId);

    public Casino With(string gameId, Machine machine) => new(machines.SetItem(gameId, machine));

    public Casino Without(string gameId) => new(machines.Remove(gameId));

    private static ImmutableDictionary<string, Machine> Load(IReadOnlyList<GameModeConfigData> catalogue, string contentFolder)
    {
        var found = from rules in typeof(Casino).Assembly.GetTypes()
                    where rules.IsSubclassOf(typeof(Machine))
                    from mark in rules.GetCustomAttributes<RulesOfAttribute>()
                    from row in catalogue
                    where row.bundleLabel == mark.Label
                    select KeyValuePair.Create(row.id, Create(rules, Path.Combine(contentFolder, mark.Label, "model.json")));
        return found.ToImmutableDictionary();
    }

    private static Machine Create(Type rules, string modelPath)
    {
        var constructor = rules.GetConstructors().Single();
        object? model = ReadModel(modelPath, constructor.GetParameters().Single().ParameterType);
        var machine = (Machine)constructor.Invoke(BindingFlags.DoNotWrapExceptions, binder: null, [model], culture: null);
        return Levels.SmallestBet % machine.Model.Unit == 0
            ? machine
            : throw new InvalidDataException($"{machine.Model.Name}: 'unit' must be a divisor of the smallest bet, {Levels.SmallestBet}");
    }

    private static object? ReadModel(string path, Type type)
    {
        try
        {
            return JsonSerializer.Deserialize(File.ReadAllText(path), type, Json.Options);
        }
        catch (JsonException failure)
        {
            throw new InvalidDataException($"{path}: {failure.Message}", failure);
        }
    }
}
