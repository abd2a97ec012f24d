using Protocol.SlotGroup10;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Triplume.TriplumeArt;
using Outcome = Protocol.PlayBonusData<Protocol.SlotGroup1.Triplume_MachinePlayBonusGameData>;
using Triplume_MachinePlayBonusGameData = Protocol.SlotGroup1.Triplume_MachinePlayBonusGameData;

namespace Slot.Machines.Triplume;
/// <summary>The popup of the bonus game: the peacock's tail turns as a wheel, and stops on the feather that the server has chosen.</summary>
public sealed class Triplume_Wheel : Popup
{
    private const int Feathers = 36;

    private readonly Performer host = new(Wheel.Host) { Position = At(960, 586) };
    private readonly WheelPointer pointer = new() { Position = At(960, 20) };
    private readonly Emitter down = FlyingDown.Create(), stars = Sparkles.Stars(count: 26, speed: 1500);
    private readonly Triplume_MiniGameWinController miniGameWinController;
    private Completion opens = new();
    private LargeNumber totalBet;

    public Triplume_Wheel()
    {
        HasVeil = true;
        AnimationTime = 0.3f;
        EntryMode = EntryMode.FADE;
        ExitMode = EntryMode.FADE;
        stars.PlaysWhenEnabled = false;
        miniGameWinController = new(host);
        Contents =
        [
            new Backdrop(Content.Get<Sprite>(Scenery.Gala)),
            new Image(Wheel.Stand) { Position = At(960, 934) },
            Tail,
            new Node { Position = Tail.Position, Children = [stars, down] },
            host,
            miniGameWinController,
            pointer,
            SpinButton,
        ];
    }

    public PeacockTail Tail { get; } = new() { Position = At(960, 562) };

    public SpinButton SpinButton { get; } = new() { Position = At(1688, 850) };

    /// <summary>Whether the wheel has stopped, and its win is being shown.</summary>
    public bool IsWon => miniGameWinController.IsShowing;

    public Triplume_MiniGameResult Result => miniGameWinController.Result;

    public override void Initialize(PopupController controller)
    {
        PrePushAction.Listen(this, PauseUntilClosed);
        host.CueReached.Listen(this, _ => opens.Set());
        host.Completed.Listen(this, _ => opens.Set()); // in case the clip has no cue
        Tail.PiecePassed.Listen(this, pointer.Knock);
    }

    /// <summary>Prepares the wheel and the jackpots. Must be called right after the popup has been opened.</summary>
    public void Init(Triplume_MachineStartBonusGameData start, JackpotPrize jackpotPrize, LargeNumber poolPrize)
    {
        totalBet = start.TotalBet;
        Tail.Init(start.WheelReward);
        miniGameWinController.Init(jackpotPrize, totalBet, poolPrize);
    }

    /// <summary>Plays the wheel, and returns the server's response when the popup has closed.</summary>
    /// <param name="request">Requests the outcome from the server. Returns null if that fails; the player then leaves the machine.</param>
    public async Flow<Outcome> Play(Func<Flow<Outcome?>> request)
    {
        var outcome = new Completion<Outcome>();
        RunAndPop(SpinWheel(request, outcome));
        await Closed;
        return await outcome;
    }

    private async Flow SpinWheel(Func<Flow<Outcome?>> request, Completion<Outcome> outcome)
    {
        await OpenTail();
        await SpinButton.NextPress();
        UiSound.Play(TriplumeSoundDefine.AudioClip.SPIN_TRIGGER);
        Run(RequestOutcome());
        await Tail.SpinUp();
        var result = (await outcome).MachineData!;
        var feature = result.Features.FirstOrDefault() ?? new();
        await StopAt(feature);
        bool isJackpot = feature.TriggerType == MiniGameConstants.JACKPOT;
        GameModeManager.Instance.LogEvent(isJackpot ? "Jackpot" : "MiniGame_Result", isJackpot ? feature.TargetType : feature.Value);
        await miniGameWinController.ShowWin(feature, result.WinAmount, totalBet);
        await Tail.Fold();

        async Flow RequestOutcome()
        {
            if (await request() is { } response)
                outcome.Set(response);
        }
    }

    private async Flow OpenTail()
    {
        opens = new();
        host.Perform("Spread");
        await opens;
        UiSound.Play(TriplumeSoundDefine.AudioClip.SPIN_TRIGGER);
        down.Burst(Feathers);
        stars.Play();
        await Tail.Open();
        miniGameWinController.Glitter();
    }

    private async Flow StopAt(Feature feature)
    {
        if (Tail.Pieces.FirstOrDefault(piece => piece.Type == feature.TriggerType && piece.Value == feature.Value) is { } piece)
            await Tail.StopAt(piece);
        else
            Log.Error($"The wheel has no segment {feature.TriggerType} {feature.Value}"); // the win is already paid, so its result is still shown
    }
}
