using Protocol.Models;
using Protocol.SlotGroup11;
using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Mellowpaw.MellowpawArt;

namespace Slot.Machines.Mellowpaw;

/// <summary>Shows what the four jackpots pay, on the tags of a cat's collar. The Mega also includes the pool, which grows with the bets.</summary>
public sealed class JackpotHandler : JackpotBoard
{
    private const float TagGap = 264, LiftSeconds = 0.3f, LiftedBy = 480, ShiftInDream = 100, SwingSeconds = 1.6f;

    private readonly Dictionary<string, Node> tags = [];
    private readonly Node collar = new();
    private Flow? lifting;
    private bool isLifted;

    public JackpotHandler()
    {
        Order = BoardOrder.Meter;
        CountSeconds = 1;
        CountsEveryChange = true;
        Add(collar);
        collar.Add(new Image(Jackpots.Collar) { Position = At(860, 108) });
        foreach (var (index, tier) in SlotConstants.Tiers.Index())
        {
            var amount = TextFor(tier, new(Digits.Amount) { Y = -20, MaxWidth = 210 });
            tags[tier] = new Image(Jackpots.Tag(TierNamed(tier))) { Pivot = new(0.5f, 1), Children = [amount] };
            collar.Add(new Node { Position = At(464 + index * TagGap, 122), Children = [tags[tier]] });
        }
    }

    public void SetJackpotRushData(Jackpot jackpot)
    {
        int[] bets = [jackpot.MiniMultiplier, jackpot.MinorMultiplier, jackpot.MajorMultiplier, jackpot.MegaMultiplier];
        SetTiers(SlotConstants.JACKPOT_SPECIAL_SCATTER_SYMBOL_IDS.Select((id, index) =>
            new JackpotModel(SlotConstants.Tiers[index], bets[index], TakesPool: id == SlotConstants.SCATTER_MEGA_SYMBOL_ID, Symbol: id)));
        SetPool(jackpot.ProgressiveJackpot);
    }

    /// <summary>Moves the jackpots up and fades them out for free spins, or brings them back.</summary>
    public void Lift(bool isUp)
    {
        isLifted = isUp;
        Restart(ref lifting, () => Flow.All(
            collar.MoveYTo(isUp ? LiftedBy : 0, GameSeconds(LiftSeconds), Ease.OutBack),
            collar.FadeTo(isUp ? 0 : 1, GameSeconds(LiftSeconds))));
    }

    /// <summary>Puts the jackpots at their place in the bonus game, where they are always visible, or back above the reels.</summary>
    public void HangInDream(bool isDream)
    {
        lifting?.Cancel();
        collar.Position = isDream ? new(ShiftInDream, 0) : new(0, isLifted ? LiftedBy : 0);
        collar.Opacity = isLifted && !isDream ? 0 : 1;
    }

    /// <summary>Swings the tag of a jackpot that has been won. Runs in real time, since the jackpot's popup pauses the game.</summary>
    public void Swing(string tier) =>
        Run(RealSeconds(SwingSeconds).Animate(0, 1, t => tags[tier].Rotation = 9 * (1 - t) * MathF.Sin(t * 4 * MathF.Tau), Ease.Linear));
}
