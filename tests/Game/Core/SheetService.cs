using System.Buffers.Text;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Slot.Tests.Core;

/// <summary>A fake spreadsheet service on this computer. Its private sheet can be read only with the key of its account.</summary>
public sealed class SheetService : IDisposable
{
    public const string PrivateSheet = "private", PublicSheet = "public", AccessToken = "token-of-the-account";

    private const string Account = "texts@example.org";

    private readonly RSA key = RSA.Create(2048);
    private readonly WebApplication app;

    public SheetService()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        app = builder.Build();
        app.MapPost("/token", GrantToken);
        app.MapGet("/spreadsheets/d/{id}/export", Export);
        app.StartAsync().Wait();
    }

    public string Url => app.Urls.Single();

    /// <summary>The content of the first tab of both sheets, as tab-separated values.</summary>
    public string Tsv { get; set; } = "";

    /// <param name="signingKey">The key that signs the requests. If it is null, the account's own key is used.</param>
    public GoogleCredential Credential(RSA? signingKey = null) =>
        new() { ClientEmail = Account, TokenUri = $"{Url}/token", PrivateKey = (signingKey ?? key).ExportPkcs8PrivateKeyPem() };

    public void Dispose()
    {
        ((IDisposable)app).Dispose();
        key.Dispose();
    }

    private async Task<IResult> GrantToken(HttpRequest request)
    {
        var form = await request.ReadFormAsync();
        string[] pieces = $"{form["assertion"]}".Split('.');
        byte[] signed = Encoding.ASCII.GetBytes($"{pieces[0]}.{pieces[1]}");
        var claims = Json.Read<Claims>(JwtUtility.Base64UrlDecode(pieces[1]));
        bool isValid = form["grant_type"] == "urn:ietf:params:oauth:grant-type:jwt-bearer"
            && key.VerifyData(signed, Base64Url.DecodeFromChars(pieces[2]), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            && claims.Iss == Account && claims.Aud == $"{Url}/token" && claims.Exp > claims.Iat;
        return isValid ? Results.Json(new { access_token = AccessToken }) : Results.Unauthorized();
    }

    private IResult Export(string id, string gid, string format, HttpRequest request) =>
        (gid, format) == ("0", "tsv") && (id == PublicSheet || request.Headers.Authorization == $"Bearer {AccessToken}")
            ? Results.Text(Tsv)
            : Results.NotFound();

    private sealed record Claims(string Iss, string Aud, long Iat, long Exp);
}
