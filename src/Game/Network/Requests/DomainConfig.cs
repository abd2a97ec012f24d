namespace Slot.Core;

/// <summary>Where the server is. That is not known from the beginning: one in the same process starts beside the game.</summary>
public sealed class DomainConfig : SingletonBehaviour<DomainConfig>
{
    private Uri? address;

    /// <summary>Without a slash at the end.</summary>
    public string GetDomain => address?.AbsoluteUri.TrimEnd('/') ?? throw new InvalidOperationException("The server has not been found yet");

    /// <summary>"http" becomes "ws", and "https" becomes "wss".</summary>
    public string GetWS => $"ws{GetDomain["http".Length..]}{Paths.Socket}";

    public string ContentBundleBuildUrl => GetDomain + Paths.Content;

    public async Flow FindServer() => address ??= await Answer(GameSetup.Instance.FindServer());
}

/// <summary>For developers: the bet and the board of a forced spin. The board is symbol ids, row by row.</summary>
public sealed record CheatSpinConfig(long Bet = 0, int Columns = 6, int Rows = 4)
{
    public int[,] Grid { get; } = new int[Rows, Columns];
}
