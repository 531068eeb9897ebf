using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>
/// A small version of the studio's servers on this machine: the game server at <see cref="Url"/>, and the files of a folder at two more
/// addresses. It does not access the running game, and uses its own threads.
/// </summary>
public sealed class StudioServer : IDisposable
{
    const int Ports = 3, Tries = 20;

    readonly Delivery _delivery = new();
    readonly ConcurrentDictionary<Task, bool> _busy = [];
    int[] _ports = [];
    HttpListener? _listener;

    /// <summary>Hold the server's ports while it is stopped, so that callers are refused and no other server can answer them.</summary>
    Socket[] _keepers = [];

    CancellationTokenSource _stop = new();
    Task _accepting = Task.CompletedTask;

    /// <param name="folder">Folder for the data that the server receives.</param>
    public StudioServer(string folder)
    {
        Players = new Players(folder);
        ContentFolder = Path.Combine(folder, "content");
        RouteList.AddAll(Routes);
    }

    public Routes Routes { get; } = new();

    /// <summary>The server's data. Lock it to read or change it while the server runs.</summary>
    public Players Players { get; }

    public Faults Faults => _delivery.Faults;

    public string ContentFolder { get; set; }

    /// <summary>Speed limit for all content downloads together; 0 means no limit.</summary>
    public int KilobytesPerSecond
    {
        get => _delivery.KilobytesPerSecond;
        set => _delivery.KilobytesPerSecond = value;
    }

    /// <summary>Raised for every request before it is answered, on the server's threads.</summary>
    public event Action<StudioCall>? Heard;

    public string Url => Address(_ports[0]);

    /// <summary>The addresses for the settings of a build that should use this server.</summary>
    public ServerAddresses Addresses => new()
    {
        serverUrl = Url,
        assetServerUrl = Address(_ports[1]),
        assetBundleServers =
        [
            new() { cdn = AssetBundleServer.CDN.Cloudflare, baseUrl = Address(_ports[1]) },
            new() { cdn = AssetBundleServer.CDN.Amazon, baseUrl = Address(_ports[2]) },
        ],
    };

    /// <summary>Starts the server on free ports; after <see cref="Stop"/> on the same ones again.</summary>
    public StudioServer Start()
    {
        Release(_keepers);
        for (var left = Tries; _listener is null; left--)
        {
            var ports = _ports.Length > 0 ? _ports : FreePorts();
            var listener = new HttpListener();
            try
            {
                foreach (var port in ports) listener.Prefixes.Add(Address(port) + "/");
                listener.Start();
                (_listener, _ports) = (listener, ports);
            }
            catch (HttpListenerException) when (left > 1)
            {
                Thread.Sleep(Tries - left);     // another program has taken a port meanwhile
            }
        }
        _stop = new CancellationTokenSource();
        using (ExecutionContext.SuppressFlow()) _accepting = Task.Run(() => Accept(_listener, _stop.Token));
        return this;
    }

    /// <summary>Stops the server as a crash would: breaks off open requests and forgets the sessions.</summary>
    public void Stop()
    {
        if (_listener is null) return;
        Close();
        _keepers = Array.ConvertAll(_ports, Take);
    }

    public void Dispose()
    {
        Close();
        Release(_keepers);
    }

    void Close()
    {
        if (_listener is null) return;
        _stop.Cancel();
        _accepting.Wait();
        Task.WaitAll(_busy.Keys);
        _listener.Close();
        _listener = null;
        _stop.Dispose();
        lock (Players) Players.EndSessions();
    }

    static string Address(int port) => $"http://127.0.0.1:{port}";

    static int[] FreePorts()
    {
        var probes = Array.ConvertAll(new int[Ports], Take);
        var ports = Array.ConvertAll(probes, static probe => ((IPEndPoint)probe.LocalEndPoint!).Port);
        Release(probes);
        return ports;
    }

    /// <summary>Binds a socket to a port; 0 means any free one. If the port is taken, the socket stays unbound.</summary>
    static Socket Take(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        }
        catch (SocketException) when (port != 0)
        {
            // The next start tries again.
        }
        return socket;
    }

    static void Release(Socket[] sockets) => Array.ForEach(sockets, static socket => socket.Dispose());

    async Task Accept(HttpListener listener, CancellationToken stop)
    {
        try
        {
            while (true)
            {
                var context = await listener.GetContextAsync().WaitAsync(stop);
                var serving = Task.Run(() => Serve(context, stop), default);
                _busy[serving] = true;
                _ = serving.ContinueWith(done => _busy.TryRemove(done, out _), TaskScheduler.Default);
            }
        }
        catch (OperationCanceledException)
        {
            // The server was stopped.
        }
    }

    async Task Serve(HttpListenerContext context, CancellationToken stop)
    {
        try
        {
            // Only web pages send this header, never the game.
            if (context.Request.Headers["Origin"] != null)
            {
                context.Response.StatusCode = 403;
                context.Response.KeepAlive = false;
                context.Response.Close();
                return;
            }
            var call = await StudioCall.Read(context.Request, Players).WaitAsync(stop);
            Heard?.Invoke(call);
            var fault = Faults.Take(call);
            var isContent = context.Request.LocalEndPoint.Port != _ports[0];
            if (!isContent && fault is null && context.Request.IsWebSocketRequest && Routes.FindSocket(call) is { } talk)
            {
                using var socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
                await talk(socket, stop);
                return;
            }
            var reply = Reply.InPlaceOfAnswer(fault) ?? (isContent ? Content(call) : Answer(call));
            await _delivery.Send(call, context.Response, reply, fault, isContent, stop);
        }
        catch (Exception e) when (e is IOException or HttpListenerException or WebSocketException or OperationCanceledException
            or ObjectDisposedException)
        {
            // The caller has gone, or the server is stopping.
        }
        finally
        {
            context.Response.Abort();
        }
    }

    Reply Content(StudioCall call) =>
        PathTools.Inside(ContentFolder, call.Path.TrimStart('/')) is { } file && File.Exists(file)
            ? new Reply(200, File.ReadAllBytes(file), "application/octet-stream")
            : Reply.NotFound;

    Reply Answer(StudioCall call)
    {
        lock (Players)
        {
            try
            {
                var answer = Routes.Answer(call);
                Players.Save();         // saved before the answer confirms it
                return new Reply(200, Encoding.UTF8.GetBytes(answer));
            }
            catch (Exception e)
            {
                Players.Undo();
                return e is Refusal refusal ? Reply.Error(refusal.Status, refusal.Kind, e.Message) : Reply.Error(500, "fault", e.Message);
            }
        }
    }
}
