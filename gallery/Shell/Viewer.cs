using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(Gallery.Viewer))]

namespace Gallery;

/// <summary>Shows the pages in a window. The arrow keys change the page, and Escape leads to the table of contents.</summary>
internal sealed class Viewer(Type? shown) : Node
{
    private static volatile bool hasCodeChanged;

    private Type? next;

    /// <summary>Shows the gallery until its window is closed.</summary>
    /// <param name="page">The first page, or null for the contents. A restart by "dotnet watch" shows the previously open page instead.</param>
    public static void Show(Window window, Type? page)
    {
        page = Bookmark.Load(otherwise: page);
        for (bool isOpen = true; isOpen;)
        {
            Bookmark.Save(page);
            var folder = Directory.CreateTempSubdirectory("gallery-");
            var stage = new Stage();
            var viewer = new Viewer(page) { Order = 1_000_000 };
            stage.Add(viewer);
            if (page != null)
                stage.Run(((Page)Activator.CreateInstance(page)!).Open(folder.FullName));
            window.Title = page == null ? "Gallery" : $"Gallery: {Page.NameOf(page)}    (arrow keys: other pages, Escape: contents)";
            isOpen = window.Play(stage);
            page = viewer.next;
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Called by the runtime, on another thread, when "dotnet watch" has brought new code.</summary>
    public static void UpdateApplication(Type[]? changed) => hasCodeChanged = true;

    protected override void OnCreated()
    {
        Stage.Keyboard.Pressed.Listen(this, OnKey);
        if (shown == null)
            Add(new Contents(TurnTo));
    }

    protected override void OnUpdate()
    {
        if (!hasCodeChanged)
            return;
        hasCodeChanged = false;
        TurnTo(shown);
    }

    private void OnKey(Key key)
    {
        List<Type?> book = [null, .. Page.All];
        if (key is Key.Left or Key.Right)
            TurnTo(book[(book.IndexOf(shown) + (key == Key.Right ? 1 : book.Count - 1)) % book.Count]);
        else if (key == Key.Escape)
            TurnTo(null);
    }

    private void TurnTo(Type? page)
    {
        next = page;
        Stage.Quit();
    }
}
