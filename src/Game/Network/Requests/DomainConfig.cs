namespace Slot.Core;

/// <summary>Where the server is. That is not known from the beginning: one in the same process starts beside the game.</summary>
public sealed class DomainConfig : SingletonBehaviour<DomainConfig>
{
    private Uri? address;

    /// <summary>Without a slash at the end.</summary>
    public string GetDomain => Address.AbsoluteUri.TrimEnd('/');

    /// <summary>"http" becomes "ws", and "https" becomes "wss".</summary>
    public string GetWS => $"ws{GetDomain["http".Length..]}{Paths.Socket}";

    public string ContentBundleBuildUrl => GetDomain + Paths.Content;

    public Uri Address => address ?? throw new InvalidOperationException("The server has not been found yet");

    public async Flow FindServer() => address ??= await Answer(GameSetup.Instance.FindServer());
}
