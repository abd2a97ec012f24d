namespace Slot.Core;

/// <summary>The options of a request to the server.</summary>
/// <param name="RetryTime">How many times a request without a response is sent again. The delays in between grow.</param>
/// <param name="IsShowLoading">Whether the loading circle is shown during the request and its retries.</param>
/// <param name="AutoShowErrorPopup">Whether failures show a notice. A lost response always shows one, except with <see cref="IsSilent"/>.</param>
public sealed record APIConfig(
    int RetryTime = 2, bool IsShowLoading = false, bool AutoShowErrorPopup = false, string ButtonText = NotifPopup.Ok, Action? ButtonAction = null)
{
    /// <summary>Whether a lost response shows no notice, for requests that the player has not asked for or that are repeated.</summary>
    public bool IsSilent { get; init; }

    /// <summary>Whether the request must not reach the server twice. It is then sent again only if it has certainly not arrived.</summary>
    public bool AtMostOnce { get; init; }

    /// <summary>The options for background requests that the caller itself repeats until they succeed: no retries and no notices.</summary>
    public static APIConfig Background { get; } = new(RetryTime: 0) { IsSilent = true };

    public static APIConfig Default { get; } = new();

    /// <summary>The default options, but without a notice for a lost response.</summary>
    public static APIConfig Silent { get; } = new() { IsSilent = true };

    public static APIConfig WithLoading { get; } = new(IsShowLoading: true);
}
