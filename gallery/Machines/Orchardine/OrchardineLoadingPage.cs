using Slot.Machines.Orchardine;

namespace Gallery.Machines.Orchardine;

public sealed class OrchardineLoadingPage() : MachineLoadingPage<Orchardine_GameModeLoadingUI>("orchardine");
