using Slot.Kit;

namespace Slot.Machines.Halvenmoor;

/// <summary>The wood of the desk, in each of its lights.</summary>
public sealed class HalvenmoorBackdrop(Room first = Room.Desk) : ChangingBackdrop<Room>(room => new Image(HalvenmoorArt.Scenery.Land(room)), first);
