namespace Slot.Reels;

/// <summary>One kind of face.</summary>
public class SymbolDef
{
    /// <summary>The symbol's number, as the server names it.</summary>
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public Sprite? IconSprite { get; set; }

    /// <summary>Shown instead while the reel runs fast.</summary>
    public Sprite? BlurredSprite { get; set; }

    /// <summary>The same face in parts. If it has the clip "Land", that is played when its reel stops.</summary>
    public Puppet? Puppet { get; set; }

    public string SkinName { get; init; } = Puppet.DefaultSkin;

    /// <summary>Cells above each other that one picture covers. A result names the symbol in each of them.</summary>
    public int Height { get; init; } = 1;

    /// <summary>An amount above zero is written on it.</summary>
    public bool IsHaveValue { get; init; }

    public bool IsWildFreeSpin { get; init; }

    public virtual Flow Init() => LoadAsset();

    public virtual Flow LoadAsset() => Flow.Done;

    public virtual void UnloadAsset() { }
}

/// <summary>The faces of a machine. Those that pass on a turning reel are drawn from here, and mean nothing.</summary>
public class SymbolTable : ConfigSO
{
    /// <summary>The symbols by id, in the order in which they were added.</summary>
    public OrderedDictionary<int, SymbolDef> SymbolsDict { get; init; } = [];

    public virtual Flow Init() => Flow.All([.. SymbolsDict.Values.Select(symbol => symbol.Init())]);

    public virtual void Clear()
    {
        foreach (var symbol in SymbolsDict.Values)
            symbol.UnloadAsset();
    }

    public SymbolDef GetRandomSymbol() => GetRandomSymbolExceptSomeLast(0);

    /// <summary>The first one, if that would leave none.</summary>
    public SymbolDef GetRandomSymbolExceptSomeLast(int last) =>
        SymbolsDict.GetAt(RandomDraw.Between(0, Math.Max(SymbolsDict.Count - last, 0))).Value;

    /// <summary>Null if that leaves none.</summary>
    public SymbolDef? GetRandomSymbol(params ReadOnlySpan<int> excludeIds)
    {
        SymbolDef? drawn = null;
        int allowed = 0;
        foreach (var (id, symbol) in SymbolsDict)
            if (!excludeIds.Contains(id) && RandomDraw.Between(0, ++allowed) == 0)
                drawn = symbol; // the nth takes over with a chance of 1 in n, which makes all equally likely without a list
        return drawn;
    }

    public SymbolDef GetSymbolById(int id) => SymbolsDict[id];

    public SymbolDef GetFreeSpinSymbol() => SymbolsDict.Values.First(symbol => symbol.IsWildFreeSpin);
}
