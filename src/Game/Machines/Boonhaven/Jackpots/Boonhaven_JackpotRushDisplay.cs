using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Boonhaven.BoonhavenArt;

namespace Slot.Machines.Boonhaven;

/// <summary>The amounts of the four jackpots, on boards that hang from the tree, one below the other.</summary>
public sealed class Boonhaven_JackpotRushDisplay : JackpotRushDisplay
{
    private const float SwingDegrees = 4, SwingSeconds = 1.4f, Swings = 2;

    /// <summary>The places of the boards, from the largest jackpot to the smallest.</summary>
    private static readonly Vector2[] Places = [At(1734, 184), At(1734, 302), At(1734, 420), At(1734, 538)];

    private readonly Dictionary<string, Image> boards = [];
    private readonly Image glow = new(Jackpot.BoardGlow) { IsAdditive = true, Active = false };
    private Flow? swinging;

    public Boonhaven_JackpotRushDisplay()
    {
        Format = AmountFormat.Mixed(15);
        Order = BoardOrder.Lines;
        foreach (var (tier, place) in JackpotReelConfig.JackpotConfigs.Zip(Places))
        {
            var amount = TextFor(tier.Type, new(Digits.Jackpot) { Y = -8, MaxWidth = 250 });
            Add(boards[tier.Type] = new(Jackpot.Board(tier)) { Position = place, Children = [amount] });
            boards[tier.Type].SiblingIndex = 0; // its ribbons pass behind the boards above it
        }
        Add(glow);
        glow.SiblingIndex = 0;
    }

    /// <summary>Lights up the board of a jackpot.</summary>
    /// <param name="tier">The jackpot whose board is lit. Null switches the light off.</param>
    public void Light(string? tier)
    {
        var board = tier == null ? null : boards.GetValueOrDefault(tier);
        glow.Active = board != null;
        glow.Position = board?.Position ?? default;
    }

    public void Swing() => Restart(ref swinging, () => GameSeconds(SwingSeconds).Animate(t =>
    {
        float degrees = SwingDegrees * (1 - t) * MathF.Sin(t * Swings * MathF.Tau);
        foreach (var board in boards.Values)
        {
            degrees = -degrees; // neighbours swing in opposite directions
            board.Rotation = degrees;
        }
    }, Ease.Linear));
}
