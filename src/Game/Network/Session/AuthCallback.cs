namespace Slot.Core;

public enum AuthStatus { Failed, Success, Cancelled }

/// <summary>The result of a Google or Apple sign-in. It is a class because a record's ToString would print its secrets.</summary>
public sealed class AuthCallback
{
    public AuthStatus Status { get; init; }

    public string? TokenId { get; init; }

    public string? Email { get; init; }

    public string? FullName { get; init; }

    public string? AuthCode { get; init; }

    /// <summary>With this and the verifier, the server can exchange Google's code.</summary>
    public string? RedirectUri { get; init; }

    public string? CodeVerifier { get; init; }
}
