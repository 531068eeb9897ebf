/*
 * Live opens the socket, then runs Listen and Speak side by side: Listen gathers pieces into
 * Inbox, while Speak empties the outbox. The outbox belongs to the caller, so messages still
 * waiting there can outlive this connection. The owner polls HasOpened and HasEnded and drains
 * Inbox. Whichever way the connection ends, _stop finally cancels what is still running.
 */
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net.WebSockets;
using System.Text;

namespace Spindrift.Dormant;

/// <summary>
/// One attempt to open a web socket and, if it succeeds, the whole connection. It runs on background threads; its state is polled.
/// </summary>
[SuppressMessage("Design", "CA1001", Justification = "Neither the stop nor the signal holds anything of the system")]
sealed class SocketLine
{
    const int Normal = (int)WebSocketCloseStatus.NormalClosure, Abnormal = 1006, LongestMessage = 16 << 20;

    /// <summary>How long to wait for the server's closing message.</summary>
    static readonly TimeSpan s_goodbye = TimeSpan.FromSeconds(2);

    readonly CancellationTokenSource _stop = new();
    readonly SemaphoreSlim _hasWork = new(0);
    readonly List<(int Id, string Text)> _outbox;
    readonly Task _life;
    volatile bool _hasOpened, _isClosing;

    /// <param name="outbox">Messages to send. Lock it for every access.</param>
    internal SocketLine(string url, Dictionary<string, string> headers, List<(int Id, string Text)> outbox)
    {
        _outbox = outbox;
        var network = Game.Current.Devices.Network;
        _life = Task.Run(() => Live(() => network.OpenSocket(new Uri(url), headers, _stop.Token)));
    }

    internal ConcurrentQueue<string> Inbox { get; } = [];

    internal bool HasOpened => _hasOpened;

    internal bool HasEnded => _life.IsCompleted;

    /// <summary>
    /// Written by the background task, like Error. Read both only once HasEnded is true, as they
    /// can change until then.
    /// </summary>
    internal int CloseCode { get; private set; } = Abnormal;

    internal string? Error { get; private set; }

    /// <summary>Wakes the sender when the outbox has new messages.</summary>
    internal void Wake() => _hasWork.Release();

    /// <summary>Closes the connection after the waiting messages have been sent.</summary>
    internal void Close()
    {
        _isClosing = true;
        // The limit covers sending the waiting messages as well as the server's reply, since both
        // use this token. A socket that has not opened yet is cancelled at once, and its messages
        // stay in the outbox.
        _stop.CancelAfter(_hasOpened ? s_goodbye : TimeSpan.Zero);
        Wake();
    }

    async Task Live(Func<Task<WebSocket>> open)
    {
        try
        {
            using var socket = await open();
            _hasOpened = true;
            var listening = Listen(socket);
            // The outer await yields the side that finished first, the inner one rethrows its
            // failure. If Speak ends first, after a requested close, the next line still waits for
            // the server's closing message.
            await await Task.WhenAny(listening, Speak(socket));
            await listening;
            CloseCode = (int?)socket.CloseStatus ?? Abnormal;
            if (socket.State == WebSocketState.CloseReceived)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _stop.Token);
        }
        catch (Exception e)
        {
            // Keeps no error if the close was requested or the server already gave a code: a
            // failure while answering a close with 1000 leaves Error null.
            if (!_isClosing && CloseCode == Abnormal) Error = e.Message;
        }
        // A requested close counts as normal even if it timed out or nothing had opened, so the
        // owner does not reconnect.
        if (_isClosing) CloseCode = Normal;
        await _stop.CancelAsync();
    }

    async Task Listen(WebSocket socket)
    {
        var buffer = new byte[4096];
        using var message = new MemoryStream();
        while (await socket.ReceiveAsync(buffer.AsMemory(), _stop.Token) is { MessageType: not WebSocketMessageType.Close } piece)
        {
            message.Write(buffer, 0, piece.Count);
            // Counts the bytes of the whole message, not of one piece; above 16,777,216 the
            // exception ends the connection.
            if (message.Length > LongestMessage) throw new IOException("The message is too long");
            if (!piece.EndOfMessage) continue;
            // Decoded only when complete, as a character may be split between pieces. The length
            // is passed because GetBuffer can return more than was written.
            Inbox.Enqueue(Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length));
            message.SetLength(0);
        }
    }

    async Task Speak(WebSocket socket)
    {
        while (true)
        {
            // Read before the outbox is emptied. If Close comes during the sending, another round
            // follows, so messages added before it still go out.
            var isLast = _isClosing;
            while (Next() is { } text) await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, _stop.Token);
            if (isLast) break;
            // The semaphore counts, so a Wake during the sending is not lost; surplus ones only
            // cause an empty round.
            await _hasWork.WaitAsync(_stop.Token);
        }
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _stop.Token);
    }

    /// <summary>
    /// Removes the message before it is sent, so from then on it can no longer be cancelled.
    /// </summary>
    string? Next()
    {
        lock (_outbox)
        {
            if (_outbox is not [var first, ..]) return null;
            _outbox.RemoveAt(0);
            return first.Text;
        }
    }
}
