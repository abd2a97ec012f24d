namespace Gallery;

/// <summary>Draws pages to PNG files: NAME.png, and for a strip also each moment in full size under NAME/.</summary>
internal static class PageFiles
{
    /// <summary>False if a page reported a failure.</summary>
    public static bool Write(IEnumerable<Type> pages, string folder, int width, int height)
    {
        bool isClean = true;
        foreach (var page in pages)
        {
            string path = Path.Combine(folder, Page.NameOf(page));
            using var film = new Film(page, width, height);
            Save(film, path);
            Console.WriteLine($"{path}.png");
            film.Headless.Failures.ForEach(Console.Error.WriteLine);
            isClean &= film.Headless.Failures.Count == 0;
        }
        return isClean;
    }

    private static void Save(Film film, string path)
    {
        if (film.Pictures.ToArray() is [var only])
        {
            Headless.Save(only, $"{path}.png");
            return;
        }
        using var strip = film.Strip();
        Headless.Save(strip, $"{path}.png");
        Parallel.ForEach(film.Pictures.Index(), moment => Headless.Save(moment.Item, Path.Combine(path, $"{moment.Index + 1:00}.png")));
    }
}
