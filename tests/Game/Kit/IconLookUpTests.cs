using Slot.Kit;

namespace Slot.Tests.Kit;

public sealed class IconLookUpTests
{
    [Fact]
    public void MissingIcon_IsLoggedOnlyIfIconsAreRegistered()
    {
        using var screen = new Headless();
        var icon = Sprite.Paint(1, 1, _ => { });
        Assert.Null(QuickAccessResourceHolder.GetSprite("doubler"));

        QuickAccessResourceHolder.SetResourceHolderComponent(
            new(new Dictionary<string, Sprite> { ["doubler"] = icon }, new Dictionary<char, Sprite> { ['x'] = icon }));
        Assert.Same(icon, QuickAccessResourceHolder.GetSprite("doubler"));
        Assert.Equal([icon, null], QuickAccessResourceHolder.GetSpriteListOfString("x2"));
        Assert.Equal(["Skill Icon Data not found 2"], screen.LoggedLines.Select(line => line.Text));
    }
}
