using Gallery;

namespace Tests;

/// <summary>Every page is opened, played and drawn, and then all is pressed that can be. Nothing may be reported.</summary>
public abstract class GalleryTests
{
    /// <summary>The cases of one class run one after the other, so the pages are split over several classes.</summary>
    private const int ShardCount = 3;

    private const int MostPresses = 40;

    protected static TheoryData<string> PagesOfShard(int shard) => [.. Page.All.Where((_, i) => i % ShardCount == shard).Select(Page.NameOf)];

    protected static void Play(string name)
    {
        using var film = new Film(Page.All.Single(page => Page.NameOf(page) == name), 1280, 720);
        var game = film.Headless;
        Assert.NotEmpty(film.Pictures);

        HashSet<Button> pressed = [];
        while (pressed.Count < MostPresses && game.Stage.FindAll<Button>().FirstOrDefault(it => it.IsLive && !pressed.Contains(it)) is { } button)
        {
            pressed.Add(button);
            game.Tap(button.Get<Node>());
            game.Pass(0.7f);
        }
        game.TakePicture().Dispose();
        game.Dispose();
        Assert.Empty(game.Failures);
    }

    public sealed class FirstShard : GalleryTests
    {
        public static TheoryData<string> Pages => PagesOfShard(0);

        [Theory, MemberData(nameof(Pages))]
        public void APagePlaysWithoutAFault(string name) => Play(name);
    }

    public sealed class SecondShard : GalleryTests
    {
        public static TheoryData<string> Pages => PagesOfShard(1);

        [Theory, MemberData(nameof(Pages))]
        public void APagePlaysWithoutAFault(string name) => Play(name);
    }

    public sealed class ThirdShard : GalleryTests
    {
        public static TheoryData<string> Pages => PagesOfShard(2);

        [Theory, MemberData(nameof(Pages))]
        public void APagePlaysWithoutAFault(string name) => Play(name);
    }
}
