using System.Text.Json;

namespace Slot.Tests.Core;

/// <summary>Checks small helpers of Core, such as those for tokens, deep links and folders.</summary>
public sealed class CoreHelperTests : GameTest
{
    [Fact]
    public void EncodedJwt_HasStandardSignature()
    {
        string token = JwtUtility.EncodeJwt(new { sub = "1234567890", name = "John Doe", iat = 1516239022 }, "your-256-bit-secret");
        Assert.EndsWith(".SflKxwRJSMeKKF2QT4fwpMeJf36POk6yJV_adQssw5c", token);
        Assert.Contains("John Doe", JwtUtility.DecodeJwt(token));
        Assert.True(JwtUtility.IsTokenExpired(JwtUtility.EncodeJwt(new { exp = 1 }, "secret")));
    }

    [Fact]
    public void DeviceId_SurvivesRestartAndDiffersFromUdid()
    {
        string id = JwtUtility.GetDeviceId();
        Game.Reopen();
        Assert.Equal(id, JwtUtility.GetDeviceId());
        Assert.NotEqual(id, DeviceInfo.GetUDID());
    }

    [Fact]
    public void PublicFields_AreSerializedAndDeserialized()
    {
        const string Text = """{"position":7}""";
        var request = new PickRequest { position = 7 };
        Assert.Equal(Text, Json.Write(request));
        Assert.Equal(Text, JwtUtility.DecodeJwt(JwtUtility.EncodeJwt(request, "secret")));
        Assert.Equal(7, Json.Read<PickRequest>(Text).position);
    }

    [Fact]
    public void ObjectConvertedToBytesOrDictionary_KeepsItsValues()
    {
        var parameter = new AnalyticsParameter("Level", "it") { intValue = 7 };
        byte[] plain = JsonSerialize.ToEngineJsonBytes(parameter), encrypted = JsonSerialize.ToEngineJsonBytesEncrypt(parameter);
        Assert.NotEqual(plain, encrypted);
        Assert.Equal([7, 7], [
            JsonSerialize.FromEngineJsonBytes<AnalyticsParameter>(plain)!.intValue,
            JsonSerialize.FromEngineJsonBytesDecrypt<AnalyticsParameter>(encrypted)!.intValue]);
        Assert.Equal(5, ObjectToDictionaryConverter.ConvertToDictionary("words")["Length"]);
        Assert.Equal(["int", "DateTime"], [TypeHelper.TryParse(typeof(int)), TypeHelper.TryParse(typeof(DateTime))]);
    }

    [Theory]
    [InlineData("game://open?MGUID=a%20b+c&mguid=d", "mguid", "a b+c")]
    [InlineData("a=1&&b", "b", "")]
    [InlineData("a=1=2&b?", "a", "1=2")]
    public void DeepLinkQuery_ReturnsFirstDecodedValueOfKey(string link, string key, string value) =>
        Assert.Equal(value, DeepLinkHandler.ParseQueryParams(link)[key]);

    [Theory]
    [InlineData("\"9223372036854775807\"", long.MaxValue)]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("\"many\"", 0)]
    [InlineData("null", 0)]
    public void NonIntegerJson_IsReadAsNearestLongOrZero(string json, long number)
    {
        var options = new JsonSerializerOptions();
        Array.ForEach(ConverterHelper.GetConverters(), options.Converters.Add);
        Assert.Equal(number, JsonSerializer.Deserialize<long>(json, options));
    }

    [Theory]
    [InlineData(false, EBuildEnvironment.Production, false)]
    [InlineData(false, EBuildEnvironment.Staging, true)]
    [InlineData(true, EBuildEnvironment.Production, false)]
    [InlineData(true, EBuildEnvironment.Development, true)]
    public void ApiUrl_IsSetByDevelopmentFlagAndContentUrlByEnvironment(bool isDevelopment, EBuildEnvironment environment, bool isDevelopmentContent)
    {
        Sandbox.StartServer();
        var domains = new DomainConfig { Development = new("https://dev.example"), IsDevelopment = isDevelopment, BuildEnvironment = environment };
        Headless.Finish(domains.FindServer());
        string production = $"127.0.0.1:{Sandbox.Server.Port}";

        Assert.Equal(isDevelopment ? "https://dev.example" : $"http://{production}", domains.GetDomain);
        Assert.StartsWith(isDevelopment ? "wss://dev.example/" : $"ws://{production}/", domains.GetWS);
        Assert.Equal(isDevelopmentContent ? "https://dev.example/content" : $"http://{production}/content", domains.ContentBundleBuildUrl);
    }

    [Fact]
    public void DeletingFolder_KeepsTargetsOfItsLinks()
    {
        string folder = PathUtils.GetDownloadFolderPath(autoCreate: true), outside = PathUtils.GetSaveFolderPath(autoCreate: true);
        File.WriteAllText(Path.Combine(folder, FileUtils.GetValidFileName(" ../my file (1).png")), "four");
        File.WriteAllText(Path.Combine(outside, "kept"), "kept too");
        if (!OperatingSystem.IsWindows()) // creating a link there takes rights that few users have
            Directory.CreateSymbolicLink(Path.Combine(folder, "link"), outside);
        Assert.Equal(4, FileUtils.GetDirectorySize(folder));

        FileUtils.DeleteDirectory(folder);
        Assert.Equal((0, 8), (FileUtils.GetDirectorySize(folder), FileUtils.GetDirectorySize(outside)));
    }

    [Fact]
    public void EndingSpeedTestTwice_LogsDurationOnce()
    {
        SpeedTester.StartTest("painting");
        SpeedTester.EndTest("painting");
        SpeedTester.EndTest("painting");
        Assert.Matches(@"^TestID\[painting\] end test with [\d.]+s\nTestID\[painting\] is not exist$", string.Join('\n', Logged.TakeLast(2)));
    }

    [Fact]
    public void AnalyticsEvent_PrefersTextToNumberAndCatchesErrors()
    {
        var analytics = new FailingAnalytics();
        Services.Add(analytics);
        AnalyticsManager.LogEvent(new AnalyticsParameter("Bare"));
        AnalyticsManager.LogEvent(new AnalyticsParameter("Both", "it") { intValue = 1, strValue = "text" });
        Assert.Equal(["Bare ", "Both (it, text)"], analytics.Events);
    }

    [Fact]
    public void IsPointerOverUIObject_IsTrueOnlyOverView()
    {
        var scene = new Node { Size = new(400), With = [new Button()] };
        Stage.Add(scene);
        Headless.Tap(scene);
        Assert.False(Views.IsPointerOverUIObject());
        Headless.Finish(FaderUI.ShowAsync());
        Assert.True(Views.IsPointerOverUIObject());
    }

    private sealed class PickRequest
    {
        public int position;
    }

    private sealed class FailingAnalytics : Behaviour, IAnalytics
    {
        public List<string> Events { get; } = [];

        public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters)
        {
            Events.Add($"{name} {string.Concat(parameters)}");
            throw new IOException("Nobody listens");
        }
    }
}
