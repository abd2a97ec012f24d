using Slot.Kit;

namespace Slot.Rewards;

/// <summary>Shows a gift of the month in place of the calendar, with the button that claims it. Then the gift opens, and its coins fly out.</summary>
internal sealed class LoginRewardGiftPanel : Node
{
    /// <summary>The gift's size, the heights of its middle and of the box's rim above the floor, and how far the gold sinks into the box.</summary>
    private const float GiftSize = 440, Middle = GiftSize / 2 - 20, Rim = Middle + 20, Depth = 130;

    private const float CrouchSeconds = 0.16f, SinkSeconds = 0.6f;

    private static readonly Vector2 LidPeak = new(190, Middle + 230), LidRest = new(326, Middle - 136);

    private readonly Node gift;
    private readonly Image inside, light, gold, lid;
    private readonly Emitter stars = Sparkles.Stars(count: 22, speed: 1200);
    private Flow? moving;

    public LoginRewardGiftPanel(int index, LargeNumber coins)
    {
        int look = Math.Min(index, RewardArt.OpenGift.Boxes.Count - 1);
        Margins = new(0);
        Order = 100;
        Children =
        [
            new Veil(strength: 0),
            new Node { Y = 150, Children = [Sparkles.Rays(1100, opacity: 0.55f), stars] },
            gift = new()
            {
                Y = -40, Scale = 0,
                Children =
                [
                    inside = Part(RewardArt.OpenGift.Inside),
                    light = new(Skin.Light.Glow) { Size = new(1000, 900), Y = Rim + 120, Tint = Sparkles.Gold, IsAdditive = true, Opacity = 0 },
                    gold = Part(RewardArt.OpenGift.Gold),
                    Part(RewardArt.OpenGift.Boxes[look]),
                    lid = Part(RewardArt.OpenGift.Lids[look]),
                    new Node { Y = Middle, Children = [Sparkles.Glints(new(460), rate: 6)] },
                ],
            },
            new Image(Skin.Ribbon.Red)
            {
                Size = new(860, 100), Y = -130, Active = coins > 0,
                Children = [new Label(TextStyles.Title, $"+{coins.ToShortNumber(numDecimal: 2)} Coin for You") { Y = 10, MaxWidth = 800 }],
            },
            BtnGift = new(Look.Go, "CLAIM", new(440, 116)) { Y = -320 },
        ];
        inside.Active = gold.Active = false;
    }

    public TextButton BtnGift { get; }

    /// <summary>Opens the gift, and lets its coins fly to the balance. Ends when they have arrived.</summary>
    public Flow Open()
    {
        UiSound.Play(RewardArt.OpenGift.Sound);
        Restart(ref moving, Unpack);
        return RewardParts.FlyCoins(new(gift.WorldPosition + new Vector2(0, Rim)) { Directions = CoinFlight.Upwards });
    }

    protected override void OnCreated() => Restart(ref moving, Arrive);

    private static Image Part(string picture) => new(picture) { Size = new(GiftSize), Y = Middle };

    private async Flow Arrive()
    {
        UiSound.Play(MainSoundDefine.AudioClip.SHOW_POPUP_1);
        await gift.ScaleTo(1, RealSeconds(0.4f), Ease.OutBack);
        await gift.ShakeRotation(6, RealSeconds(0.8f));
    }

    /// <summary>The gift crouches and throws off its lid. Gold rises from it, and sinks again as the coins fly.</summary>
    private async Flow Unpack()
    {
        await gift.ScaleTo(new Vector2(1.1f, 0.84f), RealSeconds(CrouchSeconds));
        inside.Active = gold.Active = true;
        gold.Y = Middle - Depth;
        stars.Play();
        Run(lid.Toss(LidPeak, LidRest));
        var time = RealSeconds(Lid.RiseSeconds);
        await Flow.All(gift.ScaleTo(1, time, Ease.OutBack), light.FadeTo(1, time), gold.MoveYTo(Middle, time, Ease.OutBack));
        await gold.MoveYTo(Middle - Depth, RealSeconds(SinkSeconds), Ease.InOutSine);
    }
}
