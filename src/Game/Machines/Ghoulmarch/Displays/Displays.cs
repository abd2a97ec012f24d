using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;

namespace Slot.Machines.Ghoulmarch;

public enum Jackpot { Mini, Minor, Major, Grand }

/// <summary>A gravestone that shows what its jackpot pays in coins, at the selected bet or, during a feature, at the bet of that feature.</summary>
public sealed class ShowJackpot : Image
{
    private readonly Jackpot jackpot;
    private readonly TextSpriteRenderer text = new(Digits.Amount) { Y = -24, MaxWidth = 270 };

    public ShowJackpot(Jackpot jackpot) : base(Displays.Grave(jackpot))
    {
        this.jackpot = jackpot;
        Position = At(196, 746 - 178 * (int)jackpot);
        Order = BoardOrder.Lines;
        Add(text);
    }

    protected override void OnCreated()
    {
        var scene = Get<GhoulmarchScope>();
        scene.Events.OnInitGame.Listen(this, Refresh);
        scene.Events.OnEndSpin.Listen(this, Refresh);
        scene.Controller.IsFeatureSpin.OnValueChanged.Listen(this, _ => Refresh());
        scene.Controller.CurBetElementIndex.OnValueChanged.Listen(this, _ => Refresh());
        scene.Controller.Bet.OnValueChanged.Listen(this, _ => Refresh());
    }

    private void Refresh()
    {
        var controller = Get<GhoulmarchScope>().Controller;
        text.SetAmount(controller.BetInPlay * controller.BetsOf(jackpot));
    }
}

/// <summary>The board that shows how many free spins are left. Visible only during free spins.</summary>
public sealed class CountFreeSpin : Node
{
    private readonly SpinBoard board = new();

    public CountFreeSpin()
    {
        Position = At(1552, 186);
        Add(board);
    }

    protected override void OnCreated()
    {
        var scene = Get<GhoulmarchScope>();
        scene.Events.OnEnterFreeSpin.Listen(this, () => board.Show(scene.Controller.CurFreeSpinCount));
        scene.Events.OnExitFreeSpin.Listen(this, board.Hide);
        scene.Events.OnFreeSpinAddSpin.Listen(this, () => board.SetSpinAmount(scene.Controller.CurFreeSpinCount));
        scene.Events.OnFreeSpinSpin.Listen(this, () =>
        {
            if (scene.Controller.CurFreeSpinCount > 0)
                board.SetSpinAmount(scene.Controller.CurFreeSpinCount - 1);
        });
    }

    private sealed class SpinBoard() : FreeSpinBoard(Displays.FreeSpins, new(Digits.Spins) { Y = -26, MaxWidth = 110 });
}

/// <summary>Shows how many respins are left in the bonus game, as a row of lamps.</summary>
public sealed class CountSpinMiniGame : Node
{
    private static readonly float[] Places = [850, 960, 1070];

    private readonly FreeSpinDot[] freeSpinDots = [.. Places.Select(static x => new FreeSpinDot { Position = At(x, 160) })];
    private int currentMiniFreeSpin;

    public CountSpinMiniGame() => Children = [.. freeSpinDots];

    protected override void OnCreated()
    {
        var scene = Get<GhoulmarchScope>();
        scene.Events.ReSpinInit.Listen(this, () => Show(scene.Respins.Game.ReSpinCount));
        scene.Events.ReSpinOnIncreaseSpin.Listen(this, () => Show(scene.Respins.Game.ReSpinCount));
        scene.Events.ReSpinOnDecreaseSpin.Listen(this, () =>
        {
            SoundManager.I?.PlayInCacheAudioClip(GhoulSoundDefine.AudioClip.WIN_FREESPIN);
            Show(currentMiniFreeSpin - 1);
        });
    }

    /// <summary>Lights a lamp for each respin that is left.</summary>
    private void Show(int left)
    {
        currentMiniFreeSpin = left;
        for (int dot = 0; dot < freeSpinDots.Length; dot++)
            freeSpinDots[dot].Activate(dot >= freeSpinDots.Length - left);
    }
}

public sealed class FreeSpinDot : Node
{
    private readonly Image greenDot = new(Patch.LampOn), redDot = new(Patch.LampOff);

    public FreeSpinDot() => Children = [redDot, greenDot];

    public void Activate(bool isLeft)
    {
        greenDot.Active = isLeft;
        redDot.Active = !isLeft;
    }
}
