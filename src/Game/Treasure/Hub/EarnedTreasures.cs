using static Slot.Treasure.GoldcairnArt;

namespace Slot.Treasure;

/// <summary>A treasure in the hub that is earned in steps. Each step adds a gem, and the button to play appears after the last one.</summary>
public abstract class EarnedTreasure : BaseTreasure
{
    private const string WinUpTo = "Win up to";

    private readonly RowLayout slots = new(gap: 6) { Y = ButtonRow };
    private readonly Label getInJackpotText = Words();
    private readonly string instructions;
    private EarnedTreasureData data = null!;

    /// <param name="instructions">The text that says how to earn the treasure. "{0}" stands for the number of missing steps.</param>
    protected EarnedTreasure(string key, string instructions) : base(key)
    {
        this.instructions = instructions;
        CollectButton.Text = "Play";
        Add(slots);
        Add(getInJackpotText);
    }

    public void SetData(EarnedTreasureData record)
    {
        data = record;
        ShowPrize(record);
        slots.DestroyChildren();
        for (int step = 0; step < record.Steps; step++)
            slots.Add(new Image(Cave.Socket) { Children = [new Image(Cave.Gem) { Active = step < record.Jackpot }] });
        ShowProgress(record.Jackpot);
    }

    protected void ShowProgress(int progress)
    {
        foreach (var (step, socket) in slots.Children.Index())
            SetGem(socket.Children[0], step < progress);
        getInJackpotText.Text = data.IsActive ? WinUpTo : $"{string.Format(instructions, data.Steps - progress)}\n{WinUpTo}";
        CollectButton.Active = data.IsActive;
        slots.Active = !data.IsActive;
        OnOffSelected(data.IsActive);
    }

    private void SetGem(Node gem, bool isSet)
    {
        if (isSet && !gem.Active)
        {
            gem.Scale = 3;
            Run(gem.ScaleTo(1, RealSeconds(0.5f), Ease.OutBounce));
        }
        gem.Active = isSet;
    }
}

public sealed class LuckyWheelTreasure : EarnedTreasure
{
    public LuckyWheelTreasure() : base("wheel", "Get {0} times Mega bonus to Play Lucky Wheel")
    {
        Target.Add(new Image(Cave.WheelDisc) { Y = 164, With = [new Turning(Stage.RealTime, -14)] });
        Target.Add(Standing(Cave.Wheel));
    }

    protected override void OnCreated() => Hub.OnLuckyWheelJackpotChanged.Listen(this, ShowProgress);

    protected override Flow OnClick() => Hub.StartLuckyWheelJackpot();
}

public sealed class SuperSpinTreasure : EarnedTreasure
{
    public SuperSpinTreasure() : base("super", "Get {0} times Luck Wheel\nto get Super Spin") => Target.Add(Standing(Cave.Crown));

    /// <summary>Starts the Super Spin. An actor outside the hub's window has to run the flow, since the window closes before its end.</summary>
    public Func<Flow> OnCollect { get; set; } = () => Flow.Done;

    protected override void OnCreated() => Hub.OnSuperSpinJackpotChanged.Listen(this, ShowProgress);

    protected override Flow OnClick() => OnCollect();
}
