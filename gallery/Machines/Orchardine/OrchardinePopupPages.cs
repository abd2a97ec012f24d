using Slot.Kit;
using Slot.Machines.Orchardine;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>A popup of the machine: its wooden panel under a title, with one green button on the lower beam.</summary>
public abstract class OrchardinePopupPage : OrchardineArtPage
{
    private protected static readonly TextStyle Words = TextStyle.Outlined(52, line: new(0xFF04240C));

    private protected static Image Field(string amount, float y) =>
        new(Popups.Field) { Y = y, Children = [new SpriteText(Skin.Digits.Gold, amount) { FontSize = 92, MaxWidth = 700 }] };

    private protected static Skeleton Guest(string symbol, Vector2 place, string clip = "Win", float late = 0)
    {
        var guest = new Skeleton(Symbols.Puppet(symbol)) { Position = place, Clock = Stage.RealTime };
        guest.Loop(clip).Time = late;
        return guest;
    }

    private protected static Image Title(string words, Vector2 place, float scale = 1) =>
        new(Popups.TitleBoard) { Position = place, Scale = scale, Children = [new Image(words)] };

    private protected static TextButton GreenButton(string words, Vector2 place) =>
        new(Look.Go, words, new(420, 108), new Button()) { Position = place };

    private protected void Dim(Daytime time)
    {
        Stand(time);
        Add(new Veil());
    }

    private protected void Show(Daytime time, string title, string button, params Node[] parts)
    {
        Dim(time);
        Add(new Image(Popups.Panel) { Y = -60, Children = [Title(title, new(0, 334)), .. parts, GreenButton(button, new(0, -306))] });
    }
}

public sealed class OrchardineFreeSpinsPage : OrchardinePopupPage
{
    protected override void Build() => Show(Daytime.Day, Popups.FreeSpins, "START",
        new Label(Words, "YOU WON") { Y = 176 },
        Guest("leaf", new(-310, 10)),
        Guest("bar", new(310, 10), late: 0.3f),
        new SpriteText(Digits.Count, "15") { Y = 6 },
        new Label(Words.At(40), "The leaves stay wild for every spin") { Y = -180 });
}

public sealed class OrchardineTotalWinPage : OrchardinePopupPage
{
    protected override void Build() => Show(Daytime.Dusk, Popups.TotalWin, "COLLECT",
        Field("1,345,000", y: 110),
        Guest("basket", new(-330, -130)),
        Guest("leaf", new(330, -130), late: 0.3f),
        new SpriteText(Digits.Spins, "15") { Y = -64 },
        new Label(Words, "FREE SPINS") { Y = -164 });
}

public sealed class OrchardineBonusWinPage : OrchardinePopupPage
{
    protected override void Build() => Show(Daytime.Day, Popups.BonusWin, "COLLECT",
        Guest("bonus", new(-300, 100)),
        Guest("bonus", new(300, 100), late: 0.2f),
        new SpriteText(Skin.Digits.Gold, "x7") { Y = 110, FontSize = 140 },
        Field("13,125,000", y: -80),
        new Label(Words.At(38), "1,875,000 x 7 = 13,125,000") { Y = -196 });
}

/// <summary>The pictures that tell the machine's features in its pay table.</summary>
public sealed class OrchardineFeaturesPage : OrchardinePopupPage
{
    protected override void Build()
    {
        Dim(Daytime.Day);
        Add(new PopupWindow("FEATURES", new(1560, 900), Skin.Ribbon.Green)
        {
            Y = -20,
            Children =
            [
                Feature(236, "WILD", "Stand for every symbol that pays.", Symbols.Face("wild"), Symbols.Face("leaf")),
                Feature(0, "FREE SPINS", "Three or more start a run. The leaves stay wild.", Symbols.Face("bar"), Symbols.Face("leaf")),
                Feature(-236, "COIN WHEEL", "Coins fill the pool, and the wheel multiplies it.", Symbols.Face("bonus"), Wheel.Icon),
            ],
        });
    }

    private static Image Feature(float y, string name, string sentence, string first, string second) => new(Skin.Panel.Well)
    {
        Y = y - 16, Size = new(1392, 220),
        Children =
        [
            new Image(first) { X = -570, Size = new(184) },
            new Image(second) { X = -376, Size = new(184) },
            new Label(TextStyles.Amount.At(46), name) { Pivot = new(0, 0.5f), Position = new(-240, 36) },
            new Label(TextStyles.Body, sentence) { Pivot = new(0, 0.5f), Position = new(-240, -34) },
        ],
    };
}
