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
    private static readonly Lazy<ImmutableDictionary<string, Machine>> ShippedMachines = new(Load);

    private readonly ImmutableDictionary<string, Machine> machines;

    /// <summary>Creates a casino with all machines of the game's catalogue that have rules.</summary>
    /// <exception cref="InvalidDataException">A model is not valid.</exception>
    public Casino() : this(ShippedMachines.Value) { }

    private Casino(ImmutableDictionary<string, Machine> machines) => this.machines = machines;

    public IEnumerable<Machine> Machines => machines.Values.OrderBy(machine => machine.Model.Name);

    public Machine? Find(string gameId) => machines.GetValueOrDefault(gameId);

    public Casino With(string gameId, Machine machine) => new(machines.SetItem(gameId, machine));

    public Casino Without(string gameId) => new(machines.Remove(gameId));

    private static ImmutableDictionary<string, Machine> Load()
    {
        var found = from rules in typeof(Casino).Assembly.GetTypes()
                    where rules.IsSubclassOf(typeof(Machine))
                    from mark in rules.GetCustomAttributes<RulesOfAttribute>()
                    select KeyValuePair.Create(Shipped.Machines.Single(row => row.bundleLabel == mark.Label).id, Create(rules, mark.Label));
        return found.ToImmutableDictionary();
    }

    private static Machine Create(Type rules, string label)
    {
        var constructor = rules.GetConstructors().Single();
        string text = File.ReadAllText(Path.Combine(ContentFolder.Find(), label, "model.json"));
        object? model = JsonSerializer.Deserialize(text, constructor.GetParameters().Single().ParameterType, Json.Options);
        var machine = (Machine)constructor.Invoke(BindingFlags.DoNotWrapExceptions, binder: null, [model], culture: null);
        return Levels.SmallestBet % machine.Model.Unit == 0
            ? machine
            : throw new InvalidDataException($"{machine.Model.Name}: 'unit' must be a divisor of the smallest bet, {Levels.SmallestBet}");
    }
}
