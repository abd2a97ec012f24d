using SkiaSharp;

namespace Slot.Kit;

/// <summary>The switch of the settings: green with a tick when it is on.</summary>
public sealed class SkinSwitch : Switch
{
    private const float DisabledOpacity = 0.5f;

    private readonly Image tick = new(Skin.Sign.Check) { Size = new(32), X = -28 };

    public SkinSwitch(bool isOn = false)
        : base(Skin.Get(Skin.Switch.Off), Skin.Get(Skin.Switch.On), Skin.Get(Skin.Switch.KnobOff), Skin.Get(Skin.Switch.KnobOn), isOn)
    {
        Add(tick);
        tick.SiblingIndex = 0; // the knob slides over it
    }

    protected override void Dress()
    {
        base.Dress();
        tick.Active = Toggle.IsOn;
        Opacity = Toggle.Interactable ? 1 : DisabledOpacity;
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
