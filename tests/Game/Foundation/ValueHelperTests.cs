using Libs.NExtensions.NTools.NHelpers;
using NExtensions.NTools.NExtensions.Rc;
using SkiaSharp;

namespace Slot.Tests.Foundation;

public sealed class ValueHelperTests
{
    [Fact]
    public void Swizzle_ReturnsAxesInNamedOrder()
    {
        var swizzles = typeof(NVector4Extensions).GetMethods().Where(method => method.Name is ['G', 'e', 't', >= 'W' and <= 'Z', ..]).ToList();
        Assert.Equal(12 + 24 + 23, swizzles.Count);
        Assert.All(swizzles, swizzle => Assert.Equal(
            $"<{string.Join(", ", swizzle.Name[3..].Select(axis => "XYZW".IndexOf(axis)))}>",
            swizzle.Invoke(null, [new Vector4(0, 1, 2, 3)])!.ToString()));
    }

    [Fact]
    public void WithMethods_ReplaceOnlyNamedComponents()
    {
        Assert.Equal(new(1, 2, 7, 8), new Vector4(1, 2, 3, 4).WithZW(new(7, 8)));
        Assert.Equal(new(1, -2, 3, -4), new Vector4(1, 2, 3, 4).WithNegateYW());
        Assert.Equal(new(1, 7, 8), new Vector3Int(1, 2, 3).WithYZ(y: 7, z: 8));
        Assert.Equal(new(0.25f, 0, 0.75f, 0.5f), new SKColorF(0.25f, 0.5f, 0.75f).WithGA(0, 0.5f));
        Assert.Equal(new(1, 20, 30, 2), new SKColor(10, 20, 30, 40).WithRA(1, 2));
        Assert.Throws<IndexOutOfRangeException>(() => Vector3.One.With(3, 0));
    }

    [Theory]
    [InlineData("#FF8000", "FF8000FF")]
    [InlineData("#0a0b0c80", "0A0B0C80")]
    [InlineData("red", "FF0000FF")]
    [InlineData("FF8000", "00000000")]
    [InlineData("#GG0000", "00000000")]
    [InlineData("", "00000000")]
    public void HtmlColour_HasAlphaLastAndIsTransparentIfInvalid(string text, string read) => Assert.Equal(read, text.HtmlToColor().ColorToHtml());

    [Fact]
    public void NamedColour_MatchesItsIndexAndValue()
    {
        string[] names = [.. NColors.WebNames.Split([' ', '\n'], StringSplitOptions.TrimEntries), "BreloYellow", "BestRed", "White"];
        Assert.All(names.Index(), it => Assert.Equal(typeof(NColors).GetProperty(it.Item)!.GetValue(null), NColors.GetColorAt(it.Index)));
        Assert.All(NColors.ColorDictionary.Values, colour => Assert.Equal(1, colour.Alpha));
        Assert.Equal(["FAFAD2FF", "8FBC8FFF"], [ColorHelper.LightGoldenodYellow.ColorToHtml(), ColorHelper.DarkSeaGreen.ColorToHtml()]);
    }

    [Theory]
    [InlineData(ColoringMode.Tint, 0.5, 0, 0, 0.5)]
    [InlineData(ColoringMode.Multiply, 0.25, 0, 0, 0.5)]
    [InlineData(ColoringMode.ReplaceKeepAlpha, 1, 0, 0, 1)]
    [InlineData(ColoringMode.Add, 1.25, 0.5, 0.5, 1.5)]
    public void ColouringMode_BlendsAndClampsLerpAmountButNotColour(ColoringMode mode, float r, float g, float b, float a) =>
        Assert.Equal(new(r, g, b, a), new SKColorF(0.25f, 0.5f, 0.5f).NColorize(new(1, 0, 0, 0.5f), mode, lerpAmount: 1.5f));

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(300, 200, 100)]
    [InlineData(90, 40, 0)]
    public void EulerAngles_RoundTripThroughQuaternion(float x, float y, float z) =>
        Assert.Equal(new(x, y, z), Vector3.Round(VectorRules.Euler(new(x, y, z)).ToEuler()));

    [Fact]
    public void NMathsAnglesRoundingAndLerp_ReturnDocumentedValues()
    {
        Assert.Equal([270, 90, 0], ((Vector2[])[new(0, 1), new(0, -1), default]).Select(to => NMaths.AngleBetween(Vector2.UnitX, to)));
        Assert.Equal([-40, 365], [NMaths.ClampAngle(-400, -90, 90), NMaths.ClampAngle(725, 0, 400)]);
        Assert.Equal([6, 4, -4],
            [NMaths.RoundToClosest(5, [4, 6]), NMaths.RoundToClosest(5, [4, 6], true), NMaths.RoundToClosest(-5, [-4, -6], true)]);
        Assert.Equal([2.34f, 2], [NMaths.RoundToDecimal(2.345f, 2), NMaths.RoundToDecimal(2.5f, 0)]);
        Assert.Equal([2.5f, 0, 10], [NMaths.Lerp(10, 0, 0.5f, 2 / 60f), NMaths.Lerp(10, 0, 1, 0.1f), NMaths.Lerp(10, 0, 1, 0)]);
        Assert.Equal(Vector3.UnitX, NMaths.DirectionFromAngle(90));
    }

    [Fact]
    public void PointFunctions_FindClosestPointAndSpreadPointsEvenly()
    {
        Assert.Equal((new(5, 0, 0), 1), new Vector3(4, 1, 0).GetClosestPoint(default, new(5, 0, 0), new(5, 2, 0)));
        Assert.Equal((default, -1), Vector3.One.GetClosestPoint());
        Assert.Equal((new(-2, 0), -2f), new Vector2(-2, 1).GetClosestPointOnRay(default, Vector2.UnitX));
        Assert.Equal((new(3, 0), 3f), new Vector2(9, 1).GetClosestPointOnSegment(default, new(3, 0)));
        var seeds = Enumerable.Range(0, 100).Select(index => NVector2Extensions.EventlyDistributedPointOnCircle(index, radius: 2, count: 100));
        Assert.Equal(50, seeds.Count(seed => seed.Length() < MathF.Sqrt(2)));
    }

    [Fact]
    public void CountdownAndInterval_ReportWhenTimeIsUp()
    {
        var countdown = new TimeCountdown(10);
        Assert.Equal([false, true], [countdown.Update(4), countdown.Update(7)]);
        Assert.Equal((10, -1, "00:00"), (countdown.elapsedTime, countdown.remainingTime, countdown.GetFormattedTime()));
        var twiceASecond = new NFPSActionInterval(2);
        Assert.Equal([30, 60], Enumerable.Range(1, 60).Where(_ => twiceASecond.Update()));
    }

    [Theory]
    [InlineData("01:02:03.456", 3723.456)]
    [InlineData("01:02:03:456", 3723.456)]
    [InlineData("01:xx:03.456", 3603.456)]
    public void ClockText_ParsesToSeconds(string text, float seconds) => Assert.Equal(seconds, NTime.TimeStringToFloat(text));

    [Theory]
    [InlineData(3725.5, true, true, true, "01:02:05.500")]
    [InlineData(3725.5, false, true, false, "62:05")]
    [InlineData(65.25, false, false, true, "05.250")]
    [InlineData(5, true, false, false, null)]
    public void Seconds_FormatAsClockText(float seconds, bool hours, bool minutes, bool milliseconds, string? text) =>
        Assert.Equal(text, NTime.FloatToTimeString(seconds, hours, minutes, displaySeconds: true, milliseconds));
}
