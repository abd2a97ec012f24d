using Slot.Kit;
using static Slot.Treasure.GoldcairnArt;

namespace Slot.Treasure;

/// <summary>The window of the treasure hub, with the two chests, the lucky wheel and the Super Spin side by side.</summary>
public sealed class GoldcairnWindow : BaseUIView
{
    public const string Id = "GoldcairnWindow";

    private const float Apart = 456, RiseSeconds = 0.45f, RiseDistance = 90, SecondsBetweenRises = 0.07f;

    private readonly BigTreasure big = new();
    private readonly MegaTreasure mega = new();
    private readonly LuckyWheelTreasure luckyWheel = new();
    private readonly SuperSpinTreasure superSpin = new();

    public GoldcairnWindow() : base(EUILayer.Menu) => Children =
    [
        new Image(Cave.Logo) { Anchor = new(0.5f, 1), Y = -178, Children = [Sparkles.Glints(new(700, 90), rate: 2)] },
        new Node { Y = -84, Children = [big, mega, luckyWheel, superSpin] },
        new TopBar(new RoundButton(Look.Stop, Skin.Sign.Back, TopBar.ButtonSize, new Button(OnButtonClose)) { Name = "Back" }),
    ];

    private static GoldcairnManager Hub => GoldcairnManager.Instance;

    public void Init(Func<Flow> startSuperSpin)
    {
        superSpin.OnCollect = startSuperSpin;
        SetData(Hub.Treasures!);
        UiSound.Play(GoldcairnSoundDefine.AudioClip.ALL_PRIZE_APEAR);
        foreach (var (place, tile) in ((BaseTreasure[])[big, mega, luckyWheel, superSpin]).Index())
        {
            tile.Position = new((place - 1.5f) * Apart, -RiseDistance);
            tile.Opacity = 0;
            var time = RealSeconds(RiseSeconds).After(place * SecondsBetweenRises);
            Run(Flow.All(tile.MoveYTo(0, time, Ease.OutBack), tile.FadeTo(1, time)));
        }
    }

    public void SetData(Treasures treasures)
    {
        big.SetData(treasures.Big);
        mega.SetData(treasures.Mega);
        luckyWheel.SetData(treasures.LuckyWheel);
        superSpin.SetData(treasures.SuperSpin);
    }

    protected internal override void OnOpen() => GameAds.ShowBannerLeftRight(isLeft: true);

    protected override void OnCreated()
    {
        Hub.OnTreasuresLoaded.Listen(this, () => SetData(Hub.Treasures!));
        TimeManager.OnNewDay.Listen(this, Hub.Refresh); // the number of ads is limited per day
    }

    private void OnButtonClose()
    {
        GameAds.HideBanner();
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        CloseSelf(destroy: true);
    }
}
