namespace Protocol;

public static class Headers
{
    /// <summary>Names one paying call over all its repeats, so that the server moves its money once.</summary>
    public const string RequestId = "X-Request-Id";
}
