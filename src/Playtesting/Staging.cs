using Server.Machines;
using Slot.Kit;
using Slot.Machines.Orchardine;

namespace Playtesting;

/// <summary>Plays Orchardine into a chosen state, through the real game and server. Only the <see cref="Draws"/> are scripted.</summary>
public sealed class Staging : Behaviour
{
    /// <summary>So many spins of <see cref="Draws.FiveCoins"/> fill the meter.</summary>
    public const int SpinsToFillMeter = 12;

    private const long SmallestBet = 10_000;

    /// <param name="sandbox">Not yet started.</param>
    public Staging(Sandbox sandbox)
    {
        sandbox.Options = sandbox.Options with { Chance = Chance };
        Stage.Add(this);
    }

    public static OrchardineController Machine => (OrchardineController)GameModeManager.Instance.CurGameModeController!;

    public static bool IsIdle => GameModeManager.Instance.IsPlaying && Machine.GameModeState == EGameModeState.ReadyToSpin && !Gate.IsBusy;

    public ScriptedChance Chance { get; } = new();

    /// <summary>From the lobby. Is over when the machine is seen.</summary>
    public static Flow Enter() =>
        GameModeManager.Instance.PlayMode(GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict[OrchardineScope.GameId], null);

    public static Flow OpenPayTable() => Machine.GameplayMenu!.FindAll<MenuBoard>()[0].OnPayTableButtonClicked();

    /// <summary>Before entering: coins go into the meter, as if on an earlier visit.</summary>
    public async Flow CollectCoins(int spins)
    {
        for (int spin = 0; spin < spins; spin++)
            await SpinUnseen(Draws.FiveCoins);
    }

    public Flow SpinUnseen(int[] draws)
    {
        Chance.Add(draws);
        return SlotService.Spin<BaseMachineDataSpin>(OrchardineScope.GameId, new() { Bet = SmallestBet });
    }

    /// <summary>Starts a spin. Further draws are for what it sets off.</summary>
    public void Spin(params IEnumerable<int> draws)
    {
        Chance.Add(draws);
        Machine.StartSpin();
    }

    /// <summary>Waits until it has come to rest.</summary>
    public async Flow<T> Popup<T>() where T : Popup
    {
        var popup = Machine.Popups.GetView<T>()!;
        await Until(() => Machine.Popups.IsGuiOnTopOfStack(popup));
        await RealSeconds(popup.AnimationTime);
        return popup;
    }

    public async Flow Confirm<T>() where T : ConfirmPopup
    {
        var popup = await Popup<T>();
        popup.Button.Button.Click();
        await popup.Closed;
    }

    public async Flow TurnWheel()
    {
        var popup = await Popup<LuckySpinPopup>();
        await RealSeconds(2);
        popup.SpinButton.Button.Click();
    }
}
