using Server.Machines;
using Slot.Kit;
using Slot.Machines.Orchardine;

namespace Tests.Machines.Orchardine;

/// <summary>A player in the lobby of the real game, and a real server whose draws can be scripted. Buttons are pressed with a finger.</summary>
public abstract class OrchardineTest : GameTest
{
    protected const long Bet = 10_000;

    protected OrchardineTest() => Start();

    protected Staging Staging { get; private set; } = null!;

    protected static OrchardineController Machine => Staging.Machine;

    protected static BonusMeter Meter => Machine.Board.Wins.Meter;

    protected int SpinsSent => Line.SentTo("/game/spin").Count;

    /// <summary>The addresses of the machine's music that plays, and "another" for each other sound that loops.</summary>
    protected IEnumerable<string> Loops => Stage.Mixer.Voices.Where(voice => voice is { IsPlaying: true, Loops: true })
        .Select(voice => AddressesAttribute.ConstantsOf(typeof(OrchardineSoundDefine.SoundSO))
            .FirstOrDefault(address => Content.TryGet<SoundClip>(address, out var clip) && clip == voice.Clip) ?? "another");

    protected void Enter(float answersAfter = 0)
    {
        Transport.Instance.Delay = answersAfter;
        Headless.Finish(Staging.Enter());
    }

    /// <summary>The program is closed wherever it stands, and started again.</summary>
    protected void ComeBack(float answersAfter)
    {
        Game.Reopen();
        Start();
        Enter(answersAfter);
    }

    protected T Find<T>() where T : class => Stage.FindAll<T>().Single();

    protected void Press(string name) => Headless.Tap(Machine.GameplayMenu!.FindAll<Node>().Single(node => node.IsLive && node.Name == name));

    protected void Spin(params IEnumerable<int> draws)
    {
        AwaitIdle();
        Staging.Chance.Add(draws);
        Press("Spin");
    }

    protected T Await<T>() where T : Popup => Headless.Finish(Staging.Popup<T>(), atMost: 120);

    protected T Confirm<T>() where T : ConfirmPopup
    {
        var popup = Await<T>();
        Headless.Tap(popup.Button);
        return popup;
    }

    protected LuckySpinPopup TurnWheel()
    {
        var wheel = Await<LuckySpinPopup>();
        Pass(2);
        Staging.Chance.Add(Draws.TimesSeven);
        Headless.Tap(wheel.SpinButton);
        return wheel;
    }

    protected void AwaitIdle() => Game.PassUntil(() => Staging.IsIdle && !Machine.IsAutoSpin, atMost: 200);

    /// <summary>One can spin again, and sees the balance that the server has. Answers that balance.</summary>
    protected LargeNumber AssertIdle()
    {
        AwaitIdle();
        var shown = Player.CoinDisplay.Value;
        Assert.Equal(LargeNumber.Parse(Headless.Finish(MainNetworkService.GetList()).Data!.userBalance), shown);
        AssertPlayable();
        Assert.False(Machine.IsFreeSpin || Machine.IsBonusGame || Machine.IsFeatureSpin);
        Assert.DoesNotContain(Stage.FindAll<Popup>(), popup => popup.Active);
        return shown;
    }

    private void Start()
    {
        Staging = new(Sandbox);
        Game.ReachLobby();
    }
}
