using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tools;

/// <summary>
/// Plays the running game through its pointer and its back key, knowing nothing of it but what takes a touch. It throws a
/// <see cref="FaultException"/> at the first error, and at a dead end.
/// </summary>
public sealed class Robot
{
    /// <summary>Seconds between two looks while waiting, seconds between two drawn frames, and the longest time away.</summary>
    const float LooksEvery = 0.7f, DrawsEvery = 2, LongestAway = 3 * 24 * 3600;

    /// <summary>Seconds for which the robot waits when a screen changes by itself.</summary>
    const float Patience = 4;

    /// <summary>How often it presses a control that it seeks, in one launch.</summary>
    const int SoughtPresses = 3;

    /// <summary>Frames in real time before a dead end counts, because another thread may only have been late.</summary>
    const int FramesOfGrace = 100;

    /// <summary>Milliseconds of real time to wait for the server.</summary>
    const int ServerPatience = 10_000;

    static readonly string[] s_writings = ["a", "Robot", "0", "-1", "  ", "<b>", "{0}", "Ёжик ü", new('W', 80)];

    readonly Game _game = Game.Current;
    readonly HashSet<string> _gallery = [.. Features.All.SelectMany(static f => f.Gallery).Select(static scene => scene.Name)];
    readonly DeadEnds _deadEnds = new();
    readonly Proofreader _proofreader = new();
    readonly Random _random;
    readonly FaultWatch _faults;
    readonly Diary _diary;
    readonly Hand _hand;
    readonly Dictionary<string, int> _found = [];
    List<string> _suspects = [];
    Mood _mood;
    double _moodBegan, _drawn;
    int _runs;

    public Robot(Random random, FaultWatch faults, Diary diary)
    {
        (_random, _faults, _diary, _runs) = (random, faults, diary, diary.Runs);
        _mood = new Mood(random);
        _hand = new Hand(Frame);
        diary.Curiosity.Forget();
    }

    /// <summary>Whether the robot sometimes leaves the open game alone, for up to three days.</summary>
    public bool Wanders { get; init; } = true;

    /// <summary>Names of <see cref="Screens"/> or of controls that it never touches.</summary>
    public IReadOnlyList<string> Shuns { get; init; } = [];

    /// <summary>Names of controls that it presses before all others, a few times each launch: the first press may come too early.</summary>
    public IReadOnlyList<string> Seeks { get; init; } = [];

    /// <summary>Whether the game has ended by itself.</summary>
    public bool IsOver => _game.IsQuitting || _game.Devices.Window is QuietWindow { IsClosed: true };

    /// <summary>Whether the game may be in a dead end, which leaving now would hide.</summary>
    public bool HasDoubts => _deadEnds.Doubt > 20;

    /// <summary>Looks, does one thing, and waits a little.</summary>
    public void Act()
    {
        // A run that has just begun mostly makes it want to see the end.
        var isRunNew = _runs != _diary.Runs;
        _runs = _diary.Runs;
        if (isRunNew) _diary.Curiosity.SeeRunBegin();
        if (isRunNew || Time.UnscaledNow - _moodBegan > _mood.Lasts)
        {
            (_mood, _moodBegan) = (new Mood(_random, isKeen: isRunNew && _random.Next(4) > 0), Time.UnscaledNow);
            _diary.Curiosity.Reconsider();
        }
        var targets = Look();
        if (IsOver) return;
        targets.RemoveAll(target => IsShunned(target.Object));
        _diary.Curiosity.See(targets);
        switch (_random.Next(200))
        {
            case 0 when Wanders:
                StayAway();
                break;
            case < 5:
                Tap("anywhere", Anywhere());
                break;
            case var _ when _mood.Bides(targets):
                Wait(Patience);
                break;
            default:
                UseOne(targets);
                break;
        }
        Wait(_mood.Pause());
    }

    /// <summary>A random time away in seconds: short ones are as likely as minutes, hours or days.</summary>
    internal static double TimeAway(Random random) => Math.Pow(LongestAway, random.NextDouble());

    void UseOne(List<Target> targets)
    {
        var chosen = targets.FindIndex(IsSought);
        if (chosen < 0) chosen = _mood.Choose(targets, _diary.Curiosity);
        // The robot also presses a control that it does not like, when the game seems to wait for that.
        if (chosen < 0 && (Time.Scale == 0 || HasDoubts || _random.Next(30) == 0)) chosen = _random.Next(targets.Count + 1);
        if (chosen >= 0) _diary.Curiosity.Press(targets.ElementAtOrDefault(chosen));
        if (chosen < 0) Frame();
        else if (chosen < targets.Count) Use(targets[chosen]);
        else Do("presses the back key", () => _hand.Press(Key.Escape));
    }

    bool IsSought(Target target) =>
        Seeks.Contains(target.Object.Name) && (_found[target.Path] = _found.GetValueOrDefault(target.Path) + 1) <= SoughtPresses;

