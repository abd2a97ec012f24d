using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.CompilerServices;

namespace Hosting;

/// <summary>
/// Opens the connections to another computer's server. Closes those that are dead because this computer has changed to another network, such as a
/// laptop that wakes up elsewhere. Otherwise, a spin would wait for its response for a minute.
/// </summary>
public sealed class RoamingConnections
{
    /// <summary>The IP address of this computer from which each connection was opened.</summary>
    private readonly ConditionalWeakTable<Socket, IPAddress> origins = [];

    // The handlers are never removed: if they were, while an address changes, .NET would block all later changes and connections.
    public RoamingConnections()
    {
        NetworkChange.NetworkAddressChanged += (_, _) => CloseDead();
        NetworkChange.NetworkAvailabilityChanged += (_, _) => CloseDead(); // on Linux, the first event is only raised for IPv4 addresses
    }

    /// <summary>Connects to a server. For <see cref="SocketsHttpHandler.ConnectCallback"/>.</summary>
    public async ValueTask<Stream> Open(SocketsHttpConnectionContext context, CancellationToken cancelled)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, cancelled).ConfigureAwait(false);
            origins.Add(socket, ((IPEndPoint)socket.LocalEndPoint!).Address);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private void CloseDead()
    {
        foreach (var (socket, origin) in origins)
            if (!IsOurs(origin.IsIPv4MappedToIPv6 ? origin.MapToIPv4() : origin))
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
