using System.Net.Http.Headers;

namespace Spindrift.Core;

/// <summary>The studio's collector, reached over the network.</summary>
public sealed class CrashServer : ICrashCollector
{
    static readonly HttpClient s_client = new() { Timeout = TimeSpan.FromSeconds(30) };

    public int Post(string url, byte[] form)
    {
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new ByteArrayContent(form) };
            request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/x-www-form-urlencoded");
            using var answer = s_client.Send(request);
            return (int)answer.StatusCode;
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException
            or NotSupportedException)
        {
            return 0;
        }
    }
}
