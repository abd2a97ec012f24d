namespace Slot.Core;

// What a machine asks of the folders above. Each is a service on the stage; while there is none, nothing is due.

public interface IMachineLobby : ILobby
{
    Flow Close();

    /// <summary>As <see cref="ILobby.Open"/>, with the coin bonus among its entry popups.</summary>
    Flow OpenAfterMachine();
}

public interface IMachineTutorial
{
    bool IsTutorialComplete { get; }

    /// <summary>The player enters a machine.</summary>
    Flow ChangeStep();

    /// <summary>The machine stands ready.</summary>
    Flow ActiveStepFinal();

    /// <summary>The player leaves it.</summary>
    Flow StepComplete();

    static IMachineTutorial? Unfinished => Services.Find<IMachineTutorial>() is { IsTutorialComplete: false } tutorial ? tutorial : null;
}

public interface IDailyQuests
{
    /// <summary>Holds the popups of completed quests back. The hold also ends with its holder.</summary>
    void RegisterPending(Actor holder);

    /// <summary>Is over when the popups that were held back have closed.</summary>
    Flow UnRegisterPending(Actor holder);
}

public interface IKittyBank
{
    void SetData(KittyBank kittyBank);
}

public interface IAdsBonus
{
    /// <summary>Is over at once if no offer is due, else when its popup has closed.</summary>
    Flow TryShowCoinBonusGameplay(LargeNumber totalBet);
}

public interface IShop
{
    Flow Open(int tab);
}
