using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace Slot.Core;

/// <summary>Downloads the texts from the translation spreadsheet, after signing in as a Google service account (RFC 7523).</summary>
public sealed class GoogleSheetSource : Behaviour, ISheetSource
{
    private const string Scopes = "https://www.googleapis.com/auth/spreadsheets.readonly https://www.googleapis.com/auth/drive.readonly";
    private const string GrantType = "urn:ietf:params:oauth:grant-type:jwt-bearer";
    private const int TimeoutSeconds = 10, AssertionSeconds = 600;

    public async Flow<List<LocalSheet>> ReadRows(string sheetId, string credential)
    {
        var download = Download(sheetId, Json.Read<GoogleCredential>(credential));
        if (await Flow.First(download, RealSeconds(TimeoutSeconds)) != 0)
            throw new TimeoutException($"The download of the spreadsheet timed out after {TimeoutSeconds} seconds");
        string json = GoogleSheetHelper.ConvertTSVTextToJsonListObject(await download);
        var rows = Json.Read<List<LocalSheet>>(json).FindAll(row => row.id != "");

        // A sign-in page or the wrong tab must not replace all texts.
        return rows.Exists(row => row.english != "")
            ? rows
            : throw new InvalidDataException("The downloaded sheet has no English texts. It may be the wrong tab, or a sign-in page");
    }

    private static async Flow<string> Download(string sheetId, GoogleCredential credential)
    {
        var tokenRequest = new Request(HttpMethod.Post, credential.TokenUri)
        {
            Form = new() { ["grant_type"] = GrantType, ["assertion"] = SignAssertion(credential) },
        };
        string token = Json.Read<TokenResponse>(await Fetch(tokenRequest)).AccessToken;
        return await Fetch(new(HttpMethod.Get, GoogleSheetHelper.ExportUrl(sheetId, GameSetup.Instance.Localization.GridId)), token);
    }

    private static async Flow<string> Fetch(Request request, string token = "")
    {
        var reply = await GoogleSheetHelper.Fetch(request, token);
        return reply.IsOk ? reply.Body : throw new IOException($"{request} failed: {reply.Status} {reply.Reason}");
    }

    private static string SignAssertion(GoogleCredential credential)
    {
        long now = TimeManager.Instance.LocalUnixTime;
        var header = new { alg = "RS256", typ = "JWT", kid = credential.PrivateKeyId };
        var claims = new { iss = credential.ClientEmail, scope = Scopes, aud = credential.TokenUri, iat = now, exp = now + AssertionSeconds };
        string signed = $"{Encode(header)}.{Encode(claims)}";

        using var key = RSA.Create();
        key.ImportFromPem(credential.PrivateKey);
        byte[] signature = key.SignData(Encoding.ASCII.GetBytes(signed), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        return $"{signed}.{JwtUtility.Base64UrlEncode(signature)}";

        static string Encode(object piece) => JwtUtility.Base64UrlEncode(Encoding.UTF8.GetBytes(Json.Write(piece)));
    }

    private sealed class TokenResponse
    {
        [JsonPropertyName("access_token")] public required string AccessToken { get; init; }
    }
}
