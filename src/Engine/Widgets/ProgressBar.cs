namespace Engine;

/// <summary>A track with a filling that grows from the left. The filling is stretched by its frame, and so keeps its round ends.</summary>
public class ProgressBar : Control
{
    private readonly float inset;

    /// <param name="inset">From the track's edge to the filling.</param>
    public ProgressBar(Sprite? track, Sprite filling, float inset = 0) : base(track)
    {
        this.inset = inset;
        Children = [Filling = new(filling) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = inset, IsElastic = true }];
    }

    /// <summary>0 to 1.</summary>
    public float Value { get; set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); }

    /// <summary>For a bar that counts something. While it is zero the bar is empty.</summary>
    public float MaxValue
    {
        get;
        set
        {
            field = value;
            ShowCount();
        }
    }

    /// <summary>Shown as its share of <see cref="MaxValue"/>, and written into <see cref="ProgressText"/>.</summary>
    public float CurrentValue
    {
        get;
        set
        {
            field = value;
            ShowCount();
            ProgressText?.Text = $"{value}";
        }
    }

    /// <summary>Stands on the bar.</summary>
    public Writing? ProgressText
    {
        get;
        init
        {
            if ((field = value) != null)
                Add(value!);
        }
    }

    /// <summary>What is anchored to its right edge rides on the end of the filling.</summary>
    public Image Filling { get; }

    /// <summary>How far the end of the filling moves from empty to full.</summary>
    protected float Travel => Size.X - Size.Y;

    public Flow FillTo(float value, Duration time, Curve? ease = null) => Track(time.Animate(Value, value, at => Value = at, ease));

    protected override void Dress()
    {
        float height = Size.Y - 2 * inset;
        Filling.Size = new(MathF.Round(height + Value * Travel), height);
        Filling.Active = Value > 0;
    }

    private void ShowCount() => Value = MaxValue > 0 ? CurrentValue / MaxValue : 0;
}
