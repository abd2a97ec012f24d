using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Slot.Core;

/// <summary>Listens on a loopback port for the browser's redirect after a sign-in. Does not run on the game's thread.</summary>
internal sealed class SignInRedirectListener : IDisposable
{
    private const string SuccessPage =
        "HTTP/1.1 200 OK\r\nContent-Type: text/plain\r\nConnection: close\r\n\r\nYou may close this page and go back to the game.";
    private const string NotFoundPage = "HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n";
    private const int MaxRequestBytes = 100_000;

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource closing = new();
    private readonly TaskCompletionSource<string?> code = new();

    public SignInRedirectListener()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
    }

    public string Address { get; }

    /// <summary>
    /// Returns the authorisation code, or null if the player has declined the sign-in. Requests with another state are refused, and so are those of
    /// other users of the computer. On Linux, they can read the state in the browser's command line, and could send a code for their own account.
    /// </summary>
    public Task<string?> AwaitCode(string state)
    {
        _ = Accept(state); // Dispose ends the loop with an exception, which can be ignored
        return code.Task;
    }

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
    }

    private async Task Accept(string state)
    {
        // The requests are not awaited, because browsers also open connections that stay idle.
        while (true)
            _ = HandleRequest(await listener.AcceptTcpClientAsync(closing.Token).ConfigureAwait(false), state);
    }

    private async Task HandleRequest(TcpClient client, string state)
    {
        using (client)
        {
            string request = await Read(client.GetStream()).ConfigureAwait(false);
            var query = DeepLinkHandler.ParseQueryParams(request.Split(' ').ElementAtOrDefault(1));
            bool isOurs = query.GetValueOrDefault("state") == state && ConnectionOwner.IsPlayer(client.Client);
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(isOurs ? SuccessPage : NotFoundPage), closing.Token).ConfigureAwait(false);
            if (isOurs)
                code.TrySetResult(query.GetValueOrDefault("code"));
        }
    }

    /// <summary>Reads a request and its headers, but at most <see cref="MaxRequestBytes"/>.</summary>
    private async Task<string> Read(NetworkStream stream)
    {
        byte[] request = new byte[MaxRequestBytes];
        int length = 0, count;
        do
            length += count = await stream.ReadAsync(request.AsMemory(length), closing.Token).ConfigureAwait(false);
        while (count > 0 && !request.AsSpan(0, length).EndsWith("\r\n\r\n"u8));
        return Encoding.ASCII.GetString(request, 0, length);
    }
}
