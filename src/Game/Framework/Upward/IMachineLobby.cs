namespace Slot.Core;

/// <summary>The lobby, as the way into a machine and out of it needs it.</summary>
public interface IMachineLobby : ILobby
{
    Flow Close();

    /// <summary>As <see cref="ILobby.Open"/>, with the coin bonus among its entry popups.</summary>
    Flow OpenAfterMachine();
}
