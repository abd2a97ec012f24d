namespace Gallery;

/// <summary>The pages of one folder.</summary>
internal sealed record Chapter(string Folder, string Title)
{
    /// <summary>What the game is made of. The lobby and the machines need no line here: what is not listed comes first.</summary>
    private static readonly Chapter[] Listed =
    [
        new("Reels", "Reels"), new("Framework", "Round the reels"), new("Shared", "Windows and wins"), new("Pictures", "Pictures"),
        new("Sounds", "Sounds"), new("Widgets", "Widgets"), new("Drawing", "Drawing"), new("Basics", "Time"),
    ];

    public int Place => Array.IndexOf(Listed, this);

    public static Chapter Of(Type page)
    {
        string folder = page.Namespace!.Split('.')[^1];
        return Listed.FirstOrDefault(chapter => chapter.Folder == folder) ?? new(folder, folder);
    }
}
