using Slot.Kit;
using Slot.Lobby;

namespace Slot.Treasure;

/// <summary>Names the best treasure that can be taken. While there is none, it shows one after the other how far they have come.</summary>
public sealed class GoldcairnButton : DockButton
{
    private const float HoldSeconds = 2, FadeSeconds = 1, PipSize = 22;

    private readonly RowLayout pips = new(gap: 2) { Active = false };
    private BaseTreasureData? shown;
    private Flow? cycling;

    public GoldcairnButton() : base(Skin.Icon.Treasure, "TREASURE", size: DockIconSize.Large) => Icon.TimePlate.Add(pips);

    private static GoldcairnManager Hub => GoldcairnManager.Instance;

    private static BaseTreasureData? BestReady => Hub.Treasures?.All.LastOrDefault(treasure => treasure.IsActive);

    /// <summary>The hub is open whatever its treasures do.</summary>
    public override void SetState(EFeatureButtonState state)
    {
        base.SetState(state);
        Button.Interactable = true;
        Icon.IsDull = false;
    }

    protected override void OnCreated() => Hub.OnTreasuresLoaded.Listen(this, UpdateData);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show(null);
        Hub.Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        cycling?.Cancel();
        shown = null;
    }

    protected override Flow OnPressButtonAsync()
    {
        GoldcairnManager.LogEvent("Goldcairn");
        return Hub.OpenGoldcairn();
    }

    protected override void UpdateCountdown(long serverUnixTime)
    {
        if (shown != null && BestReady is { } best && (best != shown || State != EFeatureButtonState.Available))
            UpdateData();
        else if (shown is ChestData { IsActive: false } chest)
            Icon.Time.Text = TimeUtils.ToTimeString(chest.SecondsLeft);
    }

    private void UpdateData()
    {
        cycling?.Cancel();
        Icon.Title.Opacity = Icon.TimePlate.Opacity = 1;
        if (BestReady is { } best)
            Show(best);
        else if (IsLive)
            Restart(ref cycling, () => Cycle(Hub.Treasures!.All));
    }

    private async Flow Cycle(BaseTreasureData[] treasures)
    {
        Show(treasures[0]);
        for (int next = 1; ; next++)
        {
            await RealSeconds(HoldSeconds);
            await FadeWords(0);
            Show(treasures[next % treasures.Length]);
            await FadeWords(1);
        }
    }

    private Flow FadeWords(float opacity) =>
        Flow.All(Icon.Title.FadeTo(opacity, RealSeconds(FadeSeconds)), Icon.TimePlate.FadeTo(opacity, RealSeconds(FadeSeconds)));

    private void Show(BaseTreasureData? treasure)
    {
        shown = treasure;
        SetState(treasure is { IsActive: true } ? EFeatureButtonState.Available : EFeatureButtonState.Countdown);
        Icon.Title.Text = treasure?.Title ?? "TREASURE";
        Icon.TimePlate.Active = treasure != null;
        Icon.Time.Text = treasure switch
        {
            { IsActive: true } => "Collect",
            ChestData chest => TimeUtils.ToTimeString(chest.SecondsLeft),
            _ => "",
        };
        pips.DestroyChildren();
        pips.Active = treasure is EarnedTreasureData { IsActive: false };
        if (treasure is EarnedTreasureData earned)
            for (int step = 0; step < earned.Steps; step++)
                pips.Add(new Image(step < earned.Jackpot ? Skin.Star : Skin.Dot.Other) { Size = new(PipSize) });
    }
}
