using Server.Machines;
using Slot.Kit;

namespace Playtesting;

/// <summary>Brings any machine into a chosen state, through the real game and server. Conditions choose the outcomes of its steps.</summary>
public sealed class Staging : Behaviour
{
    private readonly Sandbox sandbox;
    private readonly string gameId;

    /// <param name="sandbox">A sandbox that has not started yet.</param>
    /// <param name="chance">The <see cref="Chance"/> of an earlier staging, to keep the steps that are staged there. Null for a new one.</param>
    public Staging(Sandbox sandbox, string gameId, StagedChance? chance = null)
    {
        this.sandbox = sandbox;
        this.gameId = gameId;
        Chance = chance ?? new();
        sandbox.Options = sandbox.Options with { Chance = Chance };
        Stage.Add(this);
    }

    public static BaseGameModeController Machine => GameModeManager.Instance.CurGameModeController!;

    /// <summary>Whether a machine is open and ready for the next spin.</summary>
    public static bool IsIdle => GameModeManager.Instance.IsPlaying && Machine.GameModeState == EGameModeState.ReadyToSpin && !Gate.IsBusy;

    public StagedChance Chance { get; }

    /// <summary>Whether a machine's question at every entry is answered with the player's previous choice. If not, the caller answers it.</summary>
    public bool AnswersEntryQuestion { get; set; } = true;

    /// <summary>The rules by which the server plays the machine.</summary>
    public Machine Rules => (sandbox.Options.Casino ?? new()).Find(gameId) ?? throw new InvalidOperationException($"Unknown machine '{gameId}'");

    public static Flow OpenPayTable() => Machine.GameplayMenu!.FindAll<MenuBoard>()[0].OnPayTableButtonClicked();

    /// <summary>Opens the machine from the lobby, at the lowest bet if the player has never played it, and ends when it is shown.</summary>
    public async Flow Enter()
    {
        await WaitForTask(sandbox.LeaveAtLowestBet(gameId));
        await GameModeManager.Instance.PlayMode(GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict[gameId], null);
        await AnswerEntryQuestion();
    }

    /// <inheritdoc cref="StagedChance.Next(IEnumerable{Predicate{Trial}})"/>
    public void Next(params IEnumerable<Predicate<Trial>> conditions) => Chance.Next(conditions);

    /// <summary>Starts a spin whose outcome meets the first condition. Further conditions are for the steps that it sets off.</summary>
    public void Spin(params IEnumerable<Predicate<Trial>> conditions)
    {
        Next(conditions);
        Machine.StartSpin();
    }

    /// <summary>Plays a spin on the server before the machine is opened. The features that it starts are still to be played.</summary>
    public Flow SpinUnseen(Predicate<Trial> condition)
    {
        Next(condition);
        return SlotService.Spin<BaseMachineDataSpin>(gameId, new() { Bet = Rules.Plays[0].Bet });
    }

    /// <summary>Resets the player's state on the machine to the initial one, with this change. If the machine is open, it is loaded again.</summary>
    public Flow Place<TState>(Func<TState, TState> change) where TState : MachineState =>
        Place(change((TState)(Rules.InitialState with { Bet = Rules.Plays[0].Bet })));

    /// <summary>Stages a paid spin and its steps up to one that meets the condition, and sets the state for it. The caller starts the spin.</summary>
    /// <param name="keepsState">Whether the state for it is reached from the player's own, with its meters, and not from a new player's.</param>
    public async Flow Approach(Predicate<Trial> condition, PlayStyle? style = null, bool keepsState = false)
    {
        MachineState? own = null;
        if (keepsState)
            await WaitForTask(sandbox.Act(call => own = StateTable.Load(call, gameId, Rules, log: _ => { })));
        var round = StagedRound.Find(Rules, condition, style, from: own?.Due() == Move.Spin ? own : null);
        Chance.Next(round);
        await Place(round.Before);
    }

    /// <summary>Waits until a popup of this type is on top and its opening animation has ended, and returns it.</summary>
    public async Flow<T> Popup<T>() where T : Popup
    {
        T? popup = null;
        await Until(() => (popup = Stage.FindAll<T>().FirstOrDefault(it => it.Get<PopupController>().IsGuiOnTopOfStack(it))) != null);
        await RealSeconds(popup!.AnimationTime);
        return popup;
    }

    public async Flow Confirm<T>() where T : ConfirmPopup
    {
        var popup = await Popup<T>();
        popup.Button.Button.Click();
        await popup.Closed;
    }

    /// <summary>Waits until the wheel of a <see cref="LuckySpinPopup"/> can be turned, and turns it.</summary>
    public async Flow TurnWheel()
    {
        var popup = await Popup<LuckySpinPopup>();
        await RealSeconds(2);
        popup.SpinButton.Button.Click();
    }

    private async Flow Place(MachineState state)
    {
        await WaitForTask(sandbox.Act(call => StateTable.Save(call, gameId, state)));
        if (!GameModeManager.Instance.IsPlaying)
            return;
        await GameModeManager.Instance.ReloadMode();
        await AnswerEntryQuestion();
    }

    private async Flow AnswerEntryQuestion()
    {
        if (!AnswersEntryQuestion || Stage.FindAll<IEntryQuestion>().FirstOrDefault() is not { } question)
            return;
        if (question.Active)
            await question.KeepChoice();
        else
            Run(AnswerLater(question));
    }

    /// <summary>Answers the question once the machine asks it, which may be after a feature that the player had left unfinished.</summary>
    private async Flow AnswerLater(IEntryQuestion question)
    {
        await Until(() => question.Active || !GameModeManager.Instance.IsPlaying || Machine.GameModeState != EGameModeState.Init);
        if (question.Active)
            await question.KeepChoice();
    }
}
