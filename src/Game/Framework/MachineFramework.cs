namespace Slot.Core;

/// <summary>What all machines share signs on here.</summary>
public static class MachineFramework
{
    public static void SignOn()
    {
        Services.Add(new GameModeManager());
        UIManager.Instance.Register(GameplayMenu.Id, () => new GameplayMenu());
    }
}
