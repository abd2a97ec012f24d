using System.Collections;

namespace Slot.Core;

public enum WeightErrorHandlingType { SetWeightToOne, ThrowExceptionOnAdd }

public readonly record struct WeightedListItem<T>(T Item, int Weight);

/// <summary>
/// A list from which <see cref="Next"/> picks random items in constant time, with the odds given by their weights. If a change throws an exception,
/// the list stays as it was.
/// </summary>
public sealed class WeightedList<T>(Random? rand = null) : IReadOnlyList<T>
{
    private readonly Random random = rand ?? new();
    private readonly List<T> items = [];
    private readonly List<int> weights = [];
    private AliasTable table = new([]);

    public WeightedList(IEnumerable<WeightedListItem<T>> listItems, Random? rand = null) : this(rand) => Add(listItems);

    /// <summary>Whether a weight below 1 is replaced by 1 or causes an exception.</summary>
    public WeightErrorHandlingType BadWeightErrorHandling { get; set; }

    public int TotalWeight => checked((int)table.Total);

    public int MinWeight => weights.DefaultIfEmpty().Min();

    public int MaxWeight => weights.DefaultIfEmpty().Max();

    public int Count => items.Count;

    public IReadOnlyList<T> Items => items.AsReadOnly();

    private bool IsStrict => BadWeightErrorHandling == WeightErrorHandlingType.ThrowExceptionOnAdd;

    public T this[int index] => items[index];

    public static int FixWeightSetToOne(int weight) => Math.Max(weight, 1);

    public static int FixWeightExceptionOnAdd(int weight) => weight > 0 ? weight : throw new ArgumentException("Weight cannot be non-positive");

    public int FixWeight(int weight) => IsStrict ? FixWeightExceptionOnAdd(weight) : FixWeightSetToOne(weight);

    /// <summary>Returns a random item, with the odds given by the weights. Returns the default value if the list is empty.</summary>
    public T? Next() => Count == 0 ? default : items[table.Draw(random)];

    public void Add(T item, int weight) => Insert(Count, item, weight);

    public void Add(IEnumerable<WeightedListItem<T>> listItems) => Insert(Count, [.. listItems]);

    public void Insert(int index, T item, int weight) => Insert(index, [new(item, weight)]);

    public void Remove(T item) => RemoveAt(IndexOf(item));

    public void RemoveAt(int index)
    {
        items.RemoveAt(index);
        weights.RemoveAt(index);
        Recalculate();
    }

    public void Clear()
    {
        items.Clear();
        weights.Clear();
        Recalculate();
    }

    public bool Contains(T item) => items.Contains(item);

    public int IndexOf(T item) => items.IndexOf(item);

    public int GetWeightOf(T item) => GetWeightAtIndex(IndexOf(item));

    public int GetWeightAtIndex(int index) => weights[index];

    public void SetWeight(T item, int newWeight) => SetWeightAtIndex(IndexOf(item), newWeight);

    public void SetWeightAtIndex(int index, int newWeight)
    {
        weights[index] = FixWeight(newWeight);
        Recalculate();
    }

    public void AddWeightToAll(int weight)
    {
        if (IsStrict && weight + MinWeight < 1)
            throw new ArgumentException($"Subtracting {-weight} from all items would set weight to non-positive for at least one element.");
        ChangeAll(old => old + weight);
    }

    public void SubtractWeightFromAll(int weight) => AddWeightToAll(-weight);

    public void SetWeightOfAll(int weight)
    {
        if (IsStrict && weight < 1)
            throw new ArgumentException("Weight cannot be non-positive.");
        ChangeAll(_ => weight);
    }

    public IEnumerator<T> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString()
    {
        string pairs = string.Join(", ", items.Zip(weights, (item, weight) => $"{item}:{weight}"));
        return $"WeightedList<{typeof(T).Name}>: TotalWeight:{TotalWeight}, Min:{MinWeight}, Max:{MaxWeight}, Count:{Count}, {{{pairs}}}";
    }

    private void Insert(int index, WeightedListItem<T>[] added)
    {
        weights.InsertRange(index, Array.ConvertAll(added, it => FixWeight(it.Weight)));
        items.InsertRange(index, added.Select(it => it.Item));
        Recalculate();
    }

    private void ChangeAll(Func<int, int> change)
    {
        int[] changed = [.. weights.Select(weight => FixWeight(change(weight)))];
        weights.Clear();
        weights.AddRange(changed);
        Recalculate();
    }

    private void Recalculate() => table = new(weights);
}
