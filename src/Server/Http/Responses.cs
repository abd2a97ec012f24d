using System.Text;

namespace Server.Http;

internal static class Responses
{
    public static Task SendJson(this HttpResponse response, object value) => response.SendText("application/json", Json.Write(value));

    public static async Task SendText(this HttpResponse response, string mediaType, string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        response.ContentType = $"{mediaType}; charset=utf-8";
        response.ContentLength = bytes.Length;
        await response.Body.WriteAsync(bytes);
    }
}
