using System.Collections.Concurrent;
using System.Net.WebSockets;

namespace Spindrift.Engine;

/// <summary>The only way out to servers. Any thread may call it; failures are thrown.</summary>
public interface INetwork
{
    /// <summary>Real time in seconds, however fast the game is played.</summary>
    double Now { get; }

    /// <summary>Sends a request. The task ends when the head of the answer has arrived.</summary>
    Task<WebAnswer> Send(WebCall call, CancellationToken stop);

    Task<WebSocket> OpenSocket(Uri address, IReadOnlyDictionary<string, string> headers, CancellationToken stop);
}

/// <param name="Sent">Called with the number of bytes of the body sent so far.</param>
public sealed record WebCall(
    string Verb, Uri Address, IReadOnlyDictionary<string, string> Headers, byte[]? Body, string ContentType, Action<long> Sent);

/// <param name="Length">Length of the body as announced, or 0.</param>
/// <param name="Body">Must be disposed. Throws when it ends too early.</param>
public sealed record WebAnswer(int Status, string Reason, Dictionary<string, string> Headers, long Length, Stream Body);

/// <summary>A network that reaches no server and records the calls.</summary>
public sealed class NoNetwork : INetwork
{
    const int MostRemembered = 100;

    public ConcurrentQueue<string> Asked { get; } = [];

    public double Now => 0;

    public Task<WebAnswer> Send(WebCall call, CancellationToken stop) => throw Refuse(call.Address);

    public Task<WebSocket> OpenSocket(Uri address, IReadOnlyDictionary<string, string> headers, CancellationToken stop) =>
        throw Refuse(address);

    IOException Refuse(Uri address)
    {
        if (Asked.Count < MostRemembered) Asked.Enqueue(address.OriginalString);
        return new IOException("There is no network");
    }
}
