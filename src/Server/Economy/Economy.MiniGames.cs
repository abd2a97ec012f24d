namespace Server;

internal static partial class Economy
{
    /// <summary>For each pip on top.</summary>
    public const int DicePrize = 1;

    public static readonly TimeSpan DiceWait = TimeSpan.FromHours(4), LottoWait = TimeSpan.FromHours(3);

    /// <summary>In coins, since the game works the base prize out from the level. Each id needs its pictures in content/lotto_bonus.</summary>
    public static readonly LottoBonusConfigData Lotto = new()
    {
        BaseReward = 20_000, GapReward = 1, PlusGap = 5_000,
        PackBasic = [Balls(7, times: 2), Balls(6, times: 3), Balls(4, times: 5), Balls(2, times: 10), Balls(1, times: 25)],
    };

    private static Pack Balls(int count, int times) => new() { Id = $"x{times}", Multiphy = times, BallNumber = count };
}
