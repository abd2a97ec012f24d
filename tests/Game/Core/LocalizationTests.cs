using System.Security.Cryptography;
using Slot.Store;

namespace Slot.Tests.Core;

public sealed class LocalizationTests : GameTest
{
    private const string Sheet =
        "id\tvietnamese\tenglish\r\nHELLO\tChao\tHello\nHELLO\t\tAgain\nNO_INTERNET\t\tNo\\nnetwork\nDISK_FULL\t\t\nPRACTICE_PRICE\t\t$ { 0}\n";

    private string CredentialPath => Path.Combine(Game.Folder, "credential.json");

    [Fact]
    public void Spreadsheet_ReplacesTextsWithoutLoggingSecrets()
    {
        using var service = new SheetService { Tsv = Sheet };
        UseSheet(service, service.Credential());
        AssertPlayable();

        Assert.Equal(["Hello", "No\nnetwork", "DISK_FULL", "SAVE_FAILED"], TextsOf("HELLO", "NO_INTERNET", "DISK_FULL", "SAVE_FAILED"));
        Assert.Equal($"{OrderStaging.SmallestPrice} (practice)", IAPManager.Instance.GetPrice("coins_1")); // the sheet's has an invalid placeholder
        var kept = FileLoader.Load<LocalizationContainer>("Localization.json", DataPath.TemporaryCachePath)!;
        Assert.Equal(new("HELLO", "Chao", "Hello"), kept.Localization[0]);
        Assert.DoesNotContain(Logged, line => line.Contains("PRIVATE KEY") || line.Contains(SheetService.AccessToken));
    }

    [Theory]
    [InlineData("another key", "401")]
    [InlineData("no key", "No supported key formats")]
    [InlineData("no file", "credential.json")]
    [InlineData("blank file", "Google credential file path is empty")]
    [InlineData("sign-in page", "no English texts")]
    [InlineData("slow", "10 seconds")]
    public void SpreadsheetFails_LogsErrorAndKeepsTexts(string fault, string logged)
    {
        using var service = new SheetService { Tsv = fault == "sign-in page" ? "<html>\nPlease sign in" : Sheet };
        using var otherKey = RSA.Create(2048);
        UseSheet(service, fault == "no key" ? new() : service.Credential(fault == "another key" ? otherKey : null));
        if (fault == "no file")
            File.Delete(CredentialPath);
        if (fault == "blank file")
            File.WriteAllText(CredentialPath, " ");
        Transport.Instance.Delay = fault == "slow" ? 6 : 0;

        LocalizationManager.InitializeLocal();
        Headless.Finish(LocalizationManager.InitializeAsync(), atMost: 10.5f);

        Assert.Equal(["HELLO", Text("NO_INTERNET")], TextsOf("HELLO", "NO_INTERNET"));
        Assert.Contains(logged, Assert.Single(Headless.LoggedLines, line => line.Level == LogLevel.Error).Text);
    }

    [Theory]
    [InlineData(ExportFormat.StreamingAssets, "Hello")]
    [InlineData(ExportFormat.Resources, "HELLO")]
    public void LocalTextFile_IsUsedOnlyInStreamingAssetsFormat(ExportFormat format, string hello)
    {
        File.WriteAllText(Path.Combine(Game.Folder, "Localization.json"), """{"HELLO":"Hello","NO_INTERNET":"Offline"}""");
        GameSetup.Instance.Localization = new() { ExportFormat = format, StreamingAssetsPath = Game.Folder };
        AssertPlayable();
        Assert.Equal([hello, Text("NO_INTERNET")], TextsOf("HELLO", "NO_INTERNET"));
    }

    [Theory]
    [InlineData("\uFEFFid\ten\nA\tHello\n", """[{"id":"A","en":"Hello"},{}]""")]
    [InlineData("a\tb\tc\r1\t\t3\t4\r\n5", """[{"a":"1","c":"3"},{"a":"5"}]""")]
    [InlineData("", "[]")]
    public void TsvLine_BecomesJsonObject(string tsv, string json) => Assert.Equal(json, GoogleSheetHelper.ConvertTSVTextToJsonListObject(tsv));

    [Fact]
    public void PublicConfigurationSheet_IsParsedIntoRowsAndSaved()
    {
        using var service = new SheetService { Tsv = "name\tcoins\tisOpen\nDaily\t500\tTRUE" };
        GameSetup.Instance.Localization = new() { SheetServiceUrl = service.Url };
        string tsvPath = Path.Combine(Game.Folder, "gifts.tsv");
        List<Gift> gifts = [];

        Headless.Finish(GoogleSheetHelper.GetConfig<Gift>(SheetService.PublicSheet, "0", gifts.AddRange, tsvPath));

        Assert.Equal([new("Daily", 500, IsOpen: true)], gifts);
        Assert.Equal(service.Tsv, File.ReadAllText(tsvPath));
        Assert.Contains("""[{"name":"Daily","coins":"500","isOpen":"TRUE"}]""", Logged);
        Assert.Throws<InvalidDataException>(() => GoogleSheetHelper.ConvertTSVTextToJsonListObject("id\tid"));
    }

    [Fact]
    public void GoogleCredential_IsNullUntilConfigured()
    {
        GameSetup.Instance.Localization = LocalizedSettings.FromEnvironment(name => name == "ZORVIK_SHEET_ID" ? "only this" : null);
        Assert.False(GameSetup.Instance.Localization.UseGoogleSheet);
        Assert.Null(GoogleCredential.GetDefault());

        GameSetup.Instance.Localization = new() { Credential = new() { ClientId = "7" } };
        Assert.Contains("\"client_Id\":\"7\"", GoogleCredential.GetDefault());
        Assert.Equal("7", Json.Read<ClientSercetData>("""{"installed":{"client_id":"7"}}""").Installed.ClientId);
    }

    private static IEnumerable<string> TextsOf(params string[] keys) => keys.Select(LocalizationHelper.GetLocalizedValue);

    private void UseSheet(SheetService service, GoogleCredential credential)
    {
        File.WriteAllText(CredentialPath, credential.ToJson());
        Dictionary<string, string> environment = new()
        {
            ["ZORVIK_SHEET_URL"] = service.Url, ["ZORVIK_SHEET_ID"] = SheetService.PrivateSheet, ["ZORVIK_SHEET_CREDENTIAL"] = CredentialPath,
        };
        GameSetup.Instance.Localization = LocalizedSettings.FromEnvironment(environment.GetValueOrDefault);
    }

    private sealed record Gift(string Name, int Coins, bool IsOpen);
}
