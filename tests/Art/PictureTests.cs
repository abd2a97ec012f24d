using System.Text.Json;
using SkiaSharp;

namespace Art.Tests;

public sealed class PictureTests : ArtTest
{
    private const string Ball = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">

          <circle cx="32" cy="32" r="22" fill="#c22" data-lit="puff 1 satin"/>
        </svg>
        """;

    public PictureTests()
    {
        Write("common/addresses.txt", "* = *");
        Write("common/ball.svg", Ball);
    }

    [Theory]
    [InlineData("picture P 20x10\n  rect fill=FF0000", "[0,0,0,0]", true, 20, 10)]
    [InlineData("picture P 20x10\n  rect at=-3,2,30,12 fill=FF0000", "[3,0,7,4]", false, 30, 14)]
    [InlineData("picture P 20x10 density=.5\n  rect at=-4,0,24,10 fill=FF0000", "[4,0,0,0]", true, 12, 5)]
    [InlineData("picture P 20x10 room=0\n  rect inset=-50 fill=FF0000", "[0,0,0,0]", true, 20, 10)]
    [InlineData("picture P 20x10\n  rect at=4@10,5 fill=FF0000", "[0,0,0,0]", false, 20, 10)]
    public async Task PaintedArea_DeterminesOverhangAndOpaqueFlag(string recipe, string overhang, bool opaque, int width, int height)
    {
        string bundle = await Make(recipe);

        var entry = IndexOf(bundle)["assets"]!["P"]!;
        Assert.Equal((overhang, opaque), (entry["overhang"]!.ToJsonString(), (bool)entry["opaque"]!));
        Assert.Equal(new(width, height), PictureIn(bundle, "P").Info.Size);
    }

    [Fact]
    public async Task DensityAndFrame_AreStoredWithPicture()
    {
        var entry = IndexOf(await Make("picture P 20x10 density=.5 frame=3,2\n  rect fill=FF0000"))["assets"]!["P"]!;
        Assert.Equal((0.5f, "[3,2,3,2]"), ((float)entry["density"]!, entry["frame"]!.ToJsonString()));
    }

    [Fact]
    public async Task TablesAndTemplates_MakePictureForEachCombination()
    {
        string bundle = await Make("""
            let ground=0000FF
            table colours
              Colour  own
              Red     FF0000
              Green   00FF00
            table states
              State  shown
              ""     {own}
              Dark   {mix(own,#000000,.8)}
            template framed  edge=2 own={ground}
              rect  fill={own}
              group  inset={edge}
                inside
            picture {Colour}{State} 20x10 for=colours,states
              framed  edge={9-4-2*(3-2)}
                for 0..1
                  if {i=1}
                    rect  at={i*w/2},0,{w/2},{h} fill={shown}
                rect  at=0,0,1,1 fill={own}
            """);

        Assert.Equal(["Green", "GreenDark", "Red", "RedDark"], IndexOf(bundle)["assets"]!.AsObject().Select(asset => asset.Key));
        using var dark = PictureIn(bundle, "RedDark");
        Assert.Equal([SKColors.Red, SKColors.Blue, new(0x33, 0, 0), new(0x33, 0, 0), SKColors.Blue], [At(3), At(9), At(10), At(16), At(17)]);

        // The first time releases what was read.
        var again = Open().Plan("common").Sources["RedDark"];
        Assert.Equal(again.Make().Files.Values.Single(), again.Make().Files.Values.Single());

        SKColor At(int x) => dark.GetPixel(x, 3);
    }

    [Theory]
    [InlineData("oval inset=10 fill=CC2222 lit=puff,1,satin")]
    [InlineData("oval inset=10 fill=CC2222 lit=round,12,satin turn=180")]
    [InlineData("oval inset=10 fill=CC2222 lit=chisel,12,satin scale=-1")]
    [InlineData("symbol ball.svg")]
    public async Task LitShape_IsBrightestAtUpperLeft(string line)
    {
        using var ball = PictureIn(await Make($"picture P 64\n  {line}"), "P");

        byte upperLeft = ball.GetPixel(21, 21).Red, upperRight = ball.GetPixel(42, 21).Red, lowerRight = ball.GetPixel(42, 42).Red;
        Assert.True(upperLeft > upperRight && upperRight > lowerRight, $"upper left {upperLeft}, upper right {upperRight}, lower right {lowerRight}");
    }

    [Fact]
    public async Task SymbolWithoutFrame_OmitsOnlyFrame()
    {
        Write("common/framed.svg", Ball.Replace("  <circle", "  <path data-part=\"frame\" fill=\"#00f\" d=\"M0 0H64V64H0Z\"/>\n  <circle"));
        string bundle = await Make("picture Framed 64\n  symbol framed.svg line=0\npicture Bare 64\n  symbol framed.svg line=0 without=frame");

        using SKBitmap framed = PictureIn(bundle, "Framed"), bare = PictureIn(bundle, "Bare");
        Assert.Equal((255, 0), (framed.GetPixel(4, 4).Alpha, bare.GetPixel(4, 4).Alpha));
        Assert.Equal(255, bare.GetPixel(32, 32).Alpha);
    }

    [Theory]
    [InlineData("inter")]
    [InlineData("germania-one")]
    public async Task FontGlyphs_RespectDigitWidthSpacingAndBaseline(string face)
    {
        string bundle = await Make($$"""
            font F 100 "1 0H" face={{face}}
              letters "{char}" face={face} fill=000000 grow=5
              letters "{char}" face={face} fill=FFFFFF
            font Wide 100 "0" face={{face}} spacing=.1
              letters "{char}" face={face} fill=FFFFFF
            """);

        var glyphs = IndexOf(bundle)["assets"]!["F"]!["glyphs"]!;
        Assert.Equal((float)glyphs["0"]!["advance"]!, (float)glyphs["1"]!["advance"]!);
        Assert.Equal((float)glyphs["0"]!["advance"]! + 10, (float)IndexOf(bundle)["assets"]!["Wide"]!["glyphs"]!["0"]!["advance"]!, tolerance: 1);
        Assert.Empty(glyphs[" "]!["passes"]!.AsArray());
        var passes = glyphs["H"]!["passes"].Deserialize<Pass[]>(JsonSerializerOptions.Web)!;
        Assert.Equal([5, 0], passes.Select(pass => pass.Y + SKBitmap.Decode(Read(bundle, pass.File)).Height), (a, b) => Math.Abs(a - b) <= 1);
        Assert.Equal(passes[1].X - 5, passes[0].X, tolerance: 1);
    }

    [Theory]
    [InlineData("rectangle fill=FF0000", 2, "unknown verb or template 'rectangle'")]
    [InlineData("rect fill=FF0000 raduis=3", 2, "unexpected setting 'raduis'")]
    [InlineData("rect fill=red", 2, "'red' is not a colour")]
    [InlineData("rect at= 9,9,9,9 fill=FF0000", 2, "'' is not an area")]
    [InlineData("rect fill=FF0000 at=1,2,3", 2, "is not an area")]
    [InlineData("rect fill=FF0000 inset={w/wide}", 2, "unknown name 'wide'")]
    [InlineData("rect fill=FF0000 inset={(w+1}", 2, "missing ')'")]
    [InlineData("rect lit=round,3,wood", 2, "lit=round,3,wood: expected puff, round or chisel")]
    [InlineData("symbol cube.svg", 2, "file 'cube.svg' not found")]
    [InlineData("symbol broken.svg", 3, "common/broken.svg(3): data-lit")]
    [InlineData("symbol broken.svg", 3, "; needed by P in common/a.pic(1)")]
    [InlineData("symbol ball.svg without=frame", 1, "without=frame: the drawing has no such part")]
    [InlineData("text A face=comic", 2, "face=comic: expected one of inter")]
    [InlineData("path \"M0 9H50\" taper=4 fill=FF0000", 2, "two or more widths")]
    [InlineData("along\n    oval", 2, "expected every= or count=")]
    [InlineData("for sizes", 2, "unknown table 'sizes'")]
    [InlineData("again\ntemplate again\n  again", 4, "one of them probably calls itself")]
    [InlineData("text \"\u4E03\" size=20", 1, "lacks a letter")]
    [InlineData("text \"FAR TOO LONG\" size=20 least=16", 1, "its area is only 60 x 30")]
    [InlineData("rect inset=-70 fill=FF0000", 1, "the picture is cut off")]
    [InlineData("rect", 1, "the picture is empty")]
    public async Task InvalidRecipe_ReportsLineAndCause(string line, int number, string message)
    {
        Write("common/broken.svg", Ball.Replace("puff 1", "puff"));
        Write("common/a.pic", $"picture P 60x30\n  {line}\npicture Fine 60x30\n  text \"TOO LONG\" size=20 least=8");

        var finding = Assert.Single(await Open().Check());

        Assert.Equal(number, finding.Place.Line);
        Assert.Contains(message, finding.ToString());
    }

    [Fact]
    public void ChangedFile_ChangesFingerprintOfPicturesAndPuppetsThatUseIt()
    {
        Write("common/parts.pic", "template plain\n  rect fill=FF0000");
        Write("shop/addresses.txt", "* = *");
        Write("shop/a.pic", "picture Ball 9\n  symbol ball.svg\npicture Plain 9\n  plain");

        Assert.Equal(["Plain"], ChangedBy("common/parts.pic", "template plain\n  rect fill=00FF00"));
        Assert.Equal(["Ball"], ChangedBy("common/ball.svg", Ball.Replace("#c22", "#2c2")));
        Assert.Empty(ChangedBy("shop/a.pic", "// Only moved.\npicture Plain  9\n    plain\n\npicture Ball 9\n  symbol ball.svg"));

        Write("shop/doll.svg", Ball);
        Write("shop/doll.clip", "puppet doll width=9");
        Assert.Contains("doll.puppet", ChangedBy("shop/doll.svg", Ball.Replace("#c22", "#2c2")));
        Assert.Contains("doll.puppet", ChangedBy("shop/doll.clip", "puppet doll width=9\nHop 1\n  all y 1:9"));

        string[] ChangedBy(string file, string text)
        {
            var before = Open().Plan("shop").Sources;
            Write(file, text);
            var after = Open().Plan("shop").Sources;
            string[] changed = [.. after.Keys.Where(name => after[name].Exact.Fingerprint != before[name].Exact.Fingerprint)];

            // The bundle's version depends on the fingerprint that is fast to calculate. If that missed a change, players would keep the old picture.
            Assert.All(changed, name => Assert.NotEqual(before[name].Fingerprint, after[name].Fingerprint));
            return changed;
        }
    }

    [Fact]
    public async Task OtherFolderAndLineEndings_MakeIdenticalBundle()
    {
        const string Recipe = "picture P 200x80\n  rect radius=20 fill=FF0000,000080 lit=round,20,gloss\n  symbol ball.svg\n  gold WIN inset=24";
        string here = await Make(Recipe);
        Write("common/addresses.txt", "* = *", "elsewhere");
        Write("common/ball.svg", Ball, "elsewhere");
        Write("common/a.pic", Recipe.ReplaceLineEndings("\r\n"), "elsewhere");

        string there = await Open(content: "elsewhere", cache: Cache + "2").MakeBundle("common");

        Assert.Equal(File.ReadAllBytes(here), File.ReadAllBytes(there));
    }

    private Task<string> Make(string recipe)
    {
        Write("common/a.pic", recipe);
        return Open().MakeBundle("common");
    }

    private sealed record Pass(string File, float X, float Y);
}
