using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Slot.Tests.Core;

public sealed class RoamingConnectionsTests
{
    /// <summary>An address that is reserved for examples (RFC 5737).</summary>
    private static readonly IPAddress Address = IPAddress.Parse("192.0.2.77");

    [Fact]
    public async Task LostIpAddress_EndsRequestFromIt()
    {
        if (!OperatingSystem.IsLinux() || !ChangeAddresses("add"))
            Assert.Skip("Only root on Linux can change the computer's IP addresses");
        Task<HttpResponseMessage> request;
        using var http = new HttpClient(new SocketsHttpHandler { ConnectCallback = new RoamingConnections().Open, UseProxy = false });
        using var server = new TcpListener(Address, 0);
        try
        {
            server.Start();
            request = http.GetAsync($"http://{server.LocalEndpoint}");
            await server.AcceptSocketAsync(); // and never responds
        }
        finally
        {
            ChangeAddresses("delete");
        }
        await Assert.ThrowsAsync<HttpRequestException>(() => request.WaitAsync(TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public async Task DeadFirstAddress_LeavesOthers()
    {
        const string ownAddresses = "/proc/net/if_inet6";
        Assert.SkipUnless(File.Exists(ownAddresses) && File.ReadAllText(ownAddresses) != "", "Only Linux with IPv6 has such dead addresses");
        using var dead = new TcpListener(IPAddress.IPv6Loopback, 0);
        dead.Start(backlog: 0);
        int port = ((IPEndPoint)dead.LocalEndpoint).Port;
        using TcpClient first = new(AddressFamily.InterNetworkV6), second = new(AddressFamily.InterNetworkV6);
        await first.ConnectAsync(IPAddress.IPv6Loopback, port); // fills the queue, so that the listener no longer responds
        _ = second.ConnectAsync(IPAddress.IPv6Loopback, port);

        using var server = new TcpListener(IPAddress.Loopback, port);
        server.Start();
        using var http = new HttpClient(new SocketsHttpHandler { ConnectCallback = new RoamingConnections().Open, UseProxy = false });
        _ = http.GetAsync($"http://localhost:{port}");
        using var connection = await server.AcceptTcpClientAsync().WaitAsync(TimeSpan.FromMinutes(1));
    }

    /// <summary>Adds or deletes the address. If the test is interrupted, the address expires after a minute.</summary>
    private static bool ChangeAddresses(string command)
    {
        string lifetime = "valid_lft 60 preferred_lft 60";
        using var process = Process.Start("sh", ["-c", $"ip address {command} {Address}/32 dev lo {lifetime} 2> /dev/null"]);
        process.WaitForExit();
        return process.ExitCode == 0;
    }
}
