namespace Server.Http;

/// <summary>Tells the log of a trouble that comes with every call, in one line now and again, and not in one for each.</summary>
internal sealed class Reminder(ServerOptions options)
{
    private static readonly TimeSpan TellAgainAfter = TimeSpan.FromMinutes(10);

    private DateTimeOffset told;

    public void Report(string trouble)
    {
        var now = options.Time.GetUtcNow();
        if ((now - told).Duration() < TellAgainAfter) // the clock may have been put back
            return;
        told = now;
        options.Report(trouble);
    }
}
