namespace Slot.Core;

/// <summary>The URLs of the production and the development server. The production URL is known only after <see cref="FindServer"/>.</summary>
public sealed class DomainConfig : SingletonBehaviour<DomainConfig>
{
    private Uri? production;

    /// <summary>The URL of the development server. By default, this is a stand-alone server on this computer.</summary>
    public Uri Development { get; init; } = new("http://127.0.0.1:5080");

    /// <summary>Whether requests and the socket use the development server.</summary>
    public bool IsDevelopment { get; init; } = DeviceInfo.IsDevelopment;

    /// <summary>The environment of the build. Only a production build downloads its content from the production server.</summary>
    public EBuildEnvironment BuildEnvironment { get; init; } = DeviceInfo.BuildEnvironment;

    /// <summary>The URL of the server for requests, without a slash at the end.</summary>
    public string GetDomain => DomainOf(IsDevelopment);

    /// <summary>The URL of the server's WebSocket, which begins with "ws" or "wss".</summary>
    public string GetWS => $"ws{GetDomain["http".Length..]}{Paths.Socket}";

    public string ContentDomain => DomainOf(isDevelopment: BuildEnvironment != EBuildEnvironment.Production);

    public string ContentBundleBuildUrl => ContentDomain + Paths.Content;

    public async Flow FindServer() => production ??= await WaitForTask(GameSetup.Instance.FindServer());

    private string DomainOf(bool isDevelopment) =>
        (isDevelopment ? Development : production)?.AbsoluteUri.TrimEnd('/')
        ?? throw new InvalidOperationException("The server's address is not known yet");
}

/// <summary>The bet and the symbol ids, row by row, of a spin whose result a developer chooses. Unused.</summary>
public sealed record CheatSpinConfig(long Bet = 0, int Columns = 6, int Rows = 4)
{
    public int[,] Grid { get; } = new int[Rows, Columns];
}
