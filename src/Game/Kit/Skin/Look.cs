namespace Slot.Kit;

/// <summary>What a colour promises: Go plays or collects, Bet is money, Info explains, Auto runs by itself, Stop ends or closes, Offer sells.</summary>
public enum Look { Go, Bet, Info, Auto, Stop, Offer }

public enum ButtonShape { Pill, Block, Round }

/// <summary>The white signs that stand on buttons and in rows.</summary>
public enum Sign
{
    Back, Next, Close, Menu, Gear, Plus, Minus, Check, Down, Play, Stop, Endless, Fast, Video,
    Clock, Music, Sound, Shake, Bell, Book, Lock, Pen, Copy, Person,
}

public static class LookPictures
{
    private static readonly string[] Colours = ["Green", "Orange", "Blue", "Purple", "Red", "Pink"];

    extension(Look look)
    {
        public Sprite Ribbon => Content.Get<Sprite>($"Common/Ribbon/{Colours[(int)look]}");

        public ButtonSprites Sprites(ButtonShape shape)
        {
            string normal = $"Common/{(shape == ButtonShape.Pill ? "Button" : shape)}/{Colours[(int)look]}";
            return new(Get(""), Get("/Hover"), Get("/Pressed"), Get("/Disabled"));

            Sprite Get(string state) => Content.Get<Sprite>(normal + state);
        }
    }

    extension(Sign sign)
    {
        public Sprite Sprite => Content.Get<Sprite>($"Common/Sign/{sign}");
    }
}
