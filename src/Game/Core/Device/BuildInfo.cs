using System.Text.Json;

namespace Slot.Core;

/// <summary>The file that the build writes beside the program. The members are named like its JSON keys.</summary>
public sealed record BuildInfo
{
    public const string FileName = "BuildInfo.json";

    public static string FilePath => Path.Combine(PathUtils.StreamingAssetsPath, FileName);

    public string version { get; init; } = "";
    public int androidVersionCode { get; init; }
    public EBuildEnvironment environment { get; init; }
    public string date { get; init; } = "";
    public string contentBundleVersion { get; init; } = "";
    public bool useDebugConsole { get; init; }
    public bool enableLog { get; init; }
    public bool enableNetworkLog { get; init; }
    public bool enableContentBundleLog { get; init; }
    public bool skinNoel { get; init; }
    public bool useIronSourceAds { get; init; }
    public bool useAdMobAds { get; init; }

    /// <summary>Null if the file is empty or cannot be read.</summary>
    public static BuildInfo? GetDataFromFile()
    {
        try
        {
            return File.ReadAllText(FilePath) is { Length: > 0 } text ? JsonSerializer.Deserialize<BuildInfo>(text) : null;
        }
        catch (Exception error) when (error is JsonException || SafeFile.IsDiskTrouble(error))
        {
            Log.Error($"{FileName} cannot be read: {error.Message}");
            return null;
        }
    }

    public void LogData() => Log.Info($"BuildInfo: {JsonSerializer.Serialize(this)}");
}

/// <summary>Makes its label show the build, such as "p1.4.2" for one that is in production.</summary>
public sealed class VersionDisplay : Behaviour
{
    protected override void OnCreated()
    {
        if (BuildInfo.GetDataFromFile() is { } build)
            Get<Label>().Text = char.ToLowerInvariant($"{DeviceInfo.BuildEnvironment}"[0]) + build.version;
    }
}
