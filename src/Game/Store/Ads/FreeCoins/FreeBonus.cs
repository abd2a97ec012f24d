using Slot.Kit;

namespace Slot.Store;

/// <summary>A daily game in which the player opens gifts. Each is paid immediately, but added to the displayed balance only at the end.</summary>
public sealed class FreeBonus : BaseUIView
{
    public const string Id = "FreeBonus";

    private const int Columns = 4, Gifts = 12;
    private const float FirstHint = 3, HintEvery = 2, PanelDelay = 0.7f, PanelSeconds = 0.5f, AdLeadSeconds = 1;

    private readonly PopupWindow window;
    private readonly FreeBonusItem[] gifts;
    private readonly Dictionary<BonusItemType, FinalBonusReward> sums = new[] { BonusItemType.COIN, BonusItemType.DIAMOND }
        .ToDictionary(type => type, type => new FinalBonusReward(type));

    private readonly Dictionary<string, LargeNumber> lastValues = [];
    private readonly Label picksLeft = new(TextStyles.Label.At(44)) { X = 420 }, rules, morePickText = new(TextStyles.Caption);
    private readonly TextButton pickAgainButton;
    private readonly RowLayout endPanel;
    private FreeBonusData data = new();
    private Action<FreeBonusData>? report;
    private Flow? hinting;
    private bool isBusy;

    /// <summary>
    /// The coins from the gifts that are not in the displayed balance yet. Only these are added to it at the end, since the real balance could
    /// reveal the win of a running spin.
    /// </summary>
    private LargeNumber uncollected;

