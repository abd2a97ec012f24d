namespace Art;

public static class ContentFolder
{
    /// <summary>Returns the nearest folder "content" that contains the common label, searching from the program's own folder upwards.</summary>
    public static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, SourceFolder.CommonLabel)))
                return content;
        }
        throw new DirectoryNotFoundException(
            $"No folder 'content' in or above {AppContext.BaseDirectory}. The program needs all files that came with it: unpack the whole folder.");
    }
}
