namespace Gallery;

internal static class Program
{
    private const string Usage = """
        Gallery [PAGE]                                    opens a window
        Gallery --out DIR [--size WIDTHxHEIGHT] [PAGE...] draws each page to files
        Gallery --sheet FILE [PAGE...]                    draws the first picture of each page into one JPEG, by default of the showcase
        """;

    private static int Main(string[] args)
    {
        List<string> words = [.. args];
        string? folder = TakeOption(words, "--out"), sheet = TakeOption(words, "--sheet");
        string[] size = (TakeOption(words, "--size") ?? (folder == null ? "1280x720" : "1920x1080")).Split('x');
        var named = Page.All.Where(page => words.Contains(Page.NameOf(page), StringComparer.OrdinalIgnoreCase)).ToList();
        if (named.Count != words.Count || size.Length != 2 || !int.TryParse(size[0], out int width) || !int.TryParse(size[1], out int height))
        {
            Console.Error.WriteLine($"{Usage}\nPages: {string.Join(' ', Page.All.Select(Page.NameOf))}");
            if (words.Except(named.Select(Page.NameOf), StringComparer.OrdinalIgnoreCase).FirstOrDefault() is { } invalid)
                Console.Error.WriteLine($"Invalid argument '{invalid}'"); // last, since the list of pages is long
            return 2;
        }
        if (sheet != null)
            return PageFiles.WriteSheet(named.Count > 0 ? named : Showcase.Pages, sheet) ? 0 : 1;
        if (folder != null)
            return PageFiles.Write(named.Count > 0 ? named : Page.All, folder, width, height) ? 0 : 1;
        if (!Window.TryOpen("Gallery", width, height, out var window, out string whyNot))
        {
            Console.Error.WriteLine($"Cannot open a window: {whyNot}. Use --out DIR to draw the pages to files.");
            return 1;
        }
        using (window)
            Viewer.Show(window, named.FirstOrDefault());
        return 0;
    }

    private static string? TakeOption(List<string> words, string option)
    {
        int at = words.IndexOf(option);
        if (at < 0 || at == words.Count - 1)
            return null;
        string value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }
}
