using Protocol.SlotGroup2;
using Slot.Kit;
using Slot.Reels;
using static Protocol.SlotGroup2.SandreignMini_WinType;

namespace Slot.Machines.Sandreign;

/// <summary>Shows the longer animations of the bonus game: the powers of the urns, the sum of all values, and the popups for the wins.</summary>
public sealed class SandreignMiniAnimDisplayController : MiniGameCore2_AnimDisplayController
{
    private static readonly Dictionary<SandreignMini_WinType, WinAnimTypeConfigParam> WinFxReferenceData = new()
    {
        [BOOSTER] = new(AnimTime: 1.6f) { IsGetValueOfAffectedPos = true, IsPlayAnimBeAffectedPos = true },
        [GATHERER] = new(AnimTime: 1.6f) { IsGetValueOfAffectedPos = true, IsPlayAnimAffectPos = true },
        [DOUBLER] = new(AnimTime: 1.3f, ShowFxPhaseDuration: 0.45f) { IsShowFxAtAffectedPos = true },
        [REVIVER] = new(AnimTime: 0.8f) { IsShowFxAtAffectedPos = true },
        [REPEATER] = new(AnimTime: 0.6f, ShowFxPhaseDuration: 0.2f) { IsGetValueOfAffectedPos = true, IsPlayAnimBeAffectedPos = true },
    };

    private readonly PopupController popups;
    private readonly UrnPowers powers = new() { Order = BoardOrder.Flyers };
    private SandreignMiniGameForeGroundController foreGround = null!;

    public SandreignMiniAnimDisplayController(PopupController popups)
    {
        this.popups = popups;
        Add(powers);
    }

    public override Flow Init(MiniGameCore2_ForeGroundController foreGround)
    {
        this.foreGround = (SandreignMiniGameForeGroundController)foreGround;
        return Flow.Done;
    }

    public Flow ShowAnim(IEnumerable<Power> spinsPowers) => powers.Show(spinsPowers);

    public Flow ShowAnimResult(IEnumerable<HeldCoinCell> cells, LargeNumber finalPrize) => foreGround.PrizeBar.Collect(cells, finalPrize);

    /// <summary>Shows the popup with the total win, and ends when it starts to close.</summary>
    public async Flow ShowGUIResult(LargeNumber prize, bool isAutoSpin) => await ShowPrize<GUISandreignMiniResultPopUp>(prize, isAutoSpin).Leaving;

    public async Flow ShowGUIGrandPool(LargeNumber prize, bool isAutoSpin) => await ShowPrize<GUIWinGrandPoolPopUp>(prize, isAutoSpin).Closed;

    private T ShowPrize<T>(LargeNumber prize, bool isAutoSpin) where T : AmountPopup
    {
        var popup = popups.Open<T>();
        popup.AssignData(prize, isAutoSpin);
        return popup;
    }

    private sealed class UrnPowers : PowerShow
    {
        private readonly Dictionary<SandreignMini_WinType, SandreignMini_WinFx> rings =
            Enum.GetValues<SandreignMini_WinType>().ToDictionary(power => power, power => new SandreignMini_WinFx(power));

        public UrnPowers() : base(WinFxReferenceData, static () => new TextSpriteRenderer(SandreignArt.Digits.Pool) { FontSize = 56 }) =>
            Children = [.. rings.Values];

        protected override void ShowEffect(SandreignMini_WinType type, HeldCoinCell cell) => rings[type].ShowAt(cell.WorldPosition);
    }
}

/// <summary>A flash in the colour of an urn. It is shown on each cell that a doubler or reviver changes, or on a repeater itself.</summary>
public sealed class SandreignMini_WinFx(SandreignMini_WinType power) : Flash(SandreignMini_Symbol.ColourOf(power));
