namespace Engine;

/// <summary>
/// An asset that knows its size at once, and is unpacked in the background after its bundle has been opened. Whoever needs it
/// sooner waits for it alone, so a loading view is seen while the rest of its machine is still on the way.
/// </summary>
internal interface IPacked
{
    /// <summary>Unpacks it now, on any thread.</summary>
    void Unpack();
}
