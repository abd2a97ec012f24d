using Server.Http;
using Server.Storage;

namespace Server.Accounts;

/// <summary>A way to sign in to an account: a device, an email address, or a Google or Apple account.</summary>
/// <param name="Kind">One of <see cref="OauthTypes"/>.</param>
/// <param name="Subject">Distinguishes it from all others of its kind: the hash of a device id, an email address, or the provider's user id.</param>
internal sealed record Identity(string Kind, string Subject, string Email = "", string? Name = null, string? PictureUrl = null)
{
    /// <summary>The limits for the length of a device id. The minimum is 128 bits in Base64, since a shorter id could be guessed.</summary>
    private const int MinDeviceIdLength = 22, MaxDeviceIdLength = 128;

    /// <summary>Creates the identity of a device. It contains only the hash of the device id, because the id itself opens the account.</summary>
    public static Identity OfDevice(string? deviceId) => deviceId is { Length: >= MinDeviceIdLength and <= MaxDeviceIdLength }
        ? new(OauthTypes.Guest, GuestLoginRequest.HashOf(deviceId))
        : throw new Refusal(ErrorCode.BAD_REQUEST);

    public static Identity OfEmail(string? email)
    {
        string address = (email ?? "").Trim().ToLowerInvariant();
        return new(OauthTypes.Normal, address, address);
    }

    /// <summary>Returns the id of the player who signs in with this identity, or null if there is none.</summary>
    public string? Owner(Store store) => store.Text($"SELECT player FROM identities WHERE kind = {Kind} AND subject = {Subject}");

    public string? PasswordHash(Store store) => store.Text($"SELECT password_hash FROM identities WHERE kind = {Kind} AND subject = {Subject}");

    public void LinkTo(Store store, string player, string? passwordHash = null)
    {
        Refusal.Unless(Owner(store) is null, ErrorCode.ACCOUNT_TAKEN);
        store.Run($"INSERT INTO identities (kind, subject, player, password_hash) VALUES ({Kind}, {Subject}, {player}, {passwordHash})");
    }
}
