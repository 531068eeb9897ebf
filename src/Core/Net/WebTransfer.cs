using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.IO.Hashing;
using System.Text;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// One request to a web server, over the network of the running game. It runs on a worker; a
/// routine can wait for it, and its results may be read once it <see cref="IsDone"/>.
/// </summary>
[SuppressMessage("Design", "CA1001", Justification = "The source of the stop holds nothing once its timer has run")]
public sealed class WebTransfer(string url) : WaitWhile
{
    public const string FormType = "application/x-www-form-urlencoded", JsonType = "application/json";

    /// <summary>The header with the checksum of an answer. An answer in memory that does not match it counts as not received.</summary>
    public const string ChecksumHeader = "X-Content-CRC32";

    const int Ok = 200, Piece = 64 * 1024;

    readonly INetwork _network = Game.Current.Devices.Network;
    readonly CancellationTokenSource _stop = new();
    Task? _work;
    Action<WebTransfer>? _done;
    long _sent, _received, _length, _seen;
    double _seenAt;

    /// <summary>The number of running transfers. Games that are played faster than real time use it to wait for the server.</summary>
    public static int UnderWay => TransferWatch.Count;

    public string Url => url;

    public string Verb { get; init; } = "GET";

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    public byte[]? Body { get; init; }

    public string ContentType { get; init; } = FormType;

    /// <summary>The largest answer that is collected in memory; a longer one fails.</summary>
    public int MostBytes { get; init; } = 64 << 20;

    /// <summary>Seconds without any progress after which the transfer is aborted.</summary>
    public float StallSeconds { get; init; } = 20;

    /// <summary>
    /// Receives the body of an answer with status 200 piece by piece, on the worker, instead of <see cref="Bytes"/>.
    /// Returning false ends the transfer with an error. It is not called after the transfer is done.
    /// </summary>
    public Func<ReadOnlySpan<byte>, bool>? Chunk { get; init; }

    public long BytesSent => Volatile.Read(ref _sent);

    public long BytesReceived => Volatile.Read(ref _received);

    /// <summary>Length of the answer's body as announced by the server, or 0.</summary>
    public long Length => Volatile.Read(ref _length);

    /// <summary>The received share of the answer, 0 to 1.</summary>
    public float Progress => Length > 0 ? (float)BytesReceived / Length : 0;

    public bool IsDone { get; private set; }

    public override bool KeepsWaiting => !IsDone;

    /// <summary>Whether it was ended by <see cref="Abort"/>, or because it stalled.</summary>
    public bool IsAborted { get; private set; }

    /// <summary>The status of the answer; 0 unless it has arrived completely.</summary>
    public int Status { get; private set; }

    public bool IsSuccess => Status == Ok;

    /// <summary>What went wrong; null when a complete answer has arrived with a status below 400.</summary>
    public string? Error { get; private set; }

    public Dictionary<string, string>? AnswerHeaders { get; private set; }

    /// <summary>The received bytes, even if the answer is incomplete.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Whether two addresses belong to the same server. A web socket's address counts as a web address.</summary>
    public static bool IsSameServer(string? one, string? other) =>
        Uri.TryCreate(one, UriKind.Absolute, out var a) && Uri.TryCreate(other, UriKind.Absolute, out var b)
        && a.Host == b.Host && a.Port == b.Port && a.Scheme is "https" or "wss" == b.Scheme is "https" or "wss";

    public static string ChecksumOf(ReadOnlySpan<byte> body) => $"{Crc32.HashToUInt32(body):X8}";

    /// <summary>Starts the transfer. The callback is called once, in a later frame, unless the game ends first.</summary>
    public WebTransfer Send(Action<WebTransfer>? done = null)
    {
        Begin();
        _done = done;
        _seenAt = _network.Now;
        TransferWatch.Add(this);
        return this;
    }

    /// <summary>Runs the transfer and waits for its end. For workers, and for when no more frames will follow.</summary>
    public WebTransfer SendAndWait(TimeSpan limit)
    {
        _stop.CancelAfter(limit);
        Begin().Wait();
        IsDone = true;
        return this;
    }

    /// <summary>Aborts the transfer. It is done a moment later, when its worker has stopped.</summary>
    public void Abort() => _stop.Cancel();

    /// <summary>Called once a frame. Returns whether the transfer has ended.</summary>
    internal bool Look()
    {
        if (_work!.IsCompleted)
        {
            IsDone = true;
            Events.Tell(_done, this);
            return true;
        }
        var moved = BytesSent + BytesReceived;
        if (moved != _seen) (_seen, _seenAt) = (moved, _network.Now);
        else if (_network.Now - _seenAt > StallSeconds) Abort();
        return false;
    }

    Task Begin() => _work = _work is null ? Task.Run(Exchange) : throw new InvalidOperationException("A transfer is sent once");

    async Task Exchange()
    {
        using var collected = new MemoryStream();
        var buffer = ArrayPool<byte>.Shared.Rent(Piece);
        try
        {
            if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
                throw new IOException("Not a web address");
            var call = new WebCall(Verb, address, Headers, Body, ContentType, sent => Volatile.Write(ref _sent, sent));
            var answer = await _network.Send(call, _stop.Token);
            await using var body = answer.Body;
            AnswerHeaders = answer.Headers;
            Volatile.Write(ref _length, answer.Length);
            var chunk = answer.Status == Ok ? Chunk : null;
            while (await body.ReadAsync(buffer, _stop.Token) is > 0 and var count)
            {
                if (chunk is null) collected.Write(buffer, 0, count);
                if (chunk?.Invoke(buffer.AsSpan(0, count)) == false || collected.Length > MostBytes)
                    throw new IOException("The answer could not be kept");
                Interlocked.Add(ref _received, count);
            }
            if (chunk is null && answer.Headers.TryGetValue(ChecksumHeader, out var sum) && sum != ChecksumOf(collected.ToArray()))
                throw new IOException("The answer was altered on its way");
            Status = answer.Status;
            if (Status >= 400) Error = $"HTTP/1.1 {Status} {answer.Reason}";
        }
        catch (Exception e)
        {
            IsAborted = _stop.IsCancellationRequested;
            // The message about an invalid header quotes its value, which may be a secret.
            Error = IsAborted ? "Request aborted" : e is FormatException ? "Invalid header" : e.Message;
        }
        ArrayPool<byte>.Shared.Return(buffer);
        Bytes = collected.ToArray();
    }
}
