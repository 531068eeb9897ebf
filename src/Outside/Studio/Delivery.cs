using System.Net;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>Sends answers, at the speed and with the faults that were set.</summary>
sealed class Delivery
{
    const int PiecesPerSecond = 20;

    readonly Lock _line = new();
    long _freeAt;

    internal Faults Faults { get; } = new();

    internal int KilobytesPerSecond { get; set; }

    internal async Task Send(
        StudioCall call, HttpListenerResponse response, Reply reply, Fault? fault, bool isDownload, CancellationToken stop)
    {
        response.StatusCode = reply.Status;
        response.ContentType = reply.ContentType;
        response.ContentLength64 = reply.Body.Length;
        response.KeepAlive = false;
        // The game knows the checksums of bundles from its list; JSON files must bring their own.
        if (isDownload && call.Path.EndsWith(".json", StringComparison.Ordinal))
            response.Headers[WebTransfer.ChecksumHeader] = WebTransfer.ChecksumOf(reply.Body);
        var half = reply.Body.Length / 2;
        if (fault is Fault.WrongByte && reply.Body.Length > 0) reply.Body[half] ^= 0xff;
        if (fault is Fault.AnswerLost) return;
        if (fault is Fault.Silence) await Faults.Hold(call, stop);
        await Write(reply.Body.AsMemory(0, half));
        if (fault is Fault.Cut) return;
        if (fault is Fault.Stall) await Faults.Hold(call, stop);
        await Write(reply.Body.AsMemory(half));
        response.Close();

        async Task Write(ReadOnlyMemory<byte> rest)
        {
            while (!rest.IsEmpty)
            {
                var perSecond = isDownload ? KilobytesPerSecond * 1024L : 0;
                var count = perSecond > 0 ? (int)Math.Min(rest.Length, perSecond / PiecesPerSecond) : rest.Length;
                if (perSecond > 0) await Task.Delay(Queue(count * 1000 / perSecond), stop);
                await response.OutputStream.WriteAsync(rest[..count], stop).AsTask().WaitAsync(stop);
                rest = rest[count..];
            }
        }
    }

    /// <summary>Reserves the line for some milliseconds, and returns how many pass until that time is over.</summary>
    int Queue(long milliseconds)
    {
        lock (_line)
        {
            var now = Environment.TickCount64;
            _freeAt = Math.Max(_freeAt, now) + milliseconds;
            return (int)(_freeAt - now);
        }
    }
}
