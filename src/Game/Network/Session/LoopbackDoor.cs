using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Slot.Core;

/// <summary>A port on this computer to which the browser comes back after a sign-in. It works beside the game's thread.</summary>
internal sealed class LoopbackDoor : IDisposable
{
    private const string Welcome =
        "HTTP/1.1 200 OK\r\nContent-Type: text/plain\r\nConnection: close\r\n\r\nYou may close this page and go back to the game.";
    private const string Unknown = "HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n";

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource closing = new();
    private readonly TaskCompletionSource<string?> code = new();

    public LoopbackDoor()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
    }

    public string Address { get; }

    /// <summary>Null if the sign-in was declined. A visitor who does not know the state is not the browser that was sent off.</summary>
    public Task<string?> AwaitCode(string state)
    {
        _ = Accept(state); // closing the door ends it, with a failure that is of no interest
        return code.Task;
    }

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
    }

    private async Task Accept(string state)
    {
        while (true)
            _ = Greet(await listener.AcceptTcpClientAsync(closing.Token).ConfigureAwait(false), state); // browsers also open lines that stay silent
    }

    private async Task Greet(TcpClient visitor, string state)
    {
        using (visitor)
        {
            var reader = new StreamReader(visitor.GetStream());
            string[] request = (await reader.ReadLineAsync(closing.Token).ConfigureAwait(false) ?? "").Split(' ');
            while (await reader.ReadLineAsync(closing.Token).ConfigureAwait(false) is { Length: > 0 })
                continue; // the headers
            var query = DeepLinkHandler.ParseQueryParams(request.ElementAtOrDefault(1));
            bool isOurs = query.GetValueOrDefault("state") == state;
            await visitor.GetStream().WriteAsync(Encoding.ASCII.GetBytes(isOurs ? Welcome : Unknown), closing.Token).ConfigureAwait(false);
            if (isOurs)
                code.TrySetResult(query.GetValueOrDefault("code"));
        }
    }
}
