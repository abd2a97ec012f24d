namespace Slot.MiniGames;

/// <summary>The three screens in front of the drum: the title, the base prize with the SHUFFLE button, and the result.</summary>
public sealed class UI_LottoBonus : Node
{
    private readonly ShowIntro_LottoBonus showIntro = new();
    private readonly SkipButton skipIntro = new();

    public UI_LottoBonus(LargeNumber baseReward, int highestMultiplier)
    {
        Order = 1000; // over all balls
        Children = [showText = new(baseReward, highestMultiplier), showIntro, skipIntro, showFinal = new() { Active = false }];
    }

    public ShowText_LottoBonus showText { get; }

    public ShowFinal_LottoBonus showFinal { get; }

    /// <summary>Shows the title and the texts, up to the SHUFFLE button. The player can skip them.</summary>
    /// <param name="entered">Called when the title has gone and the drum can be seen.</param>
    public async Flow ShowIntro(Action entered)
    {
        if (!await skipIntro.Offer(PlayIntro(), delay: 1))
            return;
        AnalyticsManager.LogEvent(LottoBonusService.EventName, "Skip_Info", 1);
        Enter();
        showText.FinishIntro();

        async Flow PlayIntro()
        {
            await showIntro.Show();
            Enter();
            await showText.ShowIntro();
        }

        void Enter()
        {
            showIntro.Active = false;
            entered();
        }
    }
}
