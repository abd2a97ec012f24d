using System.Globalization;
using System.Text.Json;

namespace Soak;

/// <summary>
/// What a response of the server says about the picture of a machine. It is read by the field names that all machines share, so a new machine needs
/// nothing here.
/// </summary>
internal sealed class MachineResponse
{
    private static readonly string[] NotShown = ["strips", "figures", "bets", "gateway", "userResult", "kittyBank"];

    private readonly List<(int Position, double Number)> values = [];

    /// <param name="data">The "data" of the response to start-game, or to a step of a machine.</param>
    public MachineResponse(JsonElement data)
    {
        ReadCells(data.GetProperty("machineData"), name: "");
        Values = values.Where(_ => Boards.Count > 0).ToLookup(it => it.Position, it => it.Number); // otherwise they are positions in a bonus game
        IsSpin = data.GetProperty("machineData").EnumerateObject().Any(field => field.Name is "spinResult" or "lastSpinResult");
        RoundWin = NumberIn(data.GetProperty("roundWin"))!.Value;
        ReadNumbers(data, name: "");
    }

    /// <summary>The symbol ids of each board, row by row.</summary>
    public List<int[][]> Boards { get; } = [];

    /// <summary>The positions of all cells that the response mentions: those that win, are held, or have a value.</summary>
    public HashSet<int> Named { get; } = [];

    /// <summary>The positions of the cells on winning lines.</summary>
    public HashSet<int> Winners { get; } = [];

    /// <summary>For each board of a hold-and-spin game, the positions of the cells that are held.</summary>
    public List<int[]> Held { get; } = [];

    /// <summary>The numbers that belong to the cell at a position, in coins or in bets.</summary>
    public ILookup<int, double> Values { get; }

    /// <summary>Whether it answers a spin of the machine's own reels, or tells the last one. Otherwise it is a step of a bonus game.</summary>
    public bool IsSpin { get; }

    /// <summary>What the last paid spin has won so far, with its features.</summary>
    public double RoundWin { get; }

    /// <summary>
    /// All numbers except positions and symbols, and those that follow from them: the length and the sum of a list, what one count leaves of
    /// another, such as the spins left, and what a list leaves of the win, such as a feature's prize without the lines.
    /// </summary>
    public HashSet<double> Numbers { get; } = [0];

    private static bool IsPosition(string name) =>
        name is "icons" or "triggerId" or "restoredIconsIndexes" or "affectedData" || name.EndsWith("position", StringComparison.OrdinalIgnoreCase);

    private static double? NumberIn(JsonElement value) =>
        value.ValueKind is JsonValueKind.Number or JsonValueKind.String && double.TryParse(value.ToString(), CultureInfo.InvariantCulture, out double number)
            ? number
            : null;

    private void ReadCells(JsonElement value, string name)
    {
        if (name.StartsWith("viewReels"))
            Boards.Add(value.Deserialize<int[][]>()!);
        else if (value.ValueKind == JsonValueKind.Array)
        {
            foreach (var item in value.EnumerateArray())
                ReadCells(item, name);
            if (name.StartsWith("stickyData"))
                Held.Add([.. value.EnumerateArray().Select(cell => cell.GetProperty("position").GetInt32())]);
        }
        else if (value.ValueKind == JsonValueKind.Object)
            ReadFields([.. value.EnumerateObject()]);
        else if (IsPosition(name) && NumberIn(value) is { } position)
        {
            Named.Add((int)position);
            if (name == "icons")
                Winners.Add((int)position);
        }
    }

    private void ReadFields(JsonProperty[] fields)
    {
        foreach (var field in fields)
            ReadCells(field.Value, field.Name);
        values.AddRange(
            from place in fields
            where IsPosition(place.Name) && place.Value.ValueKind == JsonValueKind.Number
            from field in fields
            where !IsPosition(field.Name) && field.Name != "id" && NumberIn(field.Value) != null
            select (place.Value.GetInt32(), NumberIn(field.Value)!.Value));
    }

    /// <summary>Returns the first text of a list's item, which tells its kind.</summary>
    private static string? TextOf(JsonElement item) =>
        item.EnumerateObject().Select(field => field.Value).FirstOrDefault(value => value.ValueKind == JsonValueKind.String && NumberIn(value) == null).ToString();

    /// <summary>Returns the sum of a list of numbers, or for a list of objects, the sum of each field.</summary>
    private static IEnumerable<double> Sums(IEnumerable<JsonElement> items) =>
        from item in items
        from field in item.ValueKind == JsonValueKind.Object ? item.EnumerateObject().Select(field => (field.Name, field.Value)) : [("", item)]
        group NumberIn(field.Value) ?? 0 by field.Name into column
        select column.Sum();

    private void ReadNumbers(JsonElement value, string name)
    {
        bool isPosition = IsPosition(name) && !value.GetRawText().Contains('{'); // "affectedData" can also be a list of objects
        if (name == "id" || name.StartsWith("viewReels") || isPosition || NotShown.Contains(name))
            return;
        if (value.ValueKind == JsonValueKind.Array)
        {
            JsonElement[] items = [.. value.EnumerateArray()];
            Array.ForEach(items, item => ReadNumbers(item, name));
            Numbers.Add(items.Length);
            Numbers.UnionWith(Sums(items));
            Numbers.UnionWith(items.Where(item => item.ValueKind == JsonValueKind.Object).GroupBy(TextOf).SelectMany(Sums));
        }
        else if (value.ValueKind == JsonValueKind.Object)
        {
            JsonProperty[] fields = [.. value.EnumerateObject()];
            Array.ForEach(fields, field => ReadNumbers(field.Value, field.Name));
            double[] counts = [.. fields.Where(field => field.Value.ValueKind == JsonValueKind.Number).Select(field => field.Value.GetDouble())];
            double[] wins = [.. fields.Where(field => field.Name == "winAmount").Select(field => NumberIn(field.Value)).OfType<double>()];
            double[] sums = [.. fields.Where(field => field.Value.ValueKind == JsonValueKind.Array).SelectMany(list => Sums(list.Value.EnumerateArray()))];
            Numbers.UnionWith(from whole in counts from part in counts select whole - part);
            Numbers.UnionWith(from win in wins from sum in sums select win - sum);
        }
        else if (NumberIn(value) is { } number)
            Numbers.Add(number);
    }
}
