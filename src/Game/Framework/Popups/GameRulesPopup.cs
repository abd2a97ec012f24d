using Slot.Kit;

namespace Slot.Core;

/// <summary>
/// A machine's rules in pages that wrap round. Each machine derives its own. It pauses the game, so an automatic run places no bets.
/// </summary>
public class GameRulesPopup : BaseUIView
{
    /// <summary>The room that a page has. It is laid out from its middle.</summary>
    public static readonly Vector2 PageSize = new(1392, 700);

    private const float ArrowSize = 104, VeilStrength = 235 / 255f, TurnSeconds = 0.18f, TurnWay = 48;

    private readonly (string Title, Node Page)[] pages;
    private readonly PopupWindow window;
    private readonly Node sheet;
    private readonly Image[] dots;

    /// <param name="pages">At least one; each title stands on the ribbon.</param>
    public GameRulesPopup(params (string Title, Node Page)[] pages) : base(EUILayer.Popup, pauseGame: true)
    {
        this.pages = pages;
        dots = [.. pages.Select(_ => new Image(Skin.Dot.Other))];
        window = new("", new(1560, 900), Skin.Ribbon.Blue, new Button(Exit))
        {
            Y = -20,
            Children =
            [
                sheet = new() { Size = PageSize, Y = -8, Children = [.. pages.Select(it => it.Page)] },
                new RowLayout(gap: 14) { Anchor = new(0.5f, 0), Y = 58, Children = [.. dots] },
                new RoundButton(Look.Info, Skin.Sign.Back, ArrowSize, new Button(() => Turn(-1))) { Anchor = new(0, 0.5f) },
                new RoundButton(Look.Info, Skin.Sign.Next, ArrowSize, new Button(() => Turn(1))) { Anchor = new(1, 0.5f) },
            ],
        };
        Children = [new PopupMotion(window) { VeilStrength = VeilStrength }];
    }

    public int CurIndex { get; private set; }

    /// <summary>Without one it has the look of the house.</summary>
    public PayTableStyle Style { init => value.Dress(window, sheet); }

    /// <summary>Turns that many pages forward, or back if the number is negative.</summary>
    public void Turn(int by)
    {
        ShowPage((CurIndex + by % pages.Length + pages.Length) % pages.Length);
        sheet.StopMoving();
        sheet.X = Math.Sign(by) * TurnWay;
        sheet.Opacity = 0.3f;
        Run(Flow.All(sheet.MoveXTo(0, RealSeconds(TurnSeconds)), sheet.FadeTo(1, RealSeconds(TurnSeconds))));
    }

    protected internal override void OnOpen()
    {
        sheet.X = 0;
        sheet.Opacity = 1;
        ShowPage(0);
    }

    /// <summary>After every change of page.</summary>
    protected virtual void OnUpdateImage(int index) { }

    private void ShowPage(int index)
    {
        CurIndex = index;
        window.Title = pages[index].Title;
        for (int i = 0; i < pages.Length; i++)
        {
            pages[i].Page.Active = i == index;
            dots[i].Sprite = Skin.Get(i == index ? Skin.Dot.Current : Skin.Dot.Other);
        }
        OnUpdateImage(index);
    }

    private void Exit()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        CloseSelf(destroy: true);
    }
}
