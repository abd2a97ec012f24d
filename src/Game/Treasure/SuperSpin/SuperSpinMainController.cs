using Protocol.Treasure;
using Slot.Kit;
using Slot.Lobby;
using static Slot.Treasure.GoldcairnArt;

namespace Slot.Treasure;

/// <summary>The scene of the Super Spin. The player starts it with one press, unless it is resumed. All spins then run automatically.</summary>
public sealed class SuperSpinMainController : TripScene
{
    /// <summary>More than any z-order in the scene. A scene whose own order is minus this number is behind all its siblings.</summary>
    public const int Orders = 200;

    private const float ZoomSeconds = 0.2f;

    private readonly SuperSpinGameForeGroundController foreGround = new();
    private readonly SuperSpinController minigameController;
    private readonly Completion<bool> closed = new();
    private SuperSpin_MachinePlay? start;

    public SuperSpinMainController()
    {
        var display = new SuperSpinAnimDisplayController();
        var board = new SuperSpin_SlotMachineController(new SuperSpin_WinController(display)) { Y = -44 };
        var rules = new RoundButton(Look.Info, Skin.Sign.Book, TopBar.ButtonSize, new Button(ShowRules)) { Name = "Rules" };
        TakesInput = false; // the scene is prepared behind the hub or the lobby
        Children =
        [
            new Backdrop(Skin.Get(Mint.Land)),
            Embers.Rising(new(1900, 700), rate: 14, speed: 110, new(0xFFFF8020)),
            new Image(Mint.Piers) { Y = -590 },
            board,
            foreGround,
            display,
            SpinButton,
            new TopBar(foreGround.CloseButton, rules) { Order = Orders - 10 },
            minigameController = new(board, foreGround, display),
        ];
    }

    public ImageButton SpinButton { get; } = new(Skin.States(Skin.Spin.Ready))
    {
        Position = new(766, -250), Order = 100, Children = [new Label(TextStyles.Button.At(38), "SPIN")],
    };

    protected internal override async Flow<bool> Prepare()
    {
        start = await GoldcairnService.StartSuperSpin().OrShowError();
        if (start == null)
            return false;
        await minigameController.Init(start.MachineData, CloseGameplay);
        return true;
    }

    protected internal override async Flow Play()
    {
        var hub = GoldcairnManager.Instance;
        TakesInput = true;
        SoundManager.Instance.PlayBGMInCacheSoundSO(GoldcairnSoundDefine.SoundSO.BGM_SUPER_SPIN);
        foreGround.CloseButton.Button.Clicked.Listen(this, () => UiSound.Play(GoldcairnSoundDefine.AudioClip.BUTTON));
        foreGround.CloseButton.Button.Clicked.Listen(this, CloseGameplay);
        if (hub.isSuperSpinCompleted)
            await AwaitSpinPress();
        SpinButton.Button.Interactable = false;
        Run(SpinButton.ScaleTo(0, RealSeconds(ZoomSeconds), Ease.InBack));

        try
        {
            await Flow.First(minigameController.PlaySpins(), AwaitClose());
        }
        finally
        {
            hub.HasSuperSpinFailed = !closed.IsSet && !Gate.IsBusy; // a restart of the game is no failure of the Super Spin
        }
    }

    private async Flow AwaitSpinPress()
    {
        using (Meanwhile(SpinButton.ScaleTo(1.06f, RealSeconds(0.6f).ThereAndBack().Forever(), Ease.InOutSine)))
            await SpinButton.Button.NextClick();
        UiSound.Play(GoldcairnSoundDefine.AudioClip.BUTTON);
    }

    private async Flow AwaitClose() => await closed;

    private void CloseGameplay() => closed.Set(true);

    private Flow ShowRules() => UIManager.Instance.ShowAsync<SuperSpinRulesPopup>(
        SuperSpinRulesPopup.Id, popup => popup.Show(start!.Rule!, LargeNumber.Parse(start.MachineData.BasicValue)));
}
