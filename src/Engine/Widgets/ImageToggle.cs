namespace Engine;

/// <summary>A <see cref="Engine.Toggle"/> with pictures for off and on: a tab, a tick box, a page dot.</summary>
public class ImageToggle(ButtonSprites off, ButtonSprites on, bool isOn = false) : ImageButton(isOn ? on : off, new Toggle(isOn))
{
    public Toggle Toggle => (Toggle)Button;

    protected override void Dress()
    {
        Sprites = Toggle.IsOn ? on : off;
        base.Dress();
    }
}

/// <summary>A toggle whose knob slides to the right end when it is on.</summary>
public class Switch : ImageToggle
{
    private const float SlideSeconds = 0.14f;

    private readonly Sprite knobOff, knobOn;
    private readonly Image knob = new();
    private float way;

    public Switch(Sprite off, Sprite on, Sprite knobOff, Sprite knobOn, bool isOn = false) : base(new(off), new(on), isOn)
    {
        (this.knobOff, this.knobOn) = (knobOff, knobOn);
        Children = [knob];
    }

    protected internal override void OnEnabled()
    {
        way = Toggle.IsOn ? 1 : 0;
        base.OnEnabled();
    }

    protected override void Dress()
    {
        base.Dress();
        way = Math.Clamp(way + (Toggle.IsOn ? 1 : -1) * Stage.RealTime.Delta / SlideSeconds, 0, 1);
        knob.Sprite = Toggle.IsOn ? knobOn : knobOff;
        knob.X = (Ease.InOutSine(way) - 0.5f) * (Size.X - Size.Y);
    }
}
