using System.Collections.Concurrent;
using System.Net.WebSockets;

namespace Spindrift.Engine;

/// <summary>The only way out to servers. Any thread may call; what goes wrong is thrown.</summary>
public interface INetwork
{
    /// <summary>Seconds as they pass for those at the other end, however fast the game is played.</summary>
    double Now { get; }

    /// <summary>Ends when the head of the answer is there.</summary>
    Task<WebAnswer> Send(WebCall call, CancellationToken stop);

    Task<WebSocket> OpenSocket(Uri address, IReadOnlyDictionary<string, string> headers, CancellationToken stop);
}

/// <param name="Sent">Hears how many bytes of the body have left so far.</param>
public sealed record WebCall(
    string Verb, Uri Address, IReadOnlyDictionary<string, string> Headers, byte[]? Body, string ContentType, Action<long> Sent);

/// <param name="Length">As announced; 0 when it was not.</param>
/// <param name="Body">To be disposed. Throws when it ends too early.</param>
public sealed record WebAnswer(int Status, string Reason, Dictionary<string, string> Headers, long Length, Stream Body);

/// <summary>Reaches nobody, and remembers who was asked for.</summary>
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
