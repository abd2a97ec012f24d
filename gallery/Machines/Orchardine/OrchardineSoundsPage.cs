using Gallery.Sounds;

namespace Gallery.Machines.Orchardine;

public sealed class OrchardineSoundsPage() : SoundsPage("orchardine", "Orchardine's sounds, and the common ones in its key", columns: 7);
