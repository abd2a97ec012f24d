using Art;
using Protocol.Models;
using Server.Machines.Group1;
using Server.Players;

namespace Server.Machines;

/// <summary>The machines that can be played: those that have rules here and a model in their content folder.</summary>
public sealed class Casino
{
    private static readonly Dictionary<string, Func<string, Machine>> RulesByLabel = new()
    {
        ["orchardine"] = model => new Orchardine(Json.Read<OrchardineModel>(model)),
    };

    private readonly Dictionary<string, Machine> machines = [];

    /// <exception cref="InvalidDataException">A model has a fault.</exception>
    public Casino()
    {
        string content = ContentFolder.Find();
        foreach (var row in Shipped.Machines.Where(row => RulesByLabel.ContainsKey(row.bundleLabel)))
        {
            var machine = RulesByLabel[row.bundleLabel](File.ReadAllText(Path.Combine(content, row.bundleLabel, "model.json")));
            if (Levels.SmallestBet % machine.Model.Unit != 0)
                throw new InvalidDataException($"{machine.Model.Name}: the bets are not whole numbers of its unit");
            machines[row.id] = machine;
        }
    }

    public IEnumerable<Machine> Machines => machines.Values;

    public Machine? Find(string gameId) => machines.GetValueOrDefault(gameId);
}
