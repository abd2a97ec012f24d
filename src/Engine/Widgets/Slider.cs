namespace Engine;

/// <summary>A bar whose value the player sets, by pressing on it or by dragging its knob.</summary>
public class Slider : ProgressBar, IDragListener
{
    private readonly Image knob;

    // The knob has a button, so that it can also be touched where it reaches beyond the track.
    public Slider(Sprite? track, Sprite filling, Sprite knob, float inset = 0) : base(track, filling, inset) =>
        Children = [this.knob = new(knob) { With = [new Button()] }];

    public bool Interactable { get; set; } = true;

    /// <summary>Raised with the new value when the player moves the slider.</summary>
    public Signal<float> Changed { get; } = new();

    bool IDragListener.TakesDrag(Vector2 delta) => Interactable;

    void IDragListener.OnDrag()
    {
        if (!Interactable)
            return;
        float before = Value, fromMiddle = FromStage(Stage.Pointer.Position).X + (Pivot.X - 0.5f) * Size.X;
        Value = 0.5f + fromMiddle / Travel;
        if (Value != before)
            Changed.Raise(Value);
    }

    protected override void Dress()
    {
        base.Dress();
        knob.X = (Value - 0.5f) * Travel;
        IsGrey = !Interactable;
    }
}
