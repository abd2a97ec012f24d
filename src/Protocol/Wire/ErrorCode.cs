namespace Protocol;

/// <summary>Why the server refuses a call. Each name is the key of a text. A refused call has changed nothing.</summary>
public enum ErrorCode
{
    BAD_REQUEST,
    REQUEST_TOO_LARGE,
    NOT_FOUND,
    SERVER_ERROR,

    /// <summary>There is no room to paint a bundle. Only a game on the server's own computer is told so, as its player can free some.</summary>
    DISK_FULL,

    MAINTENANCE,

    /// <summary>The access token is missing, forged, expired or of a session that has ended.</summary>
    INVALID_TOKEN,

    INVALID_REFRESH_TOKEN,
    SIGN_IN_FAILED,

    /// <summary>Google was asked by an old game, by one that has joined at another address than the server's own, or by another server.</summary>
    SIGNED_IN_FOR_ANOTHER_SERVER,

    NOT_CONFIGURED,
    GUEST_LOGIN_DISABLED,
    ACCOUNT_ALREADY_LINKED,
    ACCOUNT_TAKEN,
    INVALID_EMAIL_OR_PASSWORD,
    TOO_MANY_SIGN_INS,

    /// <summary>A call that moves money came without <see cref="Headers.RequestId"/>.</summary>
    REQUEST_ID_MISSING,

    /// <summary>The id already belongs to another call.</summary>
    REQUEST_ID_REUSED,

    UNKNOWN_GAME,
    INVALID_BET,
    INVALID_CHOICE,

    // From here on a call is well formed, but the player's state does not allow it: all of these have the HTTP status 409.
    NOT_ENOUGH_COINS,
    NO_FREE_SPIN,
    NO_BONUS_GAME,
    BONUS_GAME_PENDING,
    PRICE_CHANGED,

    // Any claim
    TOO_EARLY,
    DAILY_LIMIT_REACHED,
    ALREADY_CLAIMED,
    NOT_EARNED,

    // Profile and tutorial
    INVALID_NAME,
    UNKNOWN_AVATAR,

    // Shop and purchases
    UNKNOWN_PRODUCT,
    INVALID_RECEIPT,
    ALREADY_OWNED,
    PIGGY_BANK_EMPTY,

    // Ads
    NO_AD_TICKET,
    UNKNOWN_OFFER,
    OFFER_CLOSED,

    // Bonus picks
    NO_PICKS_LEFT,

    // Lotto, dice and twin match
    CARD_NOT_AVAILABLE,

    // Treasure hub
}
