using Slot.Reels;
using SlotMachine.Core.SM;

namespace Slot.Kit;

/// <summary>Its passing faces are drawn from the strip that the server turns, so none teases that cannot land here.</summary>
public sealed class LineReel : SM_SlotGroup
{
    protected override SymbolDef GetRandomSymbol(SymbolTable symbols) => ((LineBoard)Board).Strips?[SlotIndex] is { } strip
        ? symbols.SymbolsDict[strip[RandomDraw.Between(0, strip.Length)]]
        : base.GetRandomSymbol(symbols);
}
