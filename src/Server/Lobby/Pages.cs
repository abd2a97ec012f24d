using static System.Net.WebUtility;

namespace Server.Lobby;

/// <summary>The privacy policy and the terms of service, as HTML pages. Keep them true to what the server does.</summary>
internal static class Pages
{
    public static string Privacy(ServerOptions options) => Page("Privacy",
        "The server keeps your account: a random id, your name and avatar in the game, your coins, level and rewards, and a record of every spin.",
        "A guest account is tied to a random key that the game makes on your device. The key says nothing about you or the device.",
        "If you sign in with Google, Apple or an e-mail address, the server also keeps that account's id, name, address and picture link.",
        "Of the practice store it keeps your orders: what you took, and when. No money is taken, so there are no payment details.",
        "The only ads are trailers of our own machines. So that it can pay a reward, the server notes when your last rewarded one ran.",
        "Nothing is passed on to anybody, and nobody tracks you. If a request fails, a log may keep its IP address for some weeks.",
        "Deleting your account removes all of this except the record of spins, which then belongs to nobody. Backups may keep it for longer.",
        "With Google or Apple, you can delete it in your profile. " + (options.IsInGame
            ? "If you play alone, all of this is only on this computer, and you can begin anew: close the game, and delete the folder "
                + HtmlEncode(options.DataFolder)
            : "As a guest, copy your player ID there, and send it to whoever runs the server."));

    public static string Terms { get; } = Page("Terms of service",
        "Zorvik Slots is a game for adults. Its coins have no value outside the game, and cannot be exchanged for money or prizes.",
        "Every outcome is drawn by chance, at the odds that each machine's pay table shows. The odds never depend on who plays.",
        "Luck in this game says nothing about luck in gambling for real money.",
        "The game is offered as it is, and may change or end.");

    private static string Page(string title, params string[] paragraphs) => $"""
        <!doctype html>
        <html lang="en">
        <meta name="viewport" content="width=device-width">
        <title>{title} - Zorvik Slots</title>
        <body style="max-width: 36em; margin: 3em auto; padding: 0 1em; font: 18px/1.5 sans-serif">
        <h1>{title}</h1>
        {string.Concat(paragraphs.Select(paragraph => $"<p>{paragraph}</p>"))}
        """;
}
