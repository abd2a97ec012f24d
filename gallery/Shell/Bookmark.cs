namespace Gallery;

/// <summary>Remembers the open page, so that the gallery shows it again when "dotnet watch" has to restart it.</summary>
internal static class Bookmark
{
    private static readonly string Place = Path.Combine(AppContext.BaseDirectory, "open-page.txt");

    /// <summary>The number of this start under "dotnet watch", counted from 1. Null if the gallery was started without it.</summary>
    private static string? Start => Environment.GetEnvironmentVariable("DOTNET_WATCH_ITERATION");

    public static void Save(Type? page)
    {
        if (Start != null)
            File.WriteAllText(Place, page?.FullName);
    }

    public static Type? Load(Type? otherwise)
    {
        if (Start is null or "1" || !File.Exists(Place))
            return otherwise;
        string name = File.ReadAllText(Place);
        return Page.All.FirstOrDefault(page => page.FullName == name);
    }
}
