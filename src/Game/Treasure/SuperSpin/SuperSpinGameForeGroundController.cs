using Slot.Kit;
using Slot.Reels;
using static Slot.Treasure.GoldcairnArt;
using static Slot.Treasure.GoldcairnSoundDefine.AudioClip;

namespace Slot.Treasure;

public enum GrandType { Mini, Minor, Major, Grand }

/// <summary>The displays around the board of the Super Spin: the logo, the jackpots, the number of spins left, and the prize.</summary>
public sealed class SuperSpinGameForeGroundController : MiniGameCore2_ForeGroundController
{
    private const float Beside = 766, JackpotsApart = 156;
    private const float ArrivalSeconds = 0.3f, CrouchSeconds = 0.1f, RiseSeconds = 0.4f, PrizeScale = 1.7f;

    private readonly Dictionary<GrandType, TextSprite> grandPoolTexts = [];
    private readonly Label spinLeftText = new(TextStyles.Amount.At(36) with { LineSpacing = 0.9f }) { IsRich = true, Y = 24 };
    private readonly SuperSpinGlory glory = new();
    private LargeNumber basicValue;

    public SuperSpinGameForeGroundController()
    {
        Order = BoardOrder.Meter;
        Children =
        [
            Chain(new(-Beside - 110, -270)), Chain(new(-Beside + 110, -270)), Chain(new(Beside - 66, 262)), Chain(new(Beside + 66, 262)),
            .. Enum.GetValues<GrandType>().Select(JackpotPlate),
            new Image(Mint.Sign) { Position = new(Beside, 130), Children = [spinLeftText] },
            glory,
            new Image(Mint.Logo) { Y = 366 },
            Prize,
        ];
    }

    public PrizeCounter Prize { get; } = new Ingot(new(Skin.Digits.Gold) { FontSize = 80, MaxWidth = 580 }) { Y = -436 };

    /// <summary>The button to leave the game, which appears with the result. The scene puts it into the top bar.</summary>
    public RoundButton CloseButton { get; } = new(Look.Stop, Skin.Sign.Back, TopBar.ButtonSize) { Name = "Back", Active = false };

    public override void UpdateGrandPool(LargeNumber grandPool) => basicValue = grandPool;

    public override void UpdateFreeSpin(int spinsLeft)
    {
        spinLeftText.Text = $"<size=120>{spinsLeft}</size>\n{(spinsLeft >= 2 ? "Free Spins" : "Free Spin")}";
        Run(spinLeftText.PunchScale(0.2f, GameSeconds(0.4f), vibrato: 4));
    }

    /// <param name="factors">The multipliers of the jackpots, by the symbol ids of their coins.</param>
    public void SetGrandPool(IReadOnlyDictionary<string, int> factors)
    {
        foreach (var (type, text) in grandPoolTexts)
            text.SetAmount(basicValue * factors.GetValueOrDefault($"{SymbolOf(type)}"), GoldcairnManager.Format);
    }

    /// <summary>Lifts the complete prize before the board, which becomes dark, and celebrates it.</summary>
    public async Flow Cheer()
    {
        await GameSeconds(ArrivalSeconds); // the last coin still flies to the prize's old place
        Run(glory.Darken());
        await Prize.ScaleTo(0.9f, GameSeconds(CrouchSeconds), Ease.OutQuad);
        var rise = GameSeconds(RiseSeconds);
        Run(Prize.ScaleTo(PrizeScale, rise, Ease.OutBack));
        Run(Prize.MoveYTo(SuperSpinGlory.Middle, rise, Ease.OutBack));
        await GameSeconds(RiseSeconds / 2);
        glory.Burst();
    }

    public void ShowCloseButton()
    {
        CloseButton.Active = true;
        CloseButton.Scale = 0;
        Run(CloseButton.ScaleTo(1, RealSeconds(0.3f), Ease.OutBack));
    }

    private static int SymbolOf(GrandType type) => SuperSpin_SlotMachineController.PowerSymbolID[(int)type];

    private static Image Chain(Vector2 lowerEnd) => new(Mint.Chain) { Pivot = new(0.5f, 0), Position = lowerEnd };

    private Image JackpotPlate(GrandType type) => new(Mint.Jackpot(SymbolOf(type)))
    {
        Position = new(-Beside, -270 + (int)type * JackpotsApart),
        Children = [grandPoolTexts[type] = new(Skin.Digits.White) { Y = -14, FontSize = 44, MaxWidth = 268 }],
    };

    private sealed class Ingot : PrizeCounter
    {
        private readonly Image plate;

        public Ingot(TextSpriteRenderer amount) : base(amount, Spark, ALL_PRIZE_APEAR, SUM_PRIZE)
        {
            Format = GoldcairnManager.Format;
            Children = [plate = new Image(Mint.Counter) { Children = [Sparkles.Glints(new(720, 150), rate: 6), amount] }];
        }

        protected override void ShowArrival()
        {
            plate.StopMoving(land: true);
            Run(plate.PunchScale(0.07f, GameSeconds(0.25f), vibrato: 3));
        }

        private static Node Spark() => new()
        {
            Children = [new Image(Skin.Light.Glow) { Size = new(260), Tint = Sparkles.Gold, IsAdditive = true }, new Image(Skin.Coin)],
        };
    }
}
