using SlotMachine.Core.SM.SO.Settings;

namespace Slot.Kit;

/// <summary>The effects that a symbol shows when it wins.</summary>
[Flags]
public enum PrivateWinSymbolType { None = 0, Anim = 2, Outline = 4, All = Anim | Outline }

public class LineSymbol : SM_Symbol
{
    public PrivateWinSymbolType PrivateWinSymbolType { get; init; }

    /// <summary>A symbol wins with the puppet with which it lands.</summary>
    public Puppet? LoadedWinSkeletonDataAsset
    {
        get => Puppet;
        set => Puppet = value;
    }
}
