using System.Net;
using System.Security.Cryptography;
using System.Text.Json;

namespace Slot.Core.ContentBundleModule;

/// <summary>Downloads bundles from the game server. Looks up client and address for each request: the server may start after the game.</summary>
public sealed class HttpBundleStore(Func<HttpClient> http, Func<string> serverAddress) : IBundleStore
{
    /// <summary>How many hexadecimal digits a bundle's hash has. The tag of a Wi-Fi's sign-in page is shorter.</summary>
    private const int HashLength = 2 * SHA256.HashSizeInBytes;

    public async Task<BundleInfo[]> GetCatalogue(CancellationToken cancel)
    {
        using var response = Checked(await Get(Paths.Catalogue, from: 0, HttpCompletionOption.ResponseContentRead, cancel));
        try
        {
            var body = await response.Content.ReadAsStreamAsync(cancel);
            var catalogue = await JsonSerializer.DeserializeAsync<ContentCatalogue>(body, Json.Options, cancel);
            var bundles = catalogue?.Bundles ?? throw new JsonException("The list of bundles is missing");
            return [.. bundles.OfType<BundleRecord>().Select(bundle => new BundleInfo(bundle.Label, bundle.Version, bundle.Size, bundle.Addresses))];
        }
        catch (JsonException error)
        {
            throw new IOException($"Cannot read the catalogue: {error.Message}");
        }
    }

    public async Task<BundleBytes?> GetBundle(BundleInfo bundle, long from, CancellationToken cancel)
    {
        var response = await Get(Paths.Bundle.Replace("{label}", bundle.Label).Replace("{version}", bundle.Version), from, HttpCompletionOption.ResponseHeadersRead, cancel);
        if (response.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable && from > 0)
        {
            response.Dispose();
            return await GetBundle(bundle, from: 0, cancel);
        }
        if (response.StatusCode == HttpStatusCode.Accepted)
        {
            response.Dispose();
            return null;
        }
        var headers = Checked(response).Content.Headers;
        string? hash = response.Headers.ETag?.Tag.Trim('"');
        if ((headers.ContentRange?.Length ?? headers.ContentLength) is { } size && hash is { Length: HashLength })
            return new(await response.Content.ReadAsStreamAsync(cancel), headers.ContentRange?.From ?? 0, size, hash);
        response.Dispose();
        throw new IOException($"The response with the bundle {bundle.Label} is missing its size or its hash");
    }

    private static HttpResponseMessage Checked(HttpResponseMessage response)
    {
        if (response.IsSuccessStatusCode)
            return response;
        response.Dispose();
        string message = $"The server returned {(int)response.StatusCode} for {response.RequestMessage?.RequestUri?.AbsolutePath}";
        throw response.StatusCode switch
        {
            HttpStatusCode.NotFound => new FileNotFoundException(message),
            HttpStatusCode.InsufficientStorage => new DiskFullException(new(message)), // a server in this process stores its bundles on the same disk
            _ => new IOException(message),
        };
    }

    private async Task<HttpResponseMessage> Get(string path, long from, HttpCompletionOption completion, CancellationToken cancel)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, serverAddress().TrimEnd('/') + path);
        if (from > 0)
            request.Headers.Range = new(from, null);
        try
        {
            return await http().SendAsync(request, completion, cancel);
        }
        catch (HttpRequestException error)
        {
            throw new IOException(error.Message, error);
        }
    }
}
