namespace Foundation;

/// <summary>Fetches from hosts that are not ours, and so sends nothing of the player along.</summary>
public static class Web
{
    private const int LargestAnswer = 10_000_000;

    /// <summary>It asks only the address that it is given: whoever owns that could otherwise have it call services in the player's home.</summary>
    private static readonly HttpClient Http = new(new SocketsHttpHandler { AllowAutoRedirect = false })
    {
        Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = LargestAnswer,
    };

    /// <summary>Either what <paramref name="read"/> made of the body, beside the frame, or why there is none.</summary>
    public static Flow<(T? Value, string? Error)> Get<T>(string url, Func<byte[], T> read) where T : class =>
        Stage.Current.Answer(Task.Run<(T?, string?)>(async () =>
        {
            try
            {
                return (read(await Http.GetByteArrayAsync(url)), null);
            }
            catch (Exception error)
            {
                return (null, error.Message);
            }
        }));
}
