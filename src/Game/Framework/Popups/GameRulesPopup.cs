using Slot.Kit;

namespace Slot.Core;

/// <summary>The base of the pay tables: a machine's rules in pages that wrap around. Pauses the game, so automatic spins place no bets.</summary>
public class GameRulesPopup : BaseUIView
{
    /// <summary>The size of a page in canvas pixels. Positions on a page are relative to its middle.</summary>
    public static readonly Vector2 PageSize = new(1392, 700);

    private const float ArrowSize = 104, CloseSize = 88, DotSize = 16, VeilStrength = 235 / 255f, TurnSeconds = 0.18f, TurnDistance = 48;

    private readonly PayTableLook look;
    private readonly (string Title, Node Page)[] pages;
    private readonly Writing title;
    private readonly Node sheet;
    private readonly Box[] dots;

    /// <param name="pages">At least one page, each with the title that is shown above it.</param>
    public GameRulesPopup(PayTableLook look, params (string Title, Node Page)[] pages) : base(EUILayer.Popup, pauseGame: true)
    {
        this.look = look;
        this.pages = pages;
        dots = [.. pages.Select(_ => new Box(look.Unlit, DotSize / 2) { Size = new(DotSize) })];
        var dotRow = look.NewCard(new(2 * DotSize * dots.Length + DotSize * 1.5f, 40), new RowLayout(gap: DotSize) { Children = [.. dots] });
        var window = new Image(look.Panel)
        {
            Size = new(1560, 900),
            Y = -44,
            Children =
            [
                sheet = new() { Size = PageSize, Y = -4, Children = [.. pages.Select(it => it.Page)] },
                At(new(0.5f, 1), new(0, -16), look.NewTitle(title = look.NewTitleWords())),
                At(new(1), new(-20), look.NewButton(Skin.Sign.Close, CloseSize, Exit)),
                At(new(0, 0.5f), new(16, 0), look.NewButton(Skin.Sign.Back, ArrowSize, () => Turn(-1))),
                At(new(1, 0.5f), new(-16, 0), look.NewButton(Skin.Sign.Next, ArrowSize, () => Turn(1))),
                At(new(0.5f, 0), new(0, 30), dotRow),
            ],
        };
        Children = [new PopupMotion(window) { VeilStrength = VeilStrength }];
    }

    public int CurIndex { get; private set; }

    /// <summary>Turns this many pages forward, or back if the number is negative.</summary>
    public void Turn(int by)
    {
        ShowPage((CurIndex + by % pages.Length + pages.Length) % pages.Length);
        sheet.StopMoving();
        sheet.X = Math.Sign(by) * TurnDistance;
        sheet.Opacity = 0.3f;
        Run(Flow.All(sheet.MoveXTo(0, RealSeconds(TurnSeconds)), sheet.FadeTo(1, RealSeconds(TurnSeconds))));
    }

    protected internal override void OnOpen()
    {
        sheet.X = 0;
        sheet.Opacity = 1;
        ShowPage(0);
    }

    /// <summary>Called each time a page is shown: when the popup opens, and after each turn.</summary>
    protected virtual void OnUpdateImage(int index) { }

    private static Node At(Vector2 anchor, Vector2 place, Node part)
    {
        part.Anchor = anchor;
        part.Position = place;
        return part;
    }

    private void ShowPage(int index)
    {
        CurIndex = index;
        title.Text = pages[index].Title;
        for (int i = 0; i < pages.Length; i++)
        {
            pages[i].Page.Active = i == index;
            dots[i].Tint = i == index ? look.Heading : look.Unlit;
        }
        OnUpdateImage(index);
    }

    private void Exit()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        CloseSelf(destroy: true);
    }
}
