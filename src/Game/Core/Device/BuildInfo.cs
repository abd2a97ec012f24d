using System.Text.Json;

namespace Slot.Core;

/// <summary>The version and options of the build, from a JSON file that is written beside the program. The members are named like its keys.</summary>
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

    /// <summary>Reads "BuildInfo.json". Returns null if that file is empty or cannot be read.</summary>
    public static BuildInfo? GetDataFromFile()
    {
        try
        {
            return File.ReadAllText(FilePath) is { Length: > 0 } text ? JsonSerializer.Deserialize<BuildInfo>(text) : null;
        }
        catch (Exception error) when (error is JsonException || SafeFile.IsDiskTrouble(error))
        {
            Log.Error($"Cannot read {FileName}: {error.Message}");
            return null;
        }
    }

    public void LogData() => Log.Info($"BuildInfo: {JsonSerializer.Serialize(this)}");
}

/// <summary>Shows the version on its label, after the first letter of the build environment: "p1.4.2" for production.</summary>
public sealed class VersionDisplay : Behaviour
{
    protected override void OnCreated()
    {
        if (BuildInfo.GetDataFromFile() is { } build)
            Get<Label>().Text = char.ToLowerInvariant($"{DeviceInfo.BuildEnvironment}"[0]) + build.version;
    }
}
