using System.Collections;

namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>Finds the node closest to a point, among many. After nodes have moved, call <see cref="UpdatePositions()"/>.</summary>
/// <param name="just2D">Whether only x and z count, as on a floor. Use false for nodes on the flat stage, which have x and y.</param>
public class NKdTree<T>(bool just2D = false) : IReadOnlyList<T> where T : Node
{
    private readonly List<KdNode> nodes = [], visited = [];
    private double lastUpdate = double.NegativeInfinity;

    public int Count => nodes.Count;

    public bool IsReadOnly => false;

    public float AverageSearchLength { get; private set; }

    public float AverageSearchDeep { get; private set; }

    /// <summary>The node with this index, in the order in which they were added.</summary>
    public T this[int key] => nodes[key].Item;

    public void Add(T item)
    {
        nodes.Add(new(item));
        Hang(nodes[^1]);
    }

    public void AddAll(IEnumerable<T> items)
    {
        foreach (var item in items)
            Add(item);
    }

    public T? Find(Predicate<T> match) => this.FirstOrDefault(match.Invoke);

    public NKdTree<T> FindAll(Predicate<T> match)
    {
        var found = new NKdTree<T>(just2D);
        found.AddAll(this.Where(match.Invoke));
        return found;
    }

    public int CountAll(Predicate<T> match) => this.Count(match.Invoke);

    public void RemoveAt(int i)
    {
        nodes.RemoveAt(i);
        UpdatePositions();
    }

    public void RemoveAll(Predicate<T> match)
    {
        nodes.RemoveAll(node => match(node.Item));
        UpdatePositions();
    }

    public void Clear() => nodes.Clear();

    public void UpdatePositions()
    {
        foreach (var node in nodes)
            Hang(node);
    }

    /// <summary>Updates the tree after nodes have moved, but at most <paramref name="rate"/> times per second of game time.</summary>
    public void UpdatePositions(float rate)
    {
        double now = Stage.Current.GameTime.Now;
        if (now - lastUpdate < 1 / rate)
            return;
        lastUpdate = now;
        UpdatePositions();
    }

    public List<T> ToList() => nodes.ConvertAll(static node => node.Item);

    public T? FindClosest(Vector3 position)
    {
        visited.Clear();
        if (Count == 0)
            return null;
        var best = nodes[0];
        float shortest = float.MaxValue;
        visited.Add(best);
        for (int next = 0; next < visited.Count; next++)
        {
            var node = visited[next];
            var offset = node.Item.WorldPoint - position;
            float distance = (just2D ? offset with { Y = 0 } : offset).LengthSquared(), toSplit = offset[AxisOf(node)];
            if (distance < shortest)
            {
                best = node;
                shortest = distance;
            }
            var (near, far) = toSplit > 0 ? (node.Left, node.Right) : (node.Right, node.Left);
            if (near != null)
                visited.Add(near);
            if (far != null && shortest > toSplit * toSplit)
                visited.Add(far);
        }
        AverageSearchLength = (AverageSearchLength * 99 + visited.Count) / 100;
        AverageSearchDeep = (AverageSearchDeep * 99 + best.Level) / 100;
        return best.Item;
    }

    /// <summary>Returns the nodes that a search for the closest one checks. They are not sorted by distance, and some can be far away.</summary>
    public List<T> FindClose(Vector3 position)
    {
        FindClosest(position);
        return visited.ConvertAll(static node => node.Item);
    }

    public IEnumerator<T> GetEnumerator() => nodes.Select(static node => node.Item).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Inserts the node into the tree as a leaf. The first one is the root.</summary>
    private void Hang(KdNode leaf)
    {
        leaf.Left = null;
        leaf.Right = null;
        leaf.Level = 0;
        var point = leaf.Item.WorldPoint;
        for (var node = nodes[0]; node != leaf; node = Side(node, point) ??= leaf)
            leaf.Level++;
    }

    private int AxisOf(KdNode node) => just2D ? node.Level % 2 * 2 : node.Level % 3;

    private ref KdNode? Side(KdNode node, Vector3 point) =>
        ref point[AxisOf(node)] < node.Item.WorldPoint[AxisOf(node)] ? ref node.Left : ref node.Right;

    private sealed class KdNode(T item)
    {
        public KdNode? Left, Right;
        public int Level;

        public T Item => item;
    }
}
