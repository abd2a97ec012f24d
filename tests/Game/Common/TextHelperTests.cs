/*
 * Checks conversions between text and other forms: countdowns, names, numbers, rich text with
 * pictures, and JSON. Most are pure functions tested with input and expected output. Failed JSON
 * parsing shows in the log as well as in the result.
 */
using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Tests.Common;

public sealed class TextHelperTests : StageTest
{
    /// <summary>
    /// With days, minutes and seconds are dropped: 90,061 seconds is 1d 1h 1m 1s but reads 1d 1h.
    /// Zero minutes also hide the seconds, so 3605 is only 1h. Less than a second gives an empty
    /// text.
    /// </summary>
    [Theory]
    [InlineData(90_061, "1d 1h")]
    [InlineData(86_460, "1d")]
    [InlineData(3725, "1h 2m 5s")]
    [InlineData(3720, "1h 2m 0s")]
    [InlineData(3605, "1h")]
    [InlineData(120, "2m")]
    [InlineData(61, "1m 1s")]
    [InlineData(59.9, "59s")]
    [InlineData(0.5, "")]
    [InlineData(-5, "")]
    public void CountdownText_HasUpToThreeUnits(double seconds, string text) => Assert.Equal(text, TimeUtils.GetStringTimeFormat(seconds));

    [Theory]
    [InlineData("playerName", "Player Name")]
    [InlineData("HTMLParser", "HTML Parser")]
    [InlineData("level2Boss", "Level 2 Boss")]
    public void CamelCaseName_SplitsIntoWords(string name, string words) => Assert.Equal(words, name.SplitCamelCase());

    /// <summary>
    /// Text that cannot be parsed gives the default of 7. Thousands separators are not accepted,
    /// and an exponent only for fractional numbers.
    /// </summary>
    [Theory]
    [InlineData(" -12 ", -12, -12)]
    [InlineData("1,000", 7, 7)]
    [InlineData("1.5e3", 7, 1500)]
    [InlineData(null, 7, 7)]
    public void NumberText_ParsesToValueOrDefault(string? text, int whole, float fractional) =>
        Assert.Equal((whole, fractional), (text.ParseToInt(7), text.ParseToFloat(7)));

    [Fact]
    public void RichTextLength_CountsLineBreaksButNoOtherTags() => Assert.Equal(8, "<b>Hi</b><br>there".RichTextLength());

    /// <summary>
    /// Names are replaced only between the marks. The name "e" also occurs inside the tag written
    /// for "coin", so that tag must not be searched again. A mark that is never closed is removed
    /// and its text kept.
    /// </summary>
    [Theory]
    [InlineData("a <ts>coin 5</ts> coin", "a <sprite name=\"coin\"> 5 coin")]
    [InlineData("<ts>coine</ts>", "<sprite name=\"coin\"><sprite name=\"e\">")]
    [InlineData("<ts>coin", "coin")]
    public void MarkedSpriteNames_BecomePictureTags(string text, string shown)
    {
        var pictures = new Dictionary<string, Sprite> { ["coin"] = Sprite.Missing, ["e"] = Sprite.Missing };
        var label = new Label(TextStyle.Outlined(20)) { Pictures = pictures };
        label.SetTextSprite(text);
        Assert.Equal((shown, true), (label.Text, label.IsRich));
    }

    [Fact]
    public void Json_OmitsAndIgnoresNullOrDefaultValues()
    {
        // Zero counts as default even though Lives starts at 5, so it is left out.
        Assert.Equal("""{"Level":3}""", JsonHelper.ToJson(new Settings { Lives = 0, Name = null }));
        // A zero or null in the JSON leaves the initial value in place, and names match regardless
        // of case.
        Assert.Equivalent(new Settings { Level = 7 }, JsonHelper.FromJson<Settings>("""{"level":7,"Lives":0,"Name":null}"""));
        Assert.Equivalent(new Settings(), JsonHelper.FromJson<Settings>("""{"Level":null}"""));
        Assert.Empty(Headless.LoggedLines);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("""{"Level":"many"}""")]
    public void InvalidJson_LogsErrorAndReturnsNull(string json)
    {
        Assert.Null(JsonHelper.FromJson<Settings>(json));
        Assert.StartsWith("Failed to deserialize JSON to object: ", Assert.Single(Headless.LoggedLines).Text);
    }

    /// <summary>
    /// The initial values differ from the defaults of their types, which shows whether a value was
    /// ignored or overwritten.
    /// </summary>
    private sealed class Settings
    {
        public int Lives = 5;

        public int Level { get; set; } = 3;

        public string? Name { get; set; } = "guest";
    }
}
