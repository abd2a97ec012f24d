namespace Slot.MiniGames;

public sealed record StringArray(string[] array);

/// <summary>A named set of ball lists.</summary>
public sealed record LottoBonusPack(string PackId, List<StringArray> BallGameList);

/// <param name="timeToNextShuffle">Unix seconds.</param>
public sealed record TimeBonusGame(bool ready, long timeToNextShuffle);

// A developer's tools for drafting packs of balls and trying out the wait. No draw reads what they keep.
public sealed partial class LottoBonusConfig
{
    private const long SecondsBetweenShuffles = 3 * 60 * 60;

    /// <summary>The pack that is being edited.</summary>
    public string packId { get; set; } = "";

    public List<StringArray> BallGameList { get; set; } = [];

    public List<LottoBonusPack> lottoBonusPacks { get; private set; } = [];

    public TimeBonusGame timeBonusGame { get; private set; } = new(ready: true, timeToNextShuffle: 0);

    public bool Validate() => lottoBonusPacks.Exists(IsEdited);

    public void AddPack()
    {
        lottoBonusPacks.Add(new(packId, [.. BallGameList]));
        packId = "";
    }

    public void UpdatePack()
    {
        lottoBonusPacks = lottoBonusPacks.ConvertAll(pack => IsEdited(pack) ? pack with { BallGameList = [.. BallGameList] } : pack);
        packId = "";
    }

    public void DeletePack()
    {
        lottoBonusPacks.RemoveAll(IsEdited);
        packId = "";
    }

    public void Save(string path) => File.WriteAllText(path, JsonHelper.ToJson(lottoBonusPacks));

    public void Load(string path) => BallGameList = GetBallGameList(path, packId);

    /// <summary>Reads all packs of the file. Empty if none has that id.</summary>
    public List<StringArray> GetBallGameList(string path, string id)
    {
        lottoBonusPacks = JsonHelper.FromJson<List<LottoBonusPack>>(File.ReadAllText(path)) ?? [];
        return [.. lottoBonusPacks.Find(pack => pack.PackId == id)?.BallGameList ?? []];
    }

    /// <summary>Begins the wait, unless it runs, and writes it into a file.</summary>
    public void Shuffle(string path, long unixSeconds)
    {
        if (unixSeconds < timeBonusGame.timeToNextShuffle)
            return;
        timeBonusGame = new(ready: false, unixSeconds + SecondsBetweenShuffles);
        File.WriteAllText(path, JsonHelper.ToJson(new { timeBonusGame }));
    }

    public string TimeCountDown(long unixSeconds) => TimeUtils.GetStringTimeFormat(Math.Max(0, timeBonusGame.timeToNextShuffle - unixSeconds));

    private bool IsEdited(LottoBonusPack pack) => pack.PackId == packId;
}
