using Protocol.DailyQuests;
using Slot.Kit;
using static Slot.Rewards.RewardParts;

namespace Slot.Rewards;

/// <summary>Shows the rewards of a completed quest, and then the next quest. Each page closes by itself, so that automatic spins can go on.</summary>
public sealed class DailyQuestRewardPopup : BaseUIView
{
    public const string Id = "dailyQuestRewardPopup";

    private const float PageSeconds = 5, DuckedMusic = 0.3f;

    private readonly Node container, rewardsContainer, nextQuestContainer;
    private readonly RowLayout rewardCells = new(gap: 60) { Y = -140 };
    private readonly Image emblem = new() { Y = 176, Scale = 1.25f };
    private readonly Label doneDesc = new(TextStyles.Body) { Y = -250, MaxWidth = 860 };
    private readonly TimedButton collectButton = new("COLLECT"), nextQuestButton = new("NEXT QUEST"), continueButton = new("CONTINUE");

    public DailyQuestRewardPopup() : base(EUILayer.Popup)
    {
        var crest = new Node { Children = [new Image(RewardArt.Quest.Crest) { Y = 230 }, emblem] };
        var board = new Image(Skin.Panel.Board) { Size = new(960, 330), Y = -140 };
        Children =
        [
            container = new()
            {
                Margins = new(0), Opacity = 0,
                Children =
                [
                    new Veil(strength: 1),
                    new Node { Y = 110, Children = [Sparkles.Rays(1100, opacity: 0.45f), Sparkles.Glints(new(1100, 640), rate: 8)] },
                    rewardsContainer = new() { Children = [crest, board, Title("QUEST COMPLETE!", Skin.Ribbon.Green, y: 10), rewardCells, doneDesc] },
                    nextQuestContainer = new() { Active = false },
                    collectButton,
                    nextQuestButton,
                    continueButton,
                ],
            },
        ];
    }

    public void DoOpenPopup(QuestData questData, QuestData? nextQuestData)
    {
        UpdateData(questData, nextQuestData);
        foreach (var reward in questData.Rewards.Where(reward => reward.Type == TypeReward.COIN))
            UserService.UserData.AddQuestRewardToDisplay(reward.Value);
        Run(Play(haveNextQuest: nextQuestData != null));
    }

    protected internal override void OnOpen() => SoundManager.Instance.SetBGMMixerVolume(DuckedMusic);

    protected internal override void OnClose() => SoundManager.Instance.SetBGMMixerVolume(1, fadeTime: 1);

    private static Image Title(string words, string ribbon, float y) =>
        new(ribbon) { Size = new(700, 100), Y = y, Children = [new Label(TextStyles.Title, words) { Y = 10, MaxWidth = 640 }] };

    private static string Describe(QuestData quest) => DailyQuestConfig.GetRewardDescFormat(quest.TypeQuest, quest.TotalUnit);

    private static DailyQuestRewardItem Cell(Reward reward, float scale) =>
        new(reward, iconSize: 140 * scale, new SpriteText(Skin.Digits.Gold) { FontSize = 104 * scale });

    private void UpdateData(QuestData done, QuestData? next)
    {
        emblem.Sprite = DailyQuestConfig.GetEmblem(done.TypeQuest);
        doneDesc.Text = Describe(done);
        foreach (var reward in done.Rewards)
            rewardCells.Add(Cell(reward, scale: MathF.Min(1, 1.9f / done.Rewards.Length)));
        if (next == null)
            return;
        bool isSuper = next.DailyQuestItemType == DailyQuestItemType.Super;
        var nextDesc = new Label((isSuper ? TextStyles.Label : RewardArt.Ink).At(56), Describe(next)) { Pivot = Left, X = -340, MaxWidth = 900 };
        nextQuestContainer.Add(new Image(isSuper ? RewardArt.Quest.Banner : RewardArt.Quest.Scroll)
        {
            Y = 20, Children = [new Image(DailyQuestConfig.GetEmblem(next.TypeQuest)) { X = -480 }, nextDesc],
        });
        nextQuestContainer.Add(isSuper ? Title("SUPER QUEST", Skin.Ribbon.Purple, y: 280) : Title("NEW QUEST", Skin.Ribbon.Blue, y: 280));
    }

    private async Flow Play(bool haveNextQuest)
    {
        var first = haveNextQuest ? nextQuestButton : collectButton;
        using (UiSound.Hold(DailyQuestSoundDefine.AudioClip.QUEST_COMPLETE))
        {
            await Enter(first);
            await first.WaitForPress(PageSeconds);
        }
        if (haveNextQuest)
            await ShowNextQuest();
        await Flow.All(
            (haveNextQuest ? continueButton : collectButton).ScaleTo(0, RealSeconds(0.2f), Ease.InBack),
            (haveNextQuest ? nextQuestContainer : rewardsContainer).ScaleTo(new Vector2(1, 0), RealSeconds(0.3f), Ease.InBack),
            container.FadeTo(0, RealSeconds(0.1f).After(0.2f), Ease.InSine));
        CloseSelf(destroy: true);
    }

    private async Flow Enter(TimedButton button)
    {
        rewardsContainer.ScaleY = button.Scale = 0;
        button.Active = true;
        foreach (var piece in rewardsContainer.Children)
            piece.Scale = 0;
        await container.FadeTo(1, RealSeconds(0.2f), Ease.InSine);
        container.Add(Sparkles.Stars(count: 28, speed: 1500));
        await Flow.All(
            rewardsContainer.ScaleTo(1, RealSeconds(0.3f), Ease.OutBack),
            ScalePieces(1, Ease.OutBack),
            button.ScaleTo(1, RealSeconds(0.2f).After(0.3f), Ease.OutBack));
    }

    private async Flow ShowNextQuest()
    {
        nextQuestButton.Active = false;
        continueButton.Active = true;
        using var sound = UiSound.Hold(DailyQuestSoundDefine.AudioClip.NEW_QUEST);
        await ScalePieces(0, Ease.InBack);
        rewardsContainer.Active = false;
        nextQuestContainer.Active = true;
        Run(nextQuestContainer.PunchScale(0.08f, RealSeconds(0.4f), vibrato: 3));
        await continueButton.WaitForPress(PageSeconds);
    }

    private Flow ScalePieces(float scale, Curve ease) =>
        Flow.All([.. rewardsContainer.Children.Select(piece => piece.ScaleTo(scale, RealSeconds(0.25f), ease))]);

    /// <summary>A button with a thin bar below it, which fills up until the page closes by itself.</summary>
    private sealed class TimedButton : Node
    {
        private readonly SliderProcessButton button;

        public TimedButton(string words)
        {
            var fill = new Image(Skin.Bar.Gold) { Size = new(340, 14), Fill = ImageFill.FromLeft };
            button = new(fill) { Interactable = false };
            Y = -390;
            Active = false;
            Children =
            [
                new Image(Skin.Bar.Track) { Size = new(350, 24), Y = -82, Children = [fill] },
                new TextButton(Look.Go, words, new(440, 110), button),
            ];
        }

        public async Flow WaitForPress(float timeout)
        {
            button.Interactable = true;
            button.SetProcessTween(1, SeenSeconds(timeout));
            await Flow.First(button.NextClick(), SeenSeconds(timeout));
            button.KillTween();
            button.Interactable = false;
            UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        }
    }
}
