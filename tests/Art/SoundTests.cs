using Art;
using Art.Sound;
using Packing;

namespace Art.Tests;

public sealed class SoundTests : IDisposable
{
    private const string Tone = "instrument tone room=0\n  sine s=1\n";
    private const string Hall = "music hall key=F setskey=yes\n  chords a F\n  form a\n  track tone\n    a 1358\n";

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("sound-");

    [Theory]
    [InlineData("sound a\n  tuba 1", "(4): unknown instrument 'tuba'; expected one of: tone")]
    [InlineData("sound a\n  tone 1 volume=3", "(4): unexpected setting 'volume'")]
    [InlineData("sound a\n  tone 1z", "(4): unexpected 'z' in a pattern")]
    [InlineData("sound a\n  tone 1 near=H2", "(4): near=H2: expected a pitch")]
    [InlineData("music a\n  chords a C\n  form a\n  track tone\n    a 12345", "(7): a bar of 4 beats cannot have 5 signs")]
    [InlineData("music a like=b", "(3): like=b: no valid block")]
    [InlineData("noise a\nsound b\n  tone 1", "(3): expected instrument, sound or music")]
    [InlineData("sound a loud=-6\n  tone 1", "(3): a: too loud: -6 LUFS")]
    [InlineData("instrument tick\n  noise d=.004\nsound a loud=-12\n  tick x", "(5): a: too loud: it peaks")]
    [InlineData("instrument tick room=0\n  noise a=0 d=.003\nsound a loop=1 loud=-40\n  tick x at=.9993", "(5): a: the loop clicks")]
    public async Task InvalidRecipe_ReportsLineAndCause(string recipe, string fault)
    {
        Write("common", Tone + recipe);
        Assert.StartsWith("common/all.sound" + fault, Assert.Single(await Library().Check()).ToString());
    }

    [Fact]
    public void FullScaleSineOnOneChannel_MeasuresMinus3Lufs()
    {
        using var sound = new AudioBuffer(AudioBuffer.SampleRate * 2);
        for (int i = 0; i < sound.Length; i++)
            sound.Left[i] = (float)Math.Sin(Math.Tau * 997 * i / AudioBuffer.SampleRate);
        Assert.Equal(-3.01, Loudness.Integrated(sound), tolerance: 0.05);
    }

    [Fact]
    public void RenderingTwice_GivesSameSamplesAtRequestedLoudness()
    {
        Write("common", "instrument air chorus=.3 echo=.2\n  noise band=900\n  pluck\nsound a loud=-23 loop=1\n  air 1 5 rain=9");
        var recipe = new RecipeBook(new(folder.FullName, "common", common: null)).Own.Single();

        using AudioBuffer first = Renderer.Render(recipe, out _), second = Renderer.Render(recipe, out _);

        Assert.Equal(-23, Loudness.Loudest(first), tolerance: 0.05);
        Assert.Equal(first.ToPcm().Samples, second.ToPcm().Samples);
    }

    [Fact]
    public void MusicThatSetsKey_AddsCommonEffectsInThatKey()
    {
        Write("common", Tone + Hall + "sound ding\n  tone 1 step=1", "ding.mp3 = ding\nbell.mp3 = ding\nhall.mp3 = hall");
        File.WriteAllText(Path.Combine(folder.FullName, "common", "wins.txt"), "gong.mp3 = ding");
        Write("machine", Hall.Replace("hall", "tune").Replace('F', 'G'), "tune.mp3 = tune\nbell.mp3 = tune");
        Write("shop", "sound till\n  tone 5", "till.mp3 = till");
        var library = Library();

        var addresses = library.Plan("machine").Addresses.Select(it => $"{it.Key} {it.Value.Name}");
        Assert.Equal(["bell.mp3 tune", "ding.mp3 ding", "gong.mp3 ding", "tune.mp3 tune"], addresses);
        Assert.Equal(["gong.mp3"], library.Plan("common_wins").Addresses.Keys);
        Assert.Equal(["till.mp3"], library.Plan("shop").Addresses.Keys);
        Assert.Equal(698, Hertz(library, "common"), tolerance: 4); // F5
        Assert.Equal(392, Hertz(library, "machine"), tolerance: 4); // G4
    }

    [Theory]
    [InlineData("7------8", "G")] // C would clash with the long B
    [InlineData("(41)------3", "F")] // and E with the long F, which is part of a chord here
    public void KeyForEffects_AvoidsClashWithLongNotes(string tune, string key)
    {
        Write("common", Tone + $"music a key=C\n  chords a C\n  form a\n  track tone\n    a {tune}");
        var music = new RecipeBook(new(folder.FullName, "common", common: null)).Own.Single();
        Assert.Equal(key, Sequencer.KeyForEffects(music).Name);
    }

    [Fact]
    public void IndexEntry_MarksLoopingMusicAndFanfare()
    {
        Write("common", Tone + Hall + "sound win fanfare=yes\n  tone 1");
        var library = Library();
        var sources = library.Plan("common").Sources;
        Assert.True((bool?)library.Make(sources["hall"]).Description["loop"]);
        Assert.True((bool?)library.Make(sources["win"]).Description["fanfare"]);
    }

    [Fact]
    public void Fingerprint_DependsOnInstrumentAndBaseSoundNotOnOtherSounds()
    {
        const string Sounds = "sound a loud=-20\n  tone 1\nsound b like=a\n  tone 2";
        const string Both = Tone + Sounds;
        string[] texts = [Both, $"// note\n{Both}\nsound c\n  tone 3", Both.Replace("sine", "saw"), Both.Replace("-20", "-21")];

        var prints = Array.ConvertAll(texts, text =>
        {
            Write("common", text);
            return Library().Plan("common").Sources["b"].Fingerprint;
        });

        Assert.Equal([true, true, false, false], prints.Select(print => print == prints[0]));
    }

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>Returns the frequency of a label's sound "ding.mp3" in hertz, measured on the left channel after the attack.</summary>
    private static double Hertz(ArtLibrary library, string label)
    {
        var ding = PackedSound.Unpack(library.Make(library.Plan(label).Addresses["ding.mp3"]).Files.Values.Single());
        short[] left = [.. Enumerable.Range(AudioBuffer.SampleRate / 4, AudioBuffer.SampleRate / 2).Select(frame => ding.Samples[2 * frame])];
        return 2 * left.Zip(left.Skip(1)).Count(pair => pair is { First: <= 0, Second: > 0 });
    }

    private ArtLibrary Library() => new(folder.FullName, Path.Combine(folder.FullName, "cache"));

    private void Write(string label, string recipes, string addresses = "")
    {
        string path = folder.CreateSubdirectory(label).FullName;
        File.WriteAllText(Path.Combine(path, "all.sound"), recipes);
        File.WriteAllText(Path.Combine(path, "addresses.txt"), addresses);
    }
}
