using Server.Tests;

namespace Slot.Tests.Network;

/// <summary>A fake browser in which the player immediately agrees to Google's sign-in.</summary>
internal static class GoogleBrowser
{
    public static void Install(DateTimeOffset expiry)
    {
        GameSetup.Instance.GoogleClientId = FakeProviders.ClientId;
        Stage.Current.Browser = page =>
        {
            var query = DeepLinkHandler.ParseQueryParams(page.Query);
            string token = FakeProviders.Token(FakeProviders.Google, expiry, query["nonce"]);
            var browser = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            _ = browser.GetAsync($"{query["redirect_uri"]}?state={query["state"]}&code={token}");
            return true;
        };
    }
}
