using System.Collections.Concurrent;
using System.Diagnostics;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>
/// A studio's server for one test, and online games against it, one after the other or side by side. A device is its storage: start a
/// game on the same one again for a relaunch, and give two of them one account to make them one player.
/// </summary>
sealed class TestStudio : IDisposable
{
    const float Frame = 0.05f;

    static readonly TimeSpan s_longest = TimeSpan.FromMinutes(2);

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly ConcurrentQueue<StudioCall> _calls = [];
    readonly List<PatientNetwork> _networks = [];

    public TestStudio()
    {
        Server = Open();
        // The documents that an online start asks for, where the tests have the whole game.
        var shipped = Path.Combine(AppContext.BaseDirectory, "server");
        foreach (var file in Directory.Exists(shipped) ? Directory.GetFiles(shipped, "*.json") : [])
            Publish(Path.GetFileName(file), File.ReadAllBytes(file));
    }

    public StudioServer Server { get; private set; }

    public Faults Faults => Server.Faults;

    /// <summary>The requests that the server received so far, for paths with this beginning.</summary>
    public List<StudioCall> Calls(string path = "/") => [.. _calls.Where(call => call.Path.StartsWith(path, StringComparison.Ordinal))];

    /// <summary>Makes a game against the server. It has not begun yet.</summary>
    public TestGame Start(IStorage? device = null, string? account = null)
    {
        _networks.Add(new PatientNetwork(this));
        var game = TestGame.Start(new Devices { Network = _networks[^1], Storage = device ?? new MemoryStorage() });
        CustomBuildSettings.Instance.GoOnline(Server.Addresses);
        if (account != null) Preferences.Set(CommonAuthorizationServerApi.AccountKey, account);
        return game;
    }

    /// <summary>Makes all requests of a game to any server fail, until the line is repaired.</summary>
    public static void CutLine(TestGame game, bool isCut) => NetworkOf(game).IsCut = isCut;

    /// <summary>Reads or changes what the server keeps of a player.</summary>
    public void With(string? userId, Action<StudioPlayer> look)
    {
        lock (Server.Players)
        {
            look(Server.Players.Find(userId) ?? throw new KeyNotFoundException($"There is no player {userId}"));
            Server.Players.Save();
        }
    }

    /// <summary>Puts a file on the content server, and returns its first address.</summary>
    public string Publish(string name, byte[] content)
    {
        var file = Path.Combine(Server.ContentFolder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, content);
        return $"{Server.Addresses.assetServerUrl}/{name}";
    }

    /// <summary>Starts another server for the same folder, at new addresses. Games that start from now on use it.</summary>
    public void Replace()
    {
        Server.Dispose();
        Server = Open();
    }

    /// <summary>Plays until the condition holds. The game's time stands still while a worker or a willing server is at work.</summary>
    public void Until(TestGame game, Func<bool> condition)
    {
        for (var begun = Stopwatch.GetTimestamp(); !condition();)
        {
            if (Stopwatch.GetElapsedTime(begun) > s_longest) throw new TimeoutException("What the test waits for does not happen");
            var waits = IsAtWork(game);
            if (waits) Thread.Sleep(1);
            game.Step(seconds: waits ? 0 : Frame);
        }
    }

    /// <summary>Plays for the given seconds, and on until the only open requests are those that the server holds back.</summary>
    public void Play(TestGame game, float seconds = 0)
    {
        var end = Time.Real + seconds;
        Until(game, () => Time.Real >= end && !IsAtWork(game));
    }

    public void Dispose()
    {
        _networks.ForEach(static network => network.Dispose());
        Server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    static PatientNetwork NetworkOf(TestGame game) => (PatientNetwork)game.Game.Devices.Network;

    static bool IsAtWork(TestGame game) => game.Game.MainThread.IsAwaited || NetworkOf(game).IsServed;

    StudioServer Open()
    {
        var server = new StudioServer(_folder);
        server.Heard += _calls.Enqueue;
        return server.Start();
    }

    /// <summary>
    /// A network whose time passes with the game's, but not while the server is at work, so that a busy machine causes no timeouts.
    /// </summary>
    sealed class PatientNetwork(TestStudio studio) : HttpNetwork
    {
        const string Ticket = "X-Ticket";

        readonly ConcurrentDictionary<string, CancellationToken> _stops = [];
        double _now, _askedAt;

        public bool IsCut { get; set; }

        /// <summary>Whether there are open requests besides those that the server holds back.</summary>
        public bool IsServed => WebTransfer.UnderWay > studio.Faults.Held.Count(IsWaitedFor);

        public override double Now
        {
            get
            {
                if (!IsServed) _now += Math.Max(0, Time.Real - _askedAt);
                _askedAt = Time.Real;
                return _now;
            }
        }

        public override Task<WebAnswer> Send(WebCall call, CancellationToken stop)
        {
            if (IsCut) throw new IOException("There is no line");
            var ticket = $"{Guid.NewGuid()}";
            _stops[ticket] = stop;
            return base.Send(call with { Headers = new Dictionary<string, string>(call.Headers) { [Ticket] = ticket } }, stop);
        }

        bool IsWaitedFor(StudioCall call) =>
            call.Headers[Ticket] is { } ticket && _stops.TryGetValue(ticket, out var stop) && !stop.IsCancellationRequested;
    }
}
