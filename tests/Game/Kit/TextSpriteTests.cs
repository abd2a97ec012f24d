using SkiaSharp;
using Slot.TS;
using static Slot.TS.TextSprite.TextAlignment;

namespace Tests.Kit;

public sealed class TextSpriteTests : StageTest
{
    private readonly TextSprite box = new() { Size = new(100, 200), size = 100 };

    public TextSpriteTests()
    {
        box.TextReferences.Add(new() { text = "8", sprite = new(SKImage.Create(new SKImageInfo(40, 50))) });
        Show(box);
    }

    private SpriteText[] Rows => [.. box.FindAll<SpriteText>().Where(row => row.Text != "")];

    [Theory]
    [InlineData(UpLeft, -50, 100, -50)]
    [InlineData(DownRight, -70, 0, 10)]
    [InlineData(MiddleCenter, -60, 50, -20)]
    public void RowsLeaveOutWhatHasNoPicture_BreakAfterTheEdge_AndAreAligned(TextSprite.TextAlignment alignment, float left, float top, float secondLeft)
    {
        (box.text, box.textAlignment) = ("8,888", alignment);
        Pass(Headless.Frame);

        Assert.Equal(["888", "8"], Rows.Select(row => row.Text));
        Assert.Equal([new(left, top), new(secondLeft, top - 50)], Rows.Select(row => row.PointOnStage(new(0, 1))));
    }

    [Theory]
    [InlineData("", 72)]
    [InlineData("8", 72)]
    [InlineData("8,888", 50)]
    [InlineData("88888888888888888888", 18)]
    public void TheAutomaticSizeFillsTheWidthWithinItsBounds(string text, float size)
    {
        (box.autoSize, box.spacing) = (true, 10);
        box.SetTextManual(text);
        Assert.Equal(size, box.size);
    }

    [Fact]
    public void AFittingBoxFollowsItsText()
    {
        (box.fitLayout, box.spacing) = (true, 10);
        box.SetTextManual("8888");
        Assert.Equal(new(190, 50), box.Size);
        box.SetTextManual("8");
        Assert.Equal(new(40, 50), box.Size);
    }
}
