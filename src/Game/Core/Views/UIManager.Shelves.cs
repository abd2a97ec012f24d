using Slot.Core.ContentBundleModule;

namespace Slot.Core;

/// <summary>How views are made, kept, and let go with their content.</summary>
public sealed partial class UIManager
{
    private readonly Dictionary<string, Shelf> shelves = [];

    /// <summary>Says how a view is made. Its labels are loaded before that, and stay as long as any such view exists.</summary>
    public void Register(string identifier, Func<BaseUIView> template, params string[] labels) =>
        shelves[identifier] = new(identifier, template, labels);

    public bool IsRegistered(string identifier) => shelves.ContainsKey(identifier);

    /// <summary>Makes a view before it is needed, so that it opens without delay. False if none was made.</summary>
    public async Flow<bool> TryCacheViewAsync(string identifier, bool forceCacheMultiple = false)
    {
        if (ShelfOf(identifier) is not { } shelf || shelf.Closed.Count > 0 && !forceCacheMultiple)
            return false;
        if (await Make(shelf) is not { } view)
            return false;
        shelf.Closed.Push(view);
        return true;
    }

    public int GetCurCachedViewCount(string identifier) => shelves.GetValueOrDefault(identifier)?.Closed.Count ?? 0;

    public void DestroyCachedViews(string identifier)
    {
        while (shelves.TryGetValue(identifier, out var shelf) && shelf.Closed.TryPop(out var view))
        {
            view.Destroy();
            PutAway(view);
        }
    }

    /// <summary>
    /// When forced, destroys all views of that name, which releases their content. Otherwise it does nothing: content is always
    /// released with its last view.
    /// </summary>
    public void UnloadContentBundleUI(string identifier, bool force)
    {
        if (!force || !IsRegistered(identifier))
            return;
        CloseAll(identifier, destroy: true);
        DestroyCachedViews(identifier);
    }

    protected override void OnDestroyed()
    {
        foreach (var view in shelves.Values.SelectMany(shelf => shelf.Closed))
            view.Destroy();
    }

    private static async Flow<BaseUIView?> Make(Shelf shelf)
    {
        List<IDisposable> content = [];
        BaseUIView? view = null;
        try
        {
            foreach (string label in shelf.Labels)
            {
                if (await ContentBundleManager.I.LoadLabel(label) is not { } use)
                    return null;
                content.Add(use);
            }
            if (TryRun(() => view = shelf.Template()))
            {
                view!.Identifier = shelf.Identifier;
                shelf.ContentOf.Add(view, content);
            }
            return view;
        }
        finally
        {
            if (view == null)
                content.ForEach(use => use.Dispose());
        }
    }

    private Shelf? ShelfOf(string identifier)
    {
        if (!shelves.TryGetValue(identifier, out var shelf))
            Log.Error($"No view is registered as \"{identifier}\"");
        return shelf;
    }

    private void PutAway(BaseUIView view)
    {
        var shelf = shelves[view.Identifier];
        if (view.Exists)
        {
            view.Leave();
            shelf.Closed.Push(view);
        }
        else if (shelf.ContentOf.Remove(view, out var content))
            Run(Release(content));
    }

    /// <summary>Waits a frame first: the view may still be drawn in this one, and the next view may need the same content.</summary>
    private async Flow Release(List<IDisposable> content)
    {
        using (new Scope(() => content.ForEach(use => use.Dispose())))
            await NextFrame;
    }

    private sealed record Shelf(string Identifier, Func<BaseUIView> Template, string[] Labels)
    {
        public Stack<BaseUIView> Closed { get; } = [];

        public Dictionary<BaseUIView, List<IDisposable>> ContentOf { get; } = [];
    }
}
