namespace Gallery;

/// <summary>A page with the whole game on it, signed in at a server of its own. It is built when the game is in the lobby.</summary>
public abstract class GamePage : Page
{
    protected Sandbox Sandbox { get; private set; } = null!;

    /// <summary>The game loads its content itself.</summary>
    protected sealed override string[] Labels => [];

    /// <summary>When the page is built. A page that shows start-up itself overrides it with an earlier moment.</summary>
    protected virtual bool IsReady => Sandbox.IsSettled;

    /// <summary>Before anything has started: the place to script the server's outcomes.</summary>
    protected virtual void Arrange() { }

    protected sealed override async Flow Prepare(string dataFolder)
    {
        Sandbox = new(dataFolder);
        Arrange();
        Sandbox.Start();
        await Until(() => IsReady);
    }

    protected override void Build() { }
}
