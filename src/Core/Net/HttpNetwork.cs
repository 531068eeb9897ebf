/*
 * Carries web requests and web sockets over one HTTP client, created on first use and shared by
 * both. A request returns as soon as the answer's headers are in, and the caller reads the body
 * from the stream afterwards. Bodies to be sent go through a nested content class that writes them
 * in pieces and reports the running total to the call.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.WebSockets;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The real network. Only this class uses the system's web client, so a game without it never loads that.</summary>
public class HttpNetwork : INetwork, IDisposable
{
    /// <summary>
    /// The client sets no time limit of its own, so a request ends early only through the caller's
    /// token.
    /// </summary>
    readonly Lazy<HttpClient> _client = new(static () =>
        new HttpClient(new SocketsHttpHandler { UseProxy = false, UseCookies = false }) { Timeout = Timeout.InfiniteTimeSpan });

    /// <summary>
    /// Seconds since the system started, so changes to the clock don't disturb measured intervals.
    /// </summary>
    public virtual double Now => Environment.TickCount64 / 1000.0;

    public virtual async Task<WebAnswer> Send(WebCall call, CancellationToken stop)
    {
        using var request = new HttpRequestMessage(new HttpMethod(call.Verb), call.Address);
        if (call.Body != null) request.Content = new Upload(call);
        foreach (var (name, value) in call.Headers) request.Headers.Add(name, value);
        var answer = await _client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop);
        // The client keeps headers such as Content-Type apart from the rest; here both sets become
        // one, with repeated values joined by commas.
        var headers = answer.Headers.Concat(answer.Content.Headers)
            .ToDictionary(static header => header.Key, static header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
        // 0 also stands for a length that the server did not announce.
        var length = answer.Content.Headers.ContentLength ?? 0;
        var body = await answer.Content.ReadAsStreamAsync(stop);
        return new WebAnswer((int)answer.StatusCode, answer.ReasonPhrase ?? "", headers, length, body);
    }

    public async Task<WebSocket> OpenSocket(Uri address, IReadOnlyDictionary<string, string> headers, CancellationToken stop)
    {
        var socket = new ClientWebSocket();     // disposes of itself when it cannot connect
        foreach (var (name, value) in headers) socket.Options.SetRequestHeader(name, value);
        await socket.ConnectAsync(address, _client.Value, stop);
        return socket;
    }

    public void Dispose()
    {
        // Asking first avoids creating a client only to dispose of it.
        if (_client.IsValueCreated) _client.Value.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A request's body that reports its progress.</summary>
    sealed class Upload : HttpContent
    {
        const int Piece = 16 * 1024;

        readonly WebCall _call;

        public Upload(WebCall call)
        {
            _call = call;
            Headers.ContentType = new MediaTypeHeaderValue(call.ContentType);
        }

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) =>
            SerializeToStreamAsync(stream, context, default);

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken stop)
        {
            var body = _call.Body!;
            for (var sent = 0; sent < body.Length;)
            {
                var count = Math.Min(Piece, body.Length - sent);
                await stream.WriteAsync(body.AsMemory(sent, count), stop);
                // Reports the total, not the piece: 40,000 bytes give 16,384, 32,768 and 40,000.
                // An empty body reports nothing.
                _call.Sent(sent += count);
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            // A known length is announced in Content-Length, which spares chunked encoding.
            length = _call.Body!.Length;
            return true;
        }
    }
}
