using SkiaSharp;
using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Sugarvale.SugarvaleArt;

namespace Slot.Machines.Sugarvale;

/// <summary>The lids of the jars, each with its jackpot. The one that the respins look for glows.</summary>
public sealed class JackpotLids : JackpotBoard
{
    private const float GlowSeconds = 0.7f, HopHeight = 34, HopSeconds = 0.35f;

    private static readonly SKColor Locked = new(180, 165, 195);

    private readonly Dictionary<Tier, Node> lids = [];
    private readonly Image glow = new(Jackpot.LidGlow) { IsAdditive = true, Active = false };

    public JackpotLids()
    {
        Order = BoardOrder.Meter;
        Add(glow);
        foreach (var tier in Enum.GetValues<Tier>())
        {
            var amount = TextFor($"{tier}".ToUpperInvariant(), new(Digits.Jackpot) { Y = -55, MaxWidth = 164 });
            Add(lids[tier] = new Image(Jackpot.Lid(tier)) { Position = At(524 + 218 * (int)tier, 166), Children = [amount] });
        }
    }

    /// <summary>Jackpots can be won only while all jars are open.</summary>
    public void Lock(bool isLocked)
    {
        foreach (var lid in lids.Values)
            lid.Shade = isLocked ? Locked : SKColors.White;
    }

    /// <summary>Null for none.</summary>
    public void Light(Tier? tier)
    {
        glow.Active = tier != null;
        if (tier is { } lit)
            glow.Position = lids[lit].Position;
    }

    public void Hop(int jar, float late)
    {
        var lid = lids[(Tier)jar];
        Run(lid.PunchPosition(new(0, HopHeight), GameSeconds(HopSeconds).After(late), vibrato: 2));
    }

    protected override void OnCreated() =>
        Run(RealSeconds(GlowSeconds).ThereAndBack().Forever().Animate(0.4f, 1, opacity => glow.Opacity = opacity, Ease.InOutSine));
}
