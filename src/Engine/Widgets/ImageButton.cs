namespace Engine;

/// <summary>A button's picture in each state. Without one for it, a pressed button is darker and a disabled one grey.</summary>
public sealed record ButtonSprites(Sprite? Normal, Sprite? Hover = null, Sprite? Pressed = null, Sprite? Disabled = null)
{
    public Sprite? For(ButtonState state) => state switch
    {
        ButtonState.Hover => Hover,
        ButtonState.Pressed => Pressed,
        ButtonState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>A <see cref="Engine.Button"/> with a picture for each state. It sinks when it is pressed, with all that stands on it.</summary>
public class ImageButton : Control
{
    private static readonly SKColor PressedShade = new(200, 200, 200);

    public ImageButton(ButtonSprites sprites, Button? button = null) : base(sprites.Normal)
    {
        Sprites = sprites;
        With = [Button = button ?? new(), new Sinking()];
    }

    public ButtonSprites Sprites { get; set; }

    public Button Button { get; }

    protected override void Dress()
    {
        var state = Button.State;
        var own = Sprites.For(state);
        Sprite = own ?? Sprites.Normal;
        Shade = own == null && state == ButtonState.Pressed ? PressedShade : SKColors.White;
        IsGrey = own == null && state == ButtonState.Disabled;
    }
}
