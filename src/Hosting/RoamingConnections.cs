using System.Net;
using System.Net.Sockets;
using System.Runtime.CompilerServices;

namespace Hosting;

/// <summary>
/// Opens the connections to another computer's server. Closes those that are dead because this computer has changed to another network, such as a
/// laptop that wakes up elsewhere. Otherwise, a spin would wait for its response for a minute.
/// </summary>
public sealed class RoamingConnections
{
    private static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(0.5);

    /// <summary>
    /// How much later each further address of a server is tried, unless one has failed before. The first one is often IPv6, which is dead in some
    /// networks.
    /// </summary>
    private static readonly TimeSpan HeadStart = TimeSpan.FromSeconds(0.25);

    /// <summary>The IP address of this computer from which each connection was opened.</summary>
    private readonly ConditionalWeakTable<Socket, IPAddress> origins = [];

    public RoamingConnections() => _ = Watch();

    /// <summary>Connects to the address of a server that responds first. For <see cref="SocketsHttpHandler.ConnectCallback"/>.</summary>
    public async ValueTask<Stream> Open(SocketsHttpConnectionContext context, CancellationToken cancelled)
    {
        var server = context.DnsEndPoint;
        var addresses = await Dns.GetHostAddressesAsync(server.Host, cancelled).ConfigureAwait(false);
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        using var failures = new SemaphoreSlim(0);
        Task<Stream>[] attempts = [.. addresses.Select((address, place) =>
            Connect(new(address, server.Port), failures.WaitAsync(place * HeadStart, ending.Token), ending.Token))];
        Stream? first = null;
        await foreach (var attempt in Task.WhenEach(attempts).ConfigureAwait(false))
            if (attempt.IsCompletedSuccessfully && first == null)
            {
                first = attempt.Result;
                await ending.CancelAsync().ConfigureAwait(false);
            }
            else if (attempt.IsCompletedSuccessfully) // at the same moment
                await attempt.Result.DisposeAsync().ConfigureAwait(false);
            else
                failures.Release(); // the next address need not wait any longer
        return first ?? await attempts[0].ConfigureAwait(false); // throws
    }

    private async Task<Stream> Connect(IPEndPoint server, Task turn, CancellationToken cancelled)
    {
        await turn.ConfigureAwait(false);
        var socket = new Socket(server.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(server, cancelled).ConfigureAwait(false);
            origins.Add(socket, ((IPEndPoint)socket.LocalEndPoint!).Address);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Checks the connections for as long as the program runs. The events of .NET for network changes would end the program on Linux if an interface,
    /// such as that of a container or a VPN, is removed at the wrong moment.
    /// </summary>
    private async Task Watch()
    {
        using var timer = new PeriodicTimer(CheckInterval);
        while (await timer.WaitForNextTickAsync().ConfigureAwait(false))
            CloseDead();
    }

    private void CloseDead()
    {
        foreach (var (socket, origin) in origins)
            if (!IsOurs(origin))
                socket.Dispose();
    }

    /// <summary>Returns whether this computer still has an IP address: a socket can be bound only to such an address.</summary>
    private static bool IsOurs(IPAddress address)
    {
        try
        {
            using var probe = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            probe.Bind(new IPEndPoint(address, 0));
            return true;
        }
        catch (SocketException error)
        {
            return error.SocketErrorCode != SocketError.AddressNotAvailable;
        }
    }
}
