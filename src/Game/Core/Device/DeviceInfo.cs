using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Foundation;

namespace Slot.Core;

public enum EBuildEnvironment { Development, Staging, Production }

public enum EDeviceHardwareLevel { Low, Medium, High }

/// <summary>Facts about this computer and this build.</summary>
public static class DeviceInfo
{
    private const string DeviceIdKey = "didu";
    private const long MinFreeBytes = 1 << 20;

    /// <summary>Always true. The server and the features only know Android and iOS, and the code for Android also works on a desktop.</summary>
    public static bool IsAndroid => true;

    public static bool IsIOS => false;

    public static bool IsWebGL => false;

    public static bool IsDevelopment => false;

    public static bool IsNoAds => false;

    public static bool IsTestIAP => false;

    public static bool IsNoTracking => false;

    public static EBuildEnvironment BuildEnvironment => EBuildEnvironment.Production;

    public static string Version { get; } = typeof(DeviceInfo).Assembly.GetName().Version!.ToString(3);

    public static bool IsTallPhone => ScreenRatio >= 2;

    public static bool IsIpad => ScreenRatio <= 1.775f;

    private static float ScreenRatio => MathF.Max(Stage.Current.Size.X, Stage.Current.Size.Y) / MathF.Min(Stage.Current.Size.X, Stage.Current.Size.Y);

    /// <summary>Whether the stored device id can no longer be decrypted. A new id would mean a new guest account.</summary>
    public static bool IsDeviceIdLost => Preferences.Current.Has(DeviceIdKey) && Preferences.Current.GetSecret(DeviceIdKey) == "";

    public static string GetPlatformName() => IsAndroid ? "android" : "ios";

    public static EDeviceHardwareLevel GetDeviceHardwareLevel() => (GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20) switch
    {
        < 5120 => EDeviceHardwareLevel.Low,
        < 7168 => EDeviceHardwareLevel.Medium,
        _ => EDeviceHardwareLevel.High,
    };

    public static bool HasInternet()
    {
        try
        {
            return NetworkInterface.GetIsNetworkAvailable();
        }
        catch (Exception error) when (error is ArgumentException or NetworkInformationException)
        {
            return true; // on Linux and macOS, .NET cannot list the network interfaces while one of them is being removed
        }
    }

    /// <summary>Returns whether the disk with the game's data is full.</summary>
    public static bool IsDiskFull() => SafeFile.FreeBytes(GameSetup.Instance.DataFolder) < MinFreeBytes;

    public static List<string> GetLocalIPAddress() =>
        [.. Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).Select(address => $"{address}")];

    /// <summary>Returns the device id, which is created once from 128 random bits. Never log it: it is the only key to the guest account.</summary>
    public static string GetUDID()
    {
        string id = Preferences.Current.GetSecret(DeviceIdKey);
        if (id == "")
            Preferences.Current.SetSecret(DeviceIdKey, id = RandomNumberGenerator.GetHexString(32, lowercase: true));
        return id;
    }

    public static int DpToPixels(int dp) => (int)MathF.Round(dp * Screen.PixelsPerDp);

    public static int PixelsToDp(int px) => (int)MathF.Round(px / Screen.PixelsPerDp);
}

public static class UserAgentFetcher
{
    public static string GetUserAgent()
    {
        string userAgent = $"ZorvikSlots/{DeviceInfo.Version} ({RuntimeInformation.RuntimeIdentifier})";
        Log.Info($"User-Agent: {userAgent}");
        return userAgent;
    }
}
