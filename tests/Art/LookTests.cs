using Art;
using SkiaSharp;

namespace Art.Tests;

public sealed class LookTests : ArtTest
{
    private const string Tin = "metal tin 000000/0 0 1 00C000,00C000";

    public LookTests()
    {
        Write("common/addresses.txt", "* = *");
        Write("shop/addresses.txt", "* = *");
        WriteDrawing("ball", """<circle cx="32" cy="32" r="22" fill="#c22"/>""");
    }

    [Theory]
    [InlineData("oval inset=10 line=5 fill=CC2222")]
    [InlineData("symbol ball.svg")]
    public void LineColourInLookFile_AppliesOnlyToItsBundle(string line)
    {
        Write("shop/shop.look", "colours line=0000FF");

        Assert.Equal(SKColors.Blue, Paint(line).GetPixel(32, 7));
        Assert.Equal(Paints.DarkLine, Paint(line, label: "common").GetPixel(32, 7));
    }

    [Fact]
    public void DrawingProgramsFile_KeepsItsColoursAndFillsTheArea()
    {
        Write("common/lamp.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="17mm" height="17mm" viewBox="0 0 64 64">
            <style id="style1">.st0 { fill: url(#tone) }</style>
            <linearGradient id="tone"><stop stop-color="#0000ff"/></linearGradient>
            <rect id="half" class="st0" x="8" y="8" width="48" height="24"/>
            <use href="#half" y="24"/>
            </svg>
            """);

        using var lamp = Paint("symbol lamp.svg line=0");

        Assert.Equal((new SKRectI(8, 8, 56, 56), SKColors.Blue), (lamp.Extent(faint: 128), lamp.GetPixel(32, 32)));
    }

    [Fact]
    public void BundleMetal_OverridesCommonMetalOfSameName()
    {
        Write("common/metals.look", Tin.Replace("00C000", "C00000"));
        Write("shop/shop.look", Tin);

        Assert.Equal(new SKColor(0, 0xC0, 0), Paint("rect lit=round,4,tin").GetPixel(32, 32));
    }

    [Theory]
    [InlineData("metal zinc 000000 1 1 FFFFFF", "")]
    [InlineData("metal tin 000000 1 1 FFFFFF", "Can")]
    [InlineData("colours light=0000FF", "Ball Can doll.puppet")]
    public void ChangedLook_RepaintsOnlyWhatUsesIt(string look, string repainted)
    {
        Write("common/metals.look", Tin);
        Write("shop/a.pic", "picture Ball 9\n  symbol ball.svg\npicture Can 9\n  rect lit=round,4,tin");
        Write("shop/doll.svg", """<svg viewBox="0 0 9 9"><circle r="4"/></svg>""");
        Write("shop/doll.clip", "puppet doll width=9");
        var before = Open().Plan("shop").Sources;

        Write("shop/shop.look", look);

        var after = Open().Plan("shop").Sources;
        string[] names = ["Ball", "Can", "doll.puppet"];
        Assert.Equal(repainted, string.Join(' ', names.Where(name => after[name].Exact.Fingerprint != before[name].Exact.Fingerprint)));
    }

    [Theory]
    [InlineData("oval inset=10 line=5 shadow=4,2 fill=70C8FF lit=round,6,glass")]
    [InlineData("symbol pane.svg")]
    public void GlassShape_HasNoLineOrShadowBehindIt(string line)
    {
        WriteDrawing("pane", """<circle cx="32" cy="32" r="22" fill="#70c8ff" data-lit="round 6 glass"/>""");

        using var pane = Paint(line);

        Assert.InRange(pane.GetPixel(32, 32).Alpha, 10, 50);
        Assert.InRange(pane.GetPixel(32, 32).Blue, 230, 255);
        Assert.Equal(Paints.DarkLine, pane.GetPixel(32, 7));
    }

    [Theory]
    [InlineData("path \"M2 32H62\" taper=0,20,0 fill=FF0000")]
    [InlineData("symbol sliver.svg line=0")]
    public void TaperedStroke_IsWideInMiddleAndThinAtEnds(string line)
    {
        WriteDrawing("sliver", """<g stroke="#00f" style="stroke:#f00"><path d="M2 32H62" data-taper="0 20 0" style="fill:none"/></g>""");

        using var sliver = Paint(line);

        Assert.Equal([2, 20, 2], [WidthAt(4), WidthAt(32), WidthAt(59)]);

        int WidthAt(int x) => Enumerable.Range(0, 64).Count(y => sliver.GetPixel(x, y) is { Red: 255, Alpha: > 128 });
    }

    [Theory]
    [InlineData("along \"M8 8H56\" every=22", "8,8 32,8 56,8")]
    [InlineData("along \"M1 1V7H7\" view=8 count=3", "8,8 8,56 56,56")]
    [InlineData("along inset=8 every=50", "8,8 56,8 8,56 56,56")]
    public void BorderAlongPath_SpacesMotifsEvenlyWithoutDuplicates(string line, string places)
    {
        using var border = Paint(line + "\n    rect at=1@{x+.5},{y+.5} fill=FF0000/.5");

        var dots = border.Pixels.Index().Where(pixel => pixel.Item.Alpha > 0).ToList();
        Assert.Equal(places, string.Join(' ', dots.Select(dot => $"{dot.Index % 64},{dot.Index / 64}")));
        Assert.All(dots, dot => Assert.InRange(dot.Item.Alpha, 125, 130));
    }

    [Fact]
    public void BorderAlongPath_TurnsMotifWithPath()
    {
        using var border = Paint("along \"M32 20V44\" count=2\n    rect at=12x2@{x},{y} turn={angle} fill=FF0000");

        Assert.Equal(new(31, 14, 33, 50), border.Extent(faint: 128));
    }

    [Fact]
    public void Typefaces_FitCapitalsToBoxAndKernLetters()
    {
        Assert.All(TypeFace.Names, name =>
        {
            var capital = Paint($"letters E face={name} at=0,20,64,30 fill=FF0000").Extent(faint: 60);
            Assert.InRange(capital.Top, 16, 21);
        });
        var cinzel = TypeFace.Find("cinzel")!;
        Assert.True(cinzel.Width("AV", 100) < cinzel.Width("A", 100) + cinzel.Width("V", 100) - 3);
    }

    [Fact]
    public void VeinsWithLowOpacity_StayFaint()
    {
        using var slab = Paint("rect fill=FFFFFF veins=000000/.2 grain=.2,.2");

        Assert.InRange(slab.Pixels.Min(pixel => pixel.Red), 200, 215);
    }

    [Fact]
    public void IconForWindows_IncludesLargePicture()
    {
        string file = Path.Combine(Cache, "Game.ico");
        using var picture = Paint("rect fill=CC2222");

        IconFile.Write(file, picture);

        using var icon = SKBitmap.Decode(file);
        Assert.Equal((256, new SKColor(0xFFCC2222)), (icon.Width, icon.GetPixel(128, 128)));
    }

    private void WriteDrawing(string name, string elements) =>
        Write($"common/{name}.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">{elements}</svg>""");

    private SKBitmap Paint(string line, string label = "shop")
    {
        Write($"{label}/a.pic", $"picture P 64 room=0\n  {line}");
        var library = Open();
        return SKBitmap.Decode(library.Make(library.Plan(label).Sources["P"]).Files.Values.Single());
    }
}