    public FreeBonus() : base(EUILayer.Popup)
    {
        gifts = [.. Enumerable.Range(0, Gifts).Select(place => new FreeBonusItem((place + place / Columns) % AdArt.Picks.Boxes.Count, OnGiftClicked))];
        pickAgainButton = new(Look.Info, "PICK AGAIN", new(380, 92), new Button(() => OneAtATime(PickAgain)), Skin.Sign.Video);
        pickAgainButton.Add(new Image(Skin.Panel.Purple) { Size = new(230, 42), Y = -56, Children = [morePickText] });
        var grabAndGoButton = new TextButton(Look.Go, "GRAB & GO", new(340, 92), new Button(() => OneAtATime(GrabAndGo)));
        endPanel = new(24) { Anchor = new(1, 0.5f), Pivot = new(1, 0.5f), Position = new(-24, 8), Children = [pickAgainButton, grabAndGoButton] };
        rules = new(TextStyles.Soft, LocalizationHelper.GetLocalizedValue("BONUS_PICKS_RULES"))
        {
            Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = 36, MaxWidth = 850,
        };
        var winSlots = new RowLayout(16) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = 24, Children = [.. sums.Values] };
        var footer = new Image(Skin.Panel.Row) { Size = new(1320, 132), Y = -356, Children = [rules, winSlots, picksLeft, endPanel] };
        var board = new Image(AdArt.Picks.Cabinet) { Y = 50, Children = [new GridLayout(Columns, new(16)) { Y = 4, Children = [.. gifts] }] };
        window = new("", new(1400, 920), Skin.Ribbon.Green, new Button(() => OneAtATime(CollectAndClose))) { Y = -24, Children = [board, footer] };
        Children = [new PopupMotion(window, board, footer)];
    }

    public IReadOnlyList<FreeBonusItem> Items => gifts;

    public RoundButton CloseButton => window.CloseButton!;

    private bool CanPick => data.RemainingPicks > 0;

    public static string Picks(int count) => count == 1 ? "1 PICK" : $"{count} PICKS";

    /// <param name="onChanged">Called with the state of the game at the start and after each change.</param>
    public void InitializeFreeBonusReward(FreeBonusData state, Action<FreeBonusData>? onChanged = null)
    {
        report = onChanged;
        foreach (var row in state.Reward)
            lastValues.TryAdd(row.Type, row.Value);
        Show(state);
    }

    protected override void OnCreated() => TimeManager.OnNewDay.Listen(this, () => Run(AwaitNewPicks()));

    private static BonusItemType ParseStringItemType(string type) => Enum.TryParse(type, out BonusItemType parsed) ? parsed : BonusItemType.NONE;

    /// <summary>Runs the action of a button, or ignores the press if another action is still running.</summary>
    private async Flow OneAtATime(Func<Flow> work)
    {
        if (isBusy)
            return;
        isBusy = true;
        using (new Scope(() => isBusy = false))
            await Meanwhile(work());
    }

    /// <summary>Loads the picks of the new day at midnight, after a running action has ended.</summary>
    private async Flow AwaitNewPicks()
    {
        if (isBusy)
            await Until(() => !isBusy);
        await OneAtATime(TakeNewPicks);
    }

    /// <summary>Loads the picks of the new day, which the player can use for the gifts that are still closed.</summary>
    private async Flow TakeNewPicks()
    {
        if (await FreeBonusService.StartFreeBonusGame() is { IsSuccess: true, Data: { } today })
            Show(today);
    }

    private async Flow OnGiftClicked(FreeBonusItem gift)
    {
        if (CanPick)
            await OneAtATime(() => Pick(gift));
    }

    private async Flow Pick(FreeBonusItem gift)
    {
        ResponseData<FreeBonusData> response;
        using (LoadingCircleHandler.Show(this))
        {
            if (UserService.UserData.AwaitsBalance)
                await Until(() => !UserService.UserData.AwaitsBalance);
            response = await FreeBonusService.ClaimFreeBonus();
        }
        if (response is not { IsSuccess: true, Data: { Reward: [var first, ..] } state })
        {
            await NotifPopup.ShowResponseError(response);
            return;
        }
        uncollected += UserService.UserData.TakeGain(state.Gateway);
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        AnalyticsManager.LogEvent("Shop", "Pick_Reward", 1);

        // The new prize is the entry that has changed. If none has, because the prize has the same value as the last one, it is the first entry.
        var prize = state.Reward.FirstOrDefault(row => lastValues.GetValueOrDefault(row.Type) != row.Value, first);
        lastValues[prize.Type] = prize.Value;
        var type = ParseStringItemType(prize.Type);
        await gift.Open(type, prize.Value);
        rules.Active = false;
        sums.GetValueOrDefault(type)?.UpdatePrizeValue(prize.Value);
        Show(state);
    }

    private async Flow PickAgain()
    {
        AnalyticsManager.LogEvent("Shop", "Click_Watch_Ads_For_One_More_Pick", 1);
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        ResponseData<RemainingPickData> response;
        using (LoadingCircleHandler.Show(this, delayVisible: 0))
        {
            await RealSeconds(AdLeadSeconds);
            if (!await GameAds.ShowVideoRewardAsync("Revive"))
                return;
            response = await FreeBonusService.UpdateRemainingPick();
        }
        if (response is { IsSuccess: true, Data: { } picks })
            Show(data with { RemainingPicks = picks.RemainingPick, IsClaimBonusReward = picks.RemainingPick == 0, HasWatchAds = data.HasWatchAds + 1 });
        else
            await NotifPopup.ShowResponseError(response);
    }

    private Flow GrabAndGo()
    {
        AnalyticsManager.LogEvent("Shop", "Click_Grab_And_Go_Button", 1);
        return CollectAndClose();
    }

    private async Flow CollectAndClose()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_COLLECT);
        if (sums[BonusItemType.COIN] is { Active: true } coins
            && await CoinFlyPopupFactory.ShowAdd(uncollected, new(coins.PointOnStage(new(0.5f))) { IgnoreTimeScale = true }) is { } flight)
            await flight.Opening;
        CloseSelf(destroy: true);
    }

    private void Show(FreeBonusData state)
    {
        data = state;
        report?.Invoke(state);
        int adPicks = FreeBonusData.MaxAds - state.HasWatchAds;
        window.Title = CanPick ? "PICK YOUR BONUS" : adPicks > 0 ? "PICK AGAIN?" : "WELL PICKED!";
        picksLeft.Text = $"{Picks(state.RemainingPicks)} LEFT";
        picksLeft.Active = CanPick;
        rules.Active &= CanPick;
        morePickText.Text = adPicks == 1 ? "1 video left" : $"{adPicks} videos left";
        pickAgainButton.Active = adPicks > 0;
        endPanel.Active = !CanPick;
        endPanel.Scale = 0;
        if (endPanel.Active)
            Run(endPanel.ScaleTo(1, RealSeconds(PanelSeconds).After(PanelDelay), Ease.OutBack));
        Restart(ref hinting, Hint);
    }

    private async Flow Hint()
    {
        await RealSeconds(FirstHint);
        while (Array.FindAll(gifts, gift => !gift.HasClicked) is [_, ..] closed)
        {
            closed.RandomItem().ShowHint();
            await RealSeconds(HintEvery);
        }
    }
}
