namespace Engine;

/// <summary>A failure remembers where in the tree it happened: of forty tiles, a stack trace does not say which one.</summary>
public static class Failures
{
    private const string Place = "Place";

    extension(Exception error)
    {
        /// <summary>The whole failure, for the log.</summary>
        public string WithPlace => error.Data[Place] is string place ? $"In {place}: {error}" : error.ToString();

        /// <summary>The first place that is named stays.</summary>
        internal Exception At(Actor actor)
        {
            error.Data[Place] ??= actor.TreePath;
            return error;
        }
    }
}
