using Slot.Kit;
using static Slot.Machines.Herdrush.HerdrushArt;
using static Slot.Machines.Herdrush.HerdrushPanel;

namespace Slot.Machines.Herdrush;

public sealed class Herdrush_MiniGameStartPopup : ConfirmPopup
{
    public Herdrush_MiniGameStartPopup() : base("START", PanelSounds)
    {
        PressSeconds = PunchSeconds;
        Contents = Boards.LayOut(Popups.RaceDay, Button,
            new Image(Popups.Runners) { Y = 66, Children = [Galloping(2, new(-220, 0)), Galloping(1, new(220, -14)), Galloping(3, new(0, -34))] },
            new Label(Words.At(38), "The better your buffalo runs, the more you win") { Y = -160, MaxWidth = 760 });
    }

    /// <summary>Waits until the button has been pressed and the popup has closed. Call it right after opening the popup.</summary>
    public async Flow Announce()
    {
        CloseWhenConfirmed();
        await Closed;
    }

    private static Skeleton Galloping(int bib, Vector2 place)
    {
        var runner = new Skeleton(Race.Runner) { Position = place, Scale = 0.7f, Skin = $"{bib}", Clock = Stage.Current.RealTime };
        runner.Loop("Run").Time = bib * 0.17f;
        return runner;
    }
}

/// <summary>Shows the place of the player's runner and what it pays. The button appears when the prize has been counted up.</summary>
public sealed class Herdrush_MiniGameRewardPopup : AmountPopup
{
    private const float ButtonSeconds = 0.2f;

    private readonly Image medal = new() { Y = 152, Scale = 0.42f };
    private readonly Label rankText = new(Words.At(38)) { Y = 22, MaxWidth = 760 };
    private readonly Label formulaText = new(Words.At(44)) { Y = -36, MaxWidth = 760 };

    public Herdrush_MiniGameRewardPopup() : base("COLLECT", PanelSounds)
    {
        PressSeconds = PunchSeconds;
        CountUp = RewardCount;
        EndsLevel = true;
        Contents = Boards.LayOut(Popups.RaceWin, Button,
            Symbols.Animated("champion", new(-260, 150)),
            Symbols.Animated("cup", new(260, 150), startTime: 0.3f),
            medal, rankText, formulaText, Field(AmountText = Prize(), y: -150));
    }

    protected override bool DelaysAutoPress => !Button.Active;

    /// <summary>Shows the result of the race, until the popup has closed. Call it right after opening the popup.</summary>
    /// <param name="coin">What the place pays, in coins, without a jackpot.</param>
    public async Flow ShowResult(LargeNumber coin, RacePlace place)
    {
        medal.Sprite = Content.Get<Sprite>(Race.Rank(place.Rank));
        rankText.Text = $"FINISHED {place.Text.ToUpperInvariant()} - BONUS MULTIPLIER X{place.Multiplier}";
        formulaText.Text = $"{(coin / place.Multiplier).ConvertFormatWithComma()} X {place.Multiplier}";
        Button.Active = false;
        AssignData(coin);
        await RealSeconds(CountUp.Seconds);
        Button.Active = true;
        await RealSeconds(ButtonSeconds).Animate(size => Button.Scale = size, Ease.OutBack);
        await Closed;
    }
}
