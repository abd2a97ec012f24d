namespace Engine;

/// <summary>Does something at the end of a using block, once.</summary>
public sealed class Scope(Action atEnd) : IDisposable
{
    private bool isOver;

    public void Dispose()
    {
        if (isOver)
            return;
        isOver = true;
        atEnd();
    }
}
