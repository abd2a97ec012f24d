namespace Slot.MiniGames;

/// <summary>How a kind of ball looks.</summary>
public readonly record struct BallLottoData(string id, int multiplier)
{
    public string Background => "BG_" + id;

    public string Number => "TEXT_" + id;

    /// <summary>A multiplier of one digit has room to be larger.</summary>
    public float NumberScale => multiplier > 9 ? 1 : 1.6f;
}

/// <summary>How the draw looks and how long it takes. What is in the drum and what it pays comes from the server.</summary>
public sealed partial class LottoBonusConfig
{
    public IReadOnlyList<BallLottoData> ballLottoList { get; init; } = [new("x2", 2), new("x3", 3), new("x5", 5), new("x10", 10), new("x25", 25)];

    /// <summary>From the server's answer until the ball leaves the drum.</summary>
    public float timeToChooseBall { get; init; } = 7;

    public float timeToMoveChooseBallPath1 { get; init; } = 3;

    public bool IsExistBall(string id) => ballLottoList.Any(look => look.id == id);

    public BallLottoData GetBallData(string id) => ballLottoList.First(look => look.id == id);
}
