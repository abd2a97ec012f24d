using Slot.Kit;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;

namespace Slot.Machines.Ghoulmarch;

/// <summary>Invites into the pumpkin patch.</summary>
public sealed class PopupMiniGame : ButtonPopup
{
    public PopupMiniGame() : base("START") => Add(NoticeBoard.LayOut(Popups.Patch, Button,
        NoticeBoard.Guest("mini", new(-270, 20)),
        NoticeBoard.Guest("major", new(0, 40), late: 0.3f),
        NoticeBoard.Guest("minor", new(270, 20), late: 0.6f),
        new Label(NoticeBoard.Words, "Pumpkins stay, and a full patch wins the Grand") { Y = -160, MaxWidth = 820 }));
}

/// <summary>Tells what the patch has won.</summary>
public sealed class PopupMiniGameResult : ButtonPopup
{
    private const float SecondsBeforeCount = 0.5f, CountSeconds = 1;

    private readonly TextSprite text = NoticeBoard.Prize();

    public PopupMiniGameResult() : base("COLLECT")
    {
        EndsLevel = true;
        Add(NoticeBoard.LayOut(Popups.TotalWin, Button,
            new Image(Popups.Field) { Y = 60, Children = [text] },
            NoticeBoard.Guest("pumpkin", new(-250, -116), scale: 1.2f),
            NoticeBoard.Guest("girl", new(0, -116), late: 0.3f, scale: 1.2f),
            NoticeBoard.Guest("pumpkin", new(250, -116), late: 0.6f, scale: 1.2f)));
    }

    public override void OnBeginShow() => text.Text = "0";

    public override async Flow OnEndShow()
    {
        await GameSeconds(SecondsBeforeCount);
        Run(text.Count(0, (LargeNumber)Param!, GameSeconds(CountSeconds), AmountFormat.Full, Ease.Linear));
    }
}

/// <summary>A gravestone has burst open, and a jackpot was in it.</summary>
public sealed class PopupJackpot : ButtonPopup
{
    private readonly TextSprite text = NoticeBoard.Prize(600);

    public PopupJackpot(Jackpot tier) : base("COLLECT")
    {
        text.Y = -96;
        Button.Y = -290;
        Add(new Image(Popups.Jackpot(tier)) { Children = [text, Button] });
    }

    public override void OnBeginShow() => text.Text = (string)Param!;
}
