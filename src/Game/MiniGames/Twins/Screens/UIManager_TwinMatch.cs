using Slot.Kit;

namespace Slot.MiniGames;

/// <summary>The board, its two buttons, and the three scrolls that open over it.</summary>
public sealed class UIManager_TwinMatch : Node
{
    private const float SecondsToSeeThePair = 0.8f;
    private const int OverCards = 10;

    private readonly RoundButton tipButton = new(Look.Info, Skin.Sign.Book, 84) { Position = new(-440, 470) };

    public UIManager_TwinMatch(LargeNumber baseReward)
    {
        Margins = new(0);
        Children =
        [
            Board = new(baseReward),
            BackButton = new(Look.Stop, Skin.Sign.Back, 84) { Name = "Back", Position = new(-896, 470) },
            tipButton,
            IntroTab = new() { Order = OverCards },
            RewardPopup = new() { Order = OverCards },
            ExitPopup = new() { Order = OverCards },
        ];
    }

    public UIMain_TwinMatch Board { get; }

    public RoundButton BackButton { get; }

    public IntroTab_TwinMatch IntroTab { get; }

    public RewardPopup_TwinMatch RewardPopup { get; }

    public ExitPopup_TwinPopup ExitPopup { get; }

    /// <summary>From here on only the scrolls take input.</summary>
    public async Flow ShowEffect(RewardType rewardType)
    {
        Board.Lock();
        BackButton.Active = tipButton.Active = false;
        await Flow.All(Board.SetActiveJackpotEffect(rewardType), RealSeconds(SecondsToSeeThePair));
    }

    protected override void OnCreated() => tipButton.Button.Clicked.Listen(this, IntroTab.ShowTipTab);
}
