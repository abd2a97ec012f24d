using Slot.Machines.Orchardine;

namespace Gallery.Machines.Orchardine;

public sealed class OrchardineSymbolsPage() : SymbolsPage(OrchardineArt.Symbols, ground: new(0xFFFFE9BC),
    "bar", "leaf", "wild", "basket", "apple", "pear", "grapes", "a", "k", "q", "j", "bonus");
