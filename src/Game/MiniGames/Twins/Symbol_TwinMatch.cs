using SkiaSharp;
using Slot.Kit;

namespace Slot.MiniGames;

/// <summary>A card that floats on the pond. It rises out of the water when it is picked, turns over, and drops back.</summary>
public sealed class Symbol_TwinMatch : Node
{
    private const float LiftedScale = 1.16f, LiftedY = 18, HalfTurnSeconds = 0.14f, DropSeconds = 0.25f;

    private static readonly SKColor Dimmed = new(0xFFB3B3B3);

    private readonly LargeNumber baseReward;
    private readonly Node body;
    private readonly Image symbolImage = new(TwinMatchPictures.Back);
    private readonly Image halo = new(TwinMatchPictures.Halo) { IsAdditive = true, Opacity = 0 };
    private readonly Label coinText = new(TextStyles.Amount.At(48)) { MaxWidth = 150, Y = -88 };
    private readonly Emitter glints = Sparkles.Glints(new(220, 256), rate: 0, scale: 0.7f);

    /// <param name="rockSeconds">How long the floating card takes to rock to and fro once.</param>
    public Symbol_TwinMatch(LargeNumber baseReward, float rockSeconds)
    {
        this.baseReward = baseReward;
        Size = new(236, 268);
        With = [Button, new Sinking(pressedSize: 0.96f), new Swaying(degrees: 1.2f, rockSeconds)];
        Children =
        [
            new Image(TwinMatchPictures.Shadow) { Position = new(10, -16) },
            body = new() { Children = [halo, symbolImage, coinText, glints] },
        ];
    }

    public Button Button { get; } = new();

    public bool IsOpen { get; private set; }

    /// <summary>Shows the face of the card.</summary>
    /// <param name="isHide">Whether to dim the card, as one that the player has not picked.</param>
    public void SetSymbolData(SymbolData symbol, bool isHide)
    {
        IsOpen = true;
        symbolImage.Sprite = Content.Get<Sprite>(symbol.symbolSprite);
        body.Shade = isHide ? Dimmed : SKColors.White;
        if (symbol.symbolType == SymbolType.Coin)
            coinText.SetAmount(baseReward * (long)symbol.symbolValue, AmountFormat.Short(decimals: 1));
    }

    /// <summary>Lifts the card off the water, and lets it tremble more and more for the given time.</summary>
    public async Flow Rise(float seconds)
    {
        Order = 1;
        glints.Rate = 10;
        Run(Ripple());
        await Flow.All(
            body.ScaleTo(LiftedScale, RealSeconds(0.4f), Ease.OutBack),
            body.MoveYTo(LiftedY, RealSeconds(0.4f)),
            halo.FadeTo(1, RealSeconds(seconds)),
            RealSeconds(seconds).Animate(t => body.Rotation = 5 * t * float.SinPi(14 * t * t), Ease.Linear));
    }

    public async Flow TurnOver(SymbolData symbol)
    {
        await RealSeconds(HalfTurnSeconds).Animate(1, 0, width => body.ScaleX = width, Ease.InCubic);
        SetSymbolData(symbol, isHide: false);
        await RealSeconds(HalfTurnSeconds).Animate(0, 1, width => body.ScaleX = width);
        await Settle();
    }

    public async Flow Settle()
    {
        var drop = RealSeconds(DropSeconds);
        await Flow.All(body.ScaleTo(1, drop, Ease.InBack), body.MoveYTo(0, drop), halo.FadeTo(0, drop));
        Order = 0;
        glints.Rate = 0;
        Run(Ripple());
    }

    public void SetMatched()
    {
        Order = 1;
        glints.Rate = 6;
        halo.Opacity = 1;
        Add(Sparkles.Stars(speed: 1100));
        Run(Ripple());
        Run(halo.FadeTo(0.55f, RealSeconds(0.5f).ThereAndBack().Forever()));
        Run(body.PunchScale(0.2f, RealSeconds(0.6f), vibrato: 4));
    }

    /// <summary>Removes the glow of a matched card and the dimming.</summary>
    public void ResetDefault()
    {
        Button.Interactable = true;
        halo.StopMoving();
        halo.Opacity = 0;
        glints.Rate = 0;
        body.Shade = SKColors.White;
    }

    public Flow OpenAnim()
    {
        body.Scale = 0;
        return body.ScaleTo(1, RealSeconds(0.3f), Ease.OutBack);
    }

    public async Flow ShowHint()
    {
        using var hideHint = new Scope(() => body.Rotation = 0);
        await body.PunchRotation(10, GameSeconds(1), vibrato: 10, elasticity: 2);
    }

    private async Flow Ripple()
    {
        var rings = new Image(TwinMatchPictures.Ripple) { Order = -2 };
        Add(rings);
        await Flow.All(rings.ScaleTo(2.8f, RealSeconds(1.3f)), rings.FadeTo(0, RealSeconds(1.3f)));
        rings.Destroy();
    }
}
