namespace Playtesting;

/// <summary>The server has no tutorial, so its machine is not fetched at start-up either.</summary>
internal sealed class PastTutorial : IPlayerPast
{
    public PlayerKind From => PlayerKind.Regular;

    public void Arrange(Sandbox sandbox) => sandbox.Options = sandbox.Options with { HasTutorial = sandbox.KeepsTutorial };
}
