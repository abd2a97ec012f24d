using SkiaSharp;
using Slot.Kit;

namespace Slot.Rewards;

/// <summary>Shows all ranks on a line with the player's progress, and above it the selected rank with its benefit.</summary>
public sealed class AchievementRankPanel : Node
{
    private const float LadderWidth = 1300, LadderY = -300, BeforeFirstRank = 0.015f, TitleY = 100;

    private static readonly SKColor NotReached = new(0xFF8070B0);

    private readonly Image imgRankIcon = new() { Size = new(420), Position = new(-300, 20) }, imgRankTitle = new() { X = 270 };
    private readonly Node[] goStars = [new Image(Skin.Star), new Image(Skin.Star)];
    private readonly Label tmpBenefit = new(TextStyles.Amount.At(42)) { MaxWidth = 400 };
    private readonly Node rectBenefit;
    private readonly AchievementRankInfoButton[] infoItems;
    private readonly Action closed;

    public AchievementRankPanel(AchievementRankData current, Action closed)
    {
        this.closed = closed;
        var ranks = AchievementManager.Instance.GetRankDatas();
        int reached = AchievementManager.Instance.GetRankIndex(current.RankName);
        var benefit = new RowLayout(gap: 14) { Children = [new Image(Skin.Icon.DailyGift) { Size = new(72) }, tmpBenefit] };
        rectBenefit = new Image(Skin.Panel.Message) { Size = new(560, 110), Position = new(270, -120), Children = [benefit] };
        infoItems = [.. ranks.Select((rank, index) => InfoItem(rank, index / (float)ranks.Length + BeforeFirstRank, isReached: index <= reached))];
        var light = new Node { Position = imgRankIcon.Position, Children = [Sparkles.Rays(900, opacity: 0.4f), Sparkles.Glints(new(400), rate: 4)] };
        var hall = new Image(RewardArt.Achievement.Hall)
        {
            Y = 110,
            Children =
            [
                new Node { Margins = new(8), Clips = true, Children = [light] },
                imgRankIcon, imgRankTitle, new RowLayout(gap: 16) { Position = new(270, -6), Children = [.. goStars] }, rectBenefit,
            ],
        };
        var window = new PopupWindow("ACHIEVEMENT RANKS", new(1520, 930), Skin.Ribbon.Purple, new Button(OnCloseRankPanel)) { Y = -30 };
        var line = new SkinBar(new(LadderWidth, 40), Skin.Bar.Blue) { Y = LadderY, Value = LadderFill(current) };
        var goal = new Image(Skin.Icon.Achievements) { Size = new(104), Position = new(LadderWidth / 2 - 10, LadderY + 8) };
        foreach (var part in (Node[])[hall, line, goal, .. infoItems])
            window.Add(part);
        Margins = new(0);
        Order = 100;
        Children = [new Veil(strength: 0), window];
        OnPressRankInfoButton(current);
    }

    private static float LadderFill(AchievementRankData current)
    {
        var manager = AchievementManager.Instance;
        float index = manager.GetRankIndex(current.RankName), count = manager.GetRankDatas().Length;
        return index == count - 1 ? 1 : index / count + AchievementRankHandler.ShareOf(manager.GetPlayerRankData()!) / (count - 1) + BeforeFirstRank;
    }

    private AchievementRankInfoButton InfoItem(AchievementRankData rank, float place, bool isReached)
    {
        var item = new AchievementRankInfoButton(OnPressRankInfoButton) { Position = new(LadderWidth * (place - 0.5f), LadderY) };
        item.Setup(rank);
        item.Shade = isReached ? SKColors.White : NotReached;
        return item;
    }

    private void OnPressRankInfoButton(AchievementRankData rank)
    {
        imgRankIcon.Sprite = AchievementRankConfig.GetRankIcon(rank.RankName);
        imgRankTitle.Sprite = AchievementRankConfig.GetRankTitle(rank.RankName);
        int stars = rank.RankName is [.., >= '0' and <= '9' and var digit] ? digit - '0' : 0;
        foreach (var (index, star) in goStars.Index())
            star.Active = stars > index;
        tmpBenefit.Text = rank.Benefit ?? "";
        rectBenefit.Active = tmpBenefit.Text != "";
        imgRankTitle.Y = stars > 0 || rectBenefit.Active ? TitleY : imgRankIcon.Y; // level with the shield if nothing is shown below the title
        foreach (var item in infoItems)
            item.SetSelection(item.Data == rank);
    }

    private void OnCloseRankPanel()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        UIManager.Instance.CatchSecondPress(Get<AchievementUI>().Order + Order);
        closed();
        Destroy();
    }
}
