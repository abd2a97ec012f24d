namespace Engine;

public static class DataFolder
{
    /// <summary>Where this system keeps what a program stores for its user. It is made by whoever first writes there.</summary>
    public static string Of(string product) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), product);
}
