using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The info button beside the cannon, and the notice about the soldiers that it opens. Any press closes the notice.</summary>
public sealed class GhoulTooltip : Node
{
    private const float FadeSeconds = 0.3f, ButtonSize = 64, Dimness = 0.7f;

    private readonly Label words = new(NoticeBoard.Words) { Y = -40, MaxWidth = 820, Wraps = true };
    private readonly Node tooltip;
    private Flow? fading;

    public GhoulTooltip()
    {
        Order = BoardOrder.Flyers;
        var notice = new Image(Popups.Panel) { Position = At(1250, 590), Scale = 0.6f, Children = [new Image(Popups.HowTo) { Y = 200 }, words] };
        tooltip = new() { Opacity = 0, Active = false, TakesInput = false, Children = [new Veil(Dimness), notice] };
        var face = new RoundButton(Look.Info, Skin.Sign.Book, ButtonSize, Button = new(Toggle)) { Name = "Info", Position = At(1868, 846) };
        Children = [tooltip, face];
    }

    public Button Button { get; }

    protected override void OnCreated() => Stage.Pointer.WentDown.Listen(this, _ =>
    {
        if (tooltip.Active)
            Toggle();
    });

    private void Toggle()
    {
        if (fading is { IsOver: false })
            return;
        words.Text = $"Every tin soldier on the reels joins the army in the cannon. "
            + $"When {Get<GhoulmarchScope>().Controller.Model.Army} have gathered, "
            + "they march for free spins or the pumpkin patch, at the average of their bets.";
        Restart(ref fading, () => Fade(tooltip.Active ? 0 : 1));
    }

    private async Flow Fade(float opacity)
    {
        Button.Interactable = false;
        tooltip.Active = true;
        await tooltip.FadeTo(opacity, RealSeconds(FadeSeconds));
        tooltip.Active = opacity > 0;
        Button.Interactable = true;
    }
}
