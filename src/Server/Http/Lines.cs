using Microsoft.AspNetCore.Connections;
using Native;

namespace Server.Http;

/// <summary>The connections that are open. Beyond the limit, a new one is closed at once.</summary>
internal sealed class Lines(ServerOptions options)
{
    /// <summary>What the server itself has open, with all painters at work.</summary>
    private const int OwnFiles = 250;

    /// <summary>A connection may have a bundle open.</summary>
    private const int FilesPerLine = 2;

    /// <summary>So many take some 500 MB. It counts where the system allows more, or does not say.</summary>
    private const int Plenty = 20_000, Few = 20;

    private readonly Reminder crowd = new(options);
    private int open;

    /// <summary>As many as the system has files for, since a server that runs out of those cannot go on.</summary>
    public static int MostAllowed { get; } = (int)Math.Clamp(((Libc.MostFiles ?? int.MaxValue) - OwnFiles) / FilesPerLine, Few, Plenty);

    public void Take(IConnectionBuilder listener) => listener.Use(next => async connection =>
    {
        try
        {
            if (Interlocked.Increment(ref open) > options.MostLines)
            {
                crowd.Report($"All {options.MostLines} connections are taken. Until some end, whoever else comes is turned away.");
                return;
            }
            var line = new Line(connection.Transport, connection.ConnectionClosed);
            connection.Transport = line;
            connection.Features.Set(line);
            await next(connection);
        }
        finally
        {
            Interlocked.Decrement(ref open);
        }
    });
}
