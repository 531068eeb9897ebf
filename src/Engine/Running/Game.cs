using System.Runtime.CompilerServices;

namespace Spindrift.Engine;

/// <summary>
/// One running game: its scene, its clock and everything that static members forward to. Several
/// can run side by side in one process; each thread belongs to the one it was started from.
/// </summary>
public sealed partial class Game : IDisposable
{
    [ThreadStatic] static Game? t_current;

    // Passed on to tasks and threads that the game starts. The handler updates the copy of each thread, which is cheaper to read.
    static readonly AsyncLocal<Game?> s_flow = new(change => t_current = change.CurrentValue);

    static int s_slots;

    object?[] _shared = new object?[64];

    public Game(Devices? devices = null, int? seed = null)
    {
        Devices = devices ?? new Devices();
        MainThread = new MainThread();
        s_flow.Value = this;
        Random = new SharedRandom(seed ?? Environment.TickCount);
        Saver = new Saver(this);
        Routines = new Routines(this);
        Scenes = new Scenes(this);
        Root = new SceneObject("Game") { OutlivesScenes = true };
        Root.Walk(this);
    }

    public static Game Current => t_current ?? throw new InvalidOperationException("no game is running on this thread");

    /// <summary>Whether the calling thread belongs to a running game.</summary>
    public static bool IsRunning => t_current != null;

    /// <summary>The window, the speakers, the files and so on: real ones on a desktop, silent ones in a test.</summary>
    public Devices Devices { get; }

    /// <summary>The root of everything alive.</summary>
    public SceneObject Root { get; }

    public Scenes Scenes { get; }

    public Routines Routines { get; }

    public MainThread MainThread { get; }

    public SharedRandom Random { get; }

    public Physics Physics { get; } = new();

    public View View { get; } = new();

    public bool IsQuitting { get; private set; }

    internal Saver Saver { get; }

    /// <summary>
    /// The shared state of a class in this game, made when first needed. It replaces static fields, so that the next game begins clean.
    /// </summary>
    public static T Shared<T>() where T : class, new()
    {
        var game = Current;
        var id = Slot<T>.Id;
        var shared = game._shared;
        return id < shared.Length && shared[id] is { } found ? Unsafe.As<T>(found) : game.Make<T>(id);
    }

    /// <summary>Makes the calling thread the one that plays this game.</summary>
    public void Enter()
    {
        s_flow.Value = this;
        MainThread.Enter();
    }

    /// <summary>Starts the first scene, on the thread that will run the game.</summary>
    public void Begin(string firstScene)
    {
        MainThread.Enter();
        Scenes.Load(firstScene);
        Scenes.Step();
    }

    /// <summary>
    /// Ends the game: it is paused, components are told, workers finish, then the scene is
    /// destroyed. Changes made by any of these steps are saved.
    /// </summary>
    public void Dispose()
    {
        if (IsQuitting) return;
        var before = s_flow.Value;
        Enter();
        SetPaused(true);
        IsQuitting = true;
        Tell(static c => c.Quitting());
        MainThread.FinishWhatIsVital();
        Saver.SaveNow();
        Root.End();
        MainThread.FinishWhatIsVital();
        MainThread.Close();
        Saver.SaveNow();
        s_flow.Value = before == this ? null : before;
    }

    /// <summary>Makes this the game of the calling thread until the result is disposed.</summary>
    internal Visitor Visit()
    {
        var visitor = new Visitor(s_flow.Value);
        s_flow.Value = this;
        return visitor;
    }

    /// <summary>Calls every component that is awake, inactive and disabled ones included.</summary>
    void Tell(Action<Component> news)
    {
        foreach (var c in Root.AllBelow<Component>(inactive: true))
            if (c.IsAwake) Guard(c, news);
    }

    /// <summary>Calls a hook of a component. An exception is logged and the game goes on.</summary>
    internal static void Guard(Component c, Action<Component> hook)
    {
        try
        {
            hook(c);
        }
        catch (Exception e)
        {
            Log.Exception(e, c);
        }
    }

    T Make<T>(int id) where T : class, new()
    {
        lock (MainThread)
        {
            if (id >= _shared.Length) Array.Resize(ref _shared, Math.Max(id + 1, _shared.Length * 2));
            if (_shared[id] is T found) return found;
            var made = new T();
            _shared[id] = made;
            return made;
        }
    }

    internal readonly struct Visitor(Game? before) : IDisposable
    {
        public void Dispose() => s_flow.Value = before;
    }

    static class Slot<T>
    {
        public static readonly int Id = Interlocked.Increment(ref s_slots) - 1;
    }
}
