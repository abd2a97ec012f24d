using SkiaSharp;

namespace Slot.Kit;

/// <summary>The look of a <see cref="ButtonSwitch"/>: green with a tick when it is on, and a knob that slides to that side.</summary>
public sealed class SkinSwitch : Control
{
    private const float DisabledOpacity = 0.5f, SlideSeconds = 0.14f;

    private readonly Image knob = new();

    /// <summary>0 at the left end, 1 at the right one.</summary>
    private float knobPlace;

    public SkinSwitch(bool isOn = false)
    {
        var on = new Image(Skin.Switch.On) { Children = [new Image(Skin.Sign.Check) { Size = new(32), X = -28 }] };
        var off = new Image(Skin.Switch.Off);
        Size = off.Size;
        With = [Switch = new(on, off, isOn), new Sinking()];
        Children = [on, off, knob];
    }

    public ButtonSwitch Switch { get; }

    /// <summary>What is set before its first frame is shown without sliding.</summary>
    protected override void OnStarted() => knobPlace = Switch.IsOn ? 1 : 0;

    protected override void Dress()
    {
        knobPlace = Math.Clamp(knobPlace + (Switch.IsOn ? 1 : -1) * Stage.RealTime.Delta / SlideSeconds, 0, 1);
        knob.Sprite = Skin.Get(Switch.IsOn ? Skin.Switch.KnobOn : Skin.Switch.KnobOff);
        knob.X = (Ease.InOutSine(knobPlace) - 0.5f) * (Size.X - Size.Y);
        Opacity = Switch.Interactable ? 1 : DisabledOpacity;
    }
}

/// <summary>Tabs of equal width along the top of a window, each with the page that it shows.</summary>
public sealed class TabBar : RowLayout
{
    private const float Height = 80, Between = 16;

    public TabBar(float width, params (string Name, Node Page)[] tabs) : base(Between)
    {
        var size = new Vector2(MathF.Floor((width + Between) / tabs.Length - Between), Height);
        Children = [.. tabs.Select(tab => new Tab(tab.Name, size))];
        With = [Tabs = new([.. tabs.Select(tab => tab.Page)])];
    }

    public Tabs Tabs { get; }

    private sealed class Tab : ImageToggle
    {
        private static readonly SKColor Unchosen = new(0xFFC8B0E8);

        private readonly Label label;

        public Tab(string name, Vector2 size) : base(new(Skin.Get(Skin.Tab.Other)), new(Skin.Get(Skin.Tab.Chosen)))
        {
            Size = size;
            Children = [label = new(TextStyles.Label.At(32), name) { MaxWidth = size.X - 36 }];
        }

        protected override void Dress()
        {
            base.Dress();
            label.Tint = Toggle.IsOn || Toggle.State == ButtonState.Hover ? SKColors.White : Unchosen;
        }
    }
}
