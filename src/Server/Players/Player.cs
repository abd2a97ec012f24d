namespace Server.Players;

/// <summary>A player's row, loaded for one transaction.</summary>
internal sealed class Player
{
    /// <summary>There is no tutorial to go through and there are no ads to see, and the record says so.</summary>
    private const int TutorialComplete = 2;

    public required string Id { get; init; }
    public required string Name { get; init; }
    public required DateTimeOffset Created { get; init; }

    /// <summary>One of <see cref="OauthTypes"/>.</summary>
    public required string Kind { get; set; }

    public required string Email { get; set; }

    /// <summary>Only the <see cref="Ledger"/> changes it.</summary>
    public LargeNumber Coins { get; set; }

    public LargeNumber HighestCoins { get; set; }
    public int Level { get; set; } = 1;

    /// <summary>Gained since the level was reached.</summary>
    public long Experience { get; set; }

    public long PiggyBank { get; set; }

    public bool IsGuest => Kind == OauthTypes.Guest;

    public UserRecord ToRecord(DateTimeOffset now, AccessTokenData? tokens = null) => new()
    {
        AccessToken = tokens?.AccessToken,
        RefreshToken = tokens?.RefreshToken,
        Id = Id,
        Name = Name,
        Email = Email,
        OauthType = Kind,
        CreateAt = Created.UtcDateTime.ToString("O"),
        TimeServer = now.ToUnixTimeMilliseconds(),
        Coin = Coins,
        HighestCoin = HighestCoins.ToString(),
        Level = Level,
        Exp = Experience,
        NextLevelExp = Levels.ExperienceToFinish(Level),
        Tutorial = new() { Newbie = TutorialComplete, Shop = TutorialComplete },
        IsRemoveAds = true,
    };
}
