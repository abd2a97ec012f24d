using Slot.Kit;

namespace Slot.Store;

/// <summary>A tab of the shop with its page.</summary>
public sealed record TabNavigationMapper(ShopTypeButton TabButton, ShopTabContent ShopTabContent)
{
    public void OpenTab(float seconds)
    {
        TabButton.ActivateHighlightSceneObjects(true);
        ShopTabContent.Open(seconds);
    }

    public void CloseTab(float seconds)
    {
        TabButton.ActivateHighlightSceneObjects(false);
        ShopTabContent.Close(seconds);
    }
}

public sealed class ShopTypeButton : ImageButton
{
    private readonly Image highlight = new(Skin.Light.Glow) { Size = new(150), Tint = Sparkles.Gold, IsAdditive = true };

    public ShopTypeButton(string name, string icon, Action clicked) : base(new(SkinTab.Face(isChosen: false)), new Button(clicked))
    {
        Size = new(300, 76);
        Children =
        [
            new Node { Position = new(-92, 8), Children = [highlight, new Image(icon) { Size = new(84) }] },
            new Label(TextStyles.Label.At(36), name) { X = 40, MaxWidth = 170 },
        ];
    }

    public void ActivateHighlightSceneObjects(bool isSelected)
    {
        Sprites = new(SkinTab.Face(isSelected));
        highlight.Active = isSelected;
    }
}

/// <summary>A tab's page. It scrolls if it holds more than fits.</summary>
public sealed class ShopTabContent : FadingPanel
{
    public ShopTabContent(Node content) => Children = [new ScrollView(Axis.Vertical, content) { Margins = new(0) }];

    public void Open(float seconds) => SetActiveVisualWithAnimation(true, seconds);

    public void Close(float seconds) => SetActiveVisualWithAnimation(false, seconds);
}
