using Protocol.SlotGroup1;
using Slot.Kit;
using static Slot.Machines.Astrolune.AstroluneArt;

namespace Slot.Machines.Astrolune;

/// <summary>A hole of the board: a vase with a light above it, and the amount of its reward below.</summary>
public sealed class PlinkoHole : Node
{
    private const float ShowSeconds = 0.1f, CentreY = -366, Mouth = 66, LostOpacity = 0.35f;
    private const float WinnerScale = 1.7f, RiseSeconds = 0.9f;

    private readonly Image vase, aura;

    public PlinkoHole(Piece piece, Astrolune_HoleData reward, eHoleColor colour)
    {
        Piece = piece;
        Reward = reward;
        Position = new(piece.Position.X * PegField.PixelsPerUnit, CentreY);
        Opacity = 0;
        RewardText = new Label(TextStyle.Outlined(38, line: new(0xFF0E0838)), reward.Value.ToShortNumber())
        {
            Y = -112, MaxWidth = 102, Tint = Astrolune_MiniGameSettings.LabelColour(colour),
        };
        Children = [aura = new(Moonfall.Aura(colour)) { Y = 156, IsAdditive = true }, vase = new(Moonfall.Vase(colour)) { Order = 1 }, RewardText];
    }

    public Piece Piece { get; }

    public Astrolune_HoleData Reward { get; }

    public Label RewardText { get; }

    /// <summary>How many balls have fallen into this vase.</summary>
    public int Score { get; private set; }

    public Flow Show()
    {
        Run(aura.FadeTo(0.45f, RealSeconds(1.4f).ThereAndBack().Forever(), Ease.InOutSine));
        return FadeTo(1, GameSeconds(ShowSeconds));
    }

    public void AddScore()
    {
        Score++;
        Order = 1;
        var burst = new Image(Moonfall.Burst) { Y = Mouth, Scale = 0, IsAdditive = true, With = [new Turning(Stage.GameTime, 30)] };
        Add(burst);
        Add(new Node { Y = Mouth, Order = 2, Children = [Sparkles.Stars(count: 30, speed: 1100), Sparkles.Glints(new(220, 260), rate: 10)] });
        Run(Flow.All(
            burst.ScaleTo(1.4f, GameSeconds(0.7f), Ease.OutCubic),
            aura.ScaleTo(new Vector2(1.3f, 2.4f), GameSeconds(0.7f)),
            aura.MoveYTo(310, GameSeconds(0.7f)),
            vase.ScaleTo(WinnerScale, GameSeconds(0.6f), Ease.OutBack),
            vase.MoveYTo((WinnerScale - 1) * vase.Size.Y / 2, GameSeconds(0.6f), Ease.OutBack),
            RaiseReward()));
    }

    /// <summary>Switches the vase's light off and fades its reward, since the ball has fallen into another vase.</summary>
    public void Dim()
    {
        aura.Active = false;
        Run(RewardText.FadeTo(LostOpacity, GameSeconds(0.5f)));
    }

    /// <summary>Moves the reward's amount, written with all its digits, out of the vase to the middle of the board.</summary>
    private Flow RaiseReward()
    {
        var amount = new TextSprite(Digits.Win, Reward.Value.ConvertFormatWithComma()) { FontSize = 150, MaxWidth = 980 };
        var prize = new Node { Y = Mouth, Scale = 0, Order = 3, Children = [Sparkles.Rays(760, opacity: 0.5f), amount] };
        Add(prize);
        var time = GameSeconds(RiseSeconds).After(0.3f);
        return Flow.All(prize.MoveTo(new(-X, 70 - Y), time, Ease.OutCubic), prize.ScaleTo(1, time, Ease.OutBack));
    }
}
