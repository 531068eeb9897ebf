namespace Spindrift.Dormant;

/// <summary>Keeps a web socket open: after anything but a normal close it reconnects, with increasing delays.</summary>
public sealed class WebSocketScriptlet : Component
{
    public const int Normal = 1000;

    static readonly int[] s_reconnectTimeouts = [2, 4, 8, 16, 32, 64];

    readonly List<(int Id, string Text)> _outbox = [];
    string _url = "";
    SocketLine? _line;
    Routine? _routine;
    bool _isWanted;

    public event Action? OnOpen;

    public event Action<string>? OnMessage;

    /// <summary>Raised with the close code.</summary>
    public event Action<int>? OnClose;

    public event Action<string>? OnError;

    public bool IsConnected => _line is { HasOpened: true, HasEnded: false };

    public bool IsReconnecting { get; private set; }

    /// <summary>Connects, unless it is connected or connecting. An empty address reuses the last one.</summary>
    public void Connect(string? url)
    {
        if (_routine is { IsDone: false }) return;
        if (!string.IsNullOrEmpty(url) && url != _url)
        {
            if (_url != "") lock (_outbox) _outbox.Clear();
            _url = url;
        }
        _isWanted = true;
        _routine = Run(Hold());
    }

    /// <summary>Sends a message, or keeps it until the connection is open.</summary>
    public void Send(string message, int id)
    {
        lock (_outbox) _outbox.Add((id, message));
        _line?.Wake();
    }

    /// <summary>Removes a waiting message. Returns false if it has already been sent.</summary>
    public bool TryCancel(int id)
    {
        lock (_outbox) return _outbox.RemoveAll(message => message.Id == id) > 0;
    }

    public void Disconnect()
    {
        _isWanted = false;
        _line?.Close();
        if (!IsReconnecting) return;
        _routine?.Stop();
        (_routine, _line, IsReconnecting) = (null, null, false);
    }

    protected override void Destroyed() => Disconnect();

    IEnumerator Hold()
    {
        while (true)
        {
            IsReconnecting = true;
            yield return Open();
            IsReconnecting = false;
            var line = _line!;
            Events.Tell(OnOpen);
            for (var hasEnded = false; !hasEnded;)
            {
                yield return null;
                hasEnded = line.HasEnded;
                while (line.Inbox.TryDequeue(out var message)) Events.Tell(OnMessage, message);
            }
            _line = null;
            if (line.Error is { } error) Events.Tell(OnError, error);
            var isOver = line.CloseCode == Normal;
            if (isOver) _routine = null;        // cleared before the event, as listeners may reconnect
            Events.Tell(OnClose, line.CloseCode);
            if (isOver || !_isWanted) yield break;
        }
    }

    IEnumerator Open()
    {
        var attempt = 0;
        for (var next = Time.Real; _line is not { HasOpened: true };)
        {
            if (!Game.Devices.Machine.IsOnline)
            {
                (attempt, next) = (0, Time.Real);
            }
            else if (Time.Real >= next && _line is null or { HasEnded: true, HasOpened: false })
            {
                // Read the headers at each attempt, as the session token may have changed.
                _line = new SocketLine(_url, NetworkRequestManager.HeadersFor(_url, NetworkRequestManager.getInstance().headers), _outbox);
                next = Time.Real + s_reconnectTimeouts[Math.Min(attempt++, s_reconnectTimeouts.Length - 1)];
            }
            yield return null;
        }
    }
}
