namespace Engine.Tests;

/// <summary>Base class for tests that step a stage of their own by hand. Any failure that is reported on the stage fails the test.</summary>
public abstract class StageTest : IDisposable
{
    protected Headless Headless { get; } = new();

    protected Stage Stage => Headless.Stage;

    public virtual void Dispose()
    {
        Headless.Dispose();
        Assert.Empty(Headless.Failures);
    }

    protected void AssertSingleFailure(string message)
    {
        Assert.Equal(message, Assert.Single(Headless.Failures).Message);
        Headless.Failures.Clear();
    }

    protected T Show<T>(T actor) where T : Actor
    {
        Stage.Add(actor);
        return actor;
    }

    protected void Advance(float seconds) => Headless.Advance(seconds);

    protected void Tap(Node node, float seconds = 0) => Headless.Tap(node, seconds);
}
