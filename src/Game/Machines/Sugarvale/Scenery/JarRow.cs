using static Slot.Machines.Sugarvale.SugarvaleSoundDefine.AudioClip;

namespace Slot.Machines.Sugarvale;

/// <summary>The five jars under their lids.</summary>
internal sealed class JarRow : Node
{
    private const float SecondsBetweenJars = 0.12f;

    private readonly Jar[] jars = [.. Enumerable.Range(0, Sugarvale_SlotMachineController.Jars).Select(index => new Jar(index))];
    private bool isShown;

    public JarRow() => Children = [.. jars, Lids];

    public JackpotLids Lids { get; } = new();

    public void ShowNight(bool isNight, Duration fade) => Array.ForEach(jars, jar => jar.ShowNight(isNight, fade));

    /// <summary>Opens and closes jars until so many are open, counted from the left.</summary>
    /// <returns>Whether one is being opened before the player's eyes.</returns>
    public bool Show(int open)
    {
        int opened = 0;
        foreach (var (index, jar) in jars.Index())
        {
            bool isOpen = index < open;
            if (!isShown)
                jar.SetAtOnce(isOpen);
            else if (jar.IsOpen && !isOpen)
                jar.Close();
            else if (!jar.IsOpen && isOpen)
            {
                float late = SecondsBetweenJars * opened++;
                jar.Open(late);
                Lids.Hop(index, late);
            }
        }
        isShown = true;
        if (opened > 0)
            UiSound.Play(BAG_TEARS);
        return opened > 0;
    }
}
