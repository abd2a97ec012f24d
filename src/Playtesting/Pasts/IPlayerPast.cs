namespace Playtesting;

/// <summary>How much a sandbox's player has behind them when the game starts.</summary>
public enum PlayerKind
{
    /// <summary>Meets the game as it is installed.</summary>
    Newcomer,

    /// <summary>Is past the tutorial, and meets all else: entry popups, offers, ads, questions.</summary>
    Regular,

    /// <summary>Meets nothing unasked, so a test sees only what it has come for. Balance and level are a new player's.</summary>
    Veteran,
}

/// <summary>What "past" means for one feature. Every class of this project with this interface is found by itself.</summary>
internal interface IPlayerPast
{
    /// <summary>For players of this kind, and those with more behind them.</summary>
    PlayerKind From { get; }

    /// <summary>The game is assembled, and neither it nor the server has started: <see cref="Sandbox.Options"/> still count.</summary>
    void Arrange(Sandbox sandbox);

    static void ArrangeAll(Sandbox sandbox)
    {
        var types = typeof(IPlayerPast).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IPlayerPast)));
        foreach (var past in types.Select(type => (IPlayerPast)Activator.CreateInstance(type)!).Where(past => sandbox.PlayerKind >= past.From))
            past.Arrange(sandbox);
    }
}
