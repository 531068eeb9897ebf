using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Core;

/// <summary>
/// Short messages near the bottom of the screen, in front of everything else and in every scene. They
/// stay for their time even while the game's time stands still. Any thread may show and remove them.
/// </summary>
public sealed class Toast : Component
{
    const float Shortest = 0.5f, Usual = 10, TextWidth = 840, WordWidth = 110, Gap = 12, Bottom = 110;

    /// <summary>The order of the canvas, above all others.</summary>
    const int OnTop = 1000;

    public enum LogLevel
    {
        Debug = 0,
        Warning = 1,
        Error = 2,
    }

    sealed class State
    {
        public readonly Lock Lock = new();
        public readonly List<ToastLog> NewLogs = [];
        public readonly List<int> LogsToKill = [];
        public int NextID;
        public Toast? Self;
    }

    readonly List<(ToastLog Log, SceneObject Face)> _logs = [];

    static State Shared => Game.Shared<State>();

    /// <summary>Shows a message from the next frame on, for at least half a second. Returns an id for <see cref="StopLog"/>.</summary>
    public static int Log(string? message, LogLevel level, float duration = Usual)
    {
        var state = Shared;
        int id;
        lock (state.Lock)
        {
            id = state.NextID;
            state.NextID = id == int.MaxValue ? 0 : id + 1;
            state.NewLogs.Add(new ToastLog(id, message ?? "", level, duration >= Shortest ? duration : Shortest));
        }
        if (Life.Alive(state.Self)) return id;
        if (Game.Current.MainThread.IsHere) Instantiate();
        else Game.Current.MainThread.Post(Instantiate);
        return id;
    }

    /// <summary>Shows a message and writes it to the engine's log.</summary>
    public static int LogWithConsole(string message, LogLevel level, float duration = Usual)
    {
        if (level == LogLevel.Error) Engine.Log.Error(message);
        else if (level == LogLevel.Warning) Engine.Log.Warning(message);
        else if (level == LogLevel.Debug) Engine.Log.Info(message);
        return Log(message, level, duration);
    }

    /// <summary>Removes a message, even before it was shown. Does nothing when it has gone already.</summary>
    public static void StopLog(int id)
    {
        var state = Shared;
        lock (state.Lock)
        {
            if (state.NewLogs.RemoveAll(log => log.ToastID == id) == 0 && Life.Alive(state.Self)) state.LogsToKill.Add(id);
        }
    }

    protected override void Wake()
    {
        if (Life.Alive(Shared.Self) && Shared.Self != this) Engine.Log.Error("Toast similar", this);
    }

    protected override void Update()
    {
        var state = Shared;
        lock (state.Lock)
        {
            foreach (var id in state.LogsToKill) Remove(id);
            state.LogsToKill.Clear();
            foreach (var log in state.NewLogs) Show(log);
            state.NewLogs.Clear();
        }
        for (var i = _logs.Count - 1; i >= 0; i--)
            if (_logs[i].Log.ShowTo < Time.UnscaledNow) RemoveAt(i);
    }

    static void Instantiate()
    {
        if (Life.Alive(Shared.Self) || Game.Current.IsQuitting) return;
        var home = new SceneObject("Toast", Box.Fill())
        {
            new Canvas { Order = OnTop }, new Column { Spacing = Gap, Pack = Pack.End, Padding = new Insets(0, 0, 0, Bottom) },
            (Shared.Self = new Toast()),
        };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
    }

    void Show(ToastLog log)
    {
        log.StartTime = Time.UnscaledNow;
        var face = Build(log);
        Object.Add(face);
        face.SiblingIndex = 0;          // the oldest is lowest
        face.PopIn();
        _logs.Add((log, face));
    }

    void Remove(int id)
    {
        var i = _logs.FindLastIndex(shown => shown.Log.ToastID == id);
        if (i >= 0) RemoveAt(i);
    }

    void RemoveAt(int i)
    {
        _logs[i].Face.Destroy();
        _logs.RemoveAt(i);
    }

    static SceneObject Build(ToastLog log)
    {
        var tones = log.Level switch
        {
            LogLevel.Error => Tones.Damage,
            LogLevel.Warning => Tones.Primary,
            _ => Tones.Buy,
        };
        var sign = log.Level == LogLevel.Debug
            ? new Icon(Icons.Check).In(Box.Of(42, 42))
            : new BadgeFace { Tones = tones }.In(Box.Of(42, 42), Fonts.Number(30, tones.Text).Says("!").In(Box.Fill()));
        var text = Fonts.Body(34).Tells(log.Message);
        var whole = text.PreferredSize.X + 1;
        var lines = MathF.Ceiling(whole / TextWidth);
        var width = lines > 1 ? MathF.Min(TextWidth, whole / lines + WordWidth) : whole;        // lines of similar length
        var words = text.In(new Box { FitsHeight = true, SizeDelta = new(width, 0) });
        return new ToastFace { Line = tones.Base }.In(Box.Fit(), sign, words)
            .With(new Row { Spacing = 18, Padding = new Insets(26, 14, 36, 14) });
    }
}