    void Use(Target target)
    {
        _diary.Pressed[target.Path] = _diary.Pressed.GetValueOrDefault(target.Path) + 1;
        if (!target.IsDragged)
        {
            var name = target.ToString();
            Tap(name, target.At);
            while (_random.Next(5) == 0 && !IsOver) Tap($"again where it found {name}", target.At);
            if (!IsOver && target.Object.Get<InputField>() is { IsFocused: true }) Write();
        }
        else if (target.Object.Get<IWheelHandler>() != null && _random.Next(3) == 0)
        {
            Do($"turns the wheel over {target}", () => _hand.TurnWheel(target.At, _random.Next(-8, 9)));
        }
        else
        {
            Do($"drags {target}", () => _hand.Drag(target.At, Anywhere(), _random.Next(2, 20)));
        }
    }

    void Tap(string what, Vector2 at)
    {
        if (Shuns.Count > 0 && IsShunned(Pointers.Receiver<IClickHandler>(at))) Frame();
        else Do($"taps {what} at {at.X:0}, {at.Y:0}", () => _hand.Tap(at, _random.Next(4)));
    }

    bool IsShunned(SceneObject? o) =>
        o != null && Shuns.Count > 0
        && (Shuns.Contains(o.Name) || o.Components.Any(c => Shuns.Contains(c.GetType().Name)) || IsShunned(o.Parent));

    void Write()
    {
        var text = Mood.Any(_random, s_writings);
        Do($"types \"{text}\"", () => _hand.Write(text));
        if (_random.Next(2) == 0) Do("presses Enter", () => _hand.Press(Key.Enter));
    }

    void Do(string deed, Action act)
    {
        _diary.Presses++;
        _diary.Note(deed);
        act();
    }

    /// <summary>
    /// Leaves the game alone, as on a desktop: it does not run meanwhile, and the next frame is as long as the time away.
    /// </summary>
    void StayAway()
    {
        var seconds = TimeAway(_random);
        _diary.Note($"is away for {seconds:0} s");
        _game.SetFocus(false);
        _game.SetPaused(true);
        _game.SetFocus(true);
        _game.SetPaused(false);
        Frame(seconds);
    }

    Vector2 Anywhere() => new(Screen.Width * _random.NextSingle(), Screen.Height * _random.NextSingle());

    void Wait(float seconds)
    {
        for (float waited = 0, looked = 0; waited < seconds && !IsOver; waited += _mood.Frame)
        {
            if (waited - looked >= LooksEvery)
            {
                looked = waited;
                Glance();
            }
            Frame();
        }
    }

    List<Target> Look()
    {
        var targets = See();
        for (var i = 0; _deadEnds.Verdict is { } verdict; i++)
        {
            if (i == FramesOfGrace) throw new FaultException($"A dead end in the scene {_game.Scenes.Active}: {verdict}");
            Thread.Sleep(TimeSpan.FromSeconds(Game.LongestStep));
            Frame();
            if (IsOver) return [];
            targets = See();
        }
        return targets;
    }

    List<Target> See()
    {
        var (targets, scene) = (Eyes.Targets(), _game.Scenes.Active);
        Glance();
        // A scene of the gallery only has to be looked at.
        if (_gallery.Contains(scene)) _deadEnds.Excuse();
        else _deadEnds.Look(targets);
        return targets;
    }

    void Glance()
    {
        _diary.Scenes.Add(_game.Scenes.Active);
        if (OpenPopups.Current.TopWindow is { } window) _diary.Windows.Add(window.GetType().Name);
        Screens.Note(_diary.Reached);
    }

    void Frame() => Frame(_mood.Frame);

    void Frame(double seconds)
    {
        if (IsOver) return;
        _diary.Seconds += Math.Min(seconds, Game.LongestFrame);
        _game.Advance(seconds, isSeen: false);
        // Threads and the server take no game time, or the same seed would not play the same again.
        _game.MainThread.Finish();
        for (var begun = Environment.TickCount64; WebTransfer.UnderWay > 0 && !IsOver && Environment.TickCount64 - begun < ServerPatience;)
        {
            Thread.Sleep(1);
            _game.Advance(0, isSeen: false);
            if (!IsOver) Glance();
        }
        if (!IsOver && (_suspects.Count > 0 || Time.UnscaledNow - _drawn >= DrawsEvery)) Proofread();
        _faults.Check();
    }

    /// <summary>What is found may be the same moment of a movement that came twice, so it has to be there in the next frame too.</summary>
    void Proofread()
    {
        _drawn = Time.UnscaledNow;
        var flaws = _proofreader.Look();
        _diary.Flaws.UnionWith(flaws.Intersect(_suspects));
        _suspects = _suspects.Count > 0 ? [] : flaws;
    }
}
