namespace Spindrift.Engine;

/// <summary>
/// Plays one of its states at a time, beginning with the first, and takes at most one transition a frame. Disabled, it
/// stands still; when its object is activated again, it starts over. Things that move independently need an animator each.
/// <code>new Animator { States = [new("idle", bob), new("open", open)], Transitions = [On("open"), After("open", "idle")] }</code>
/// </summary>
public sealed partial class Animator : Component
{
    /// <summary>The beginning of every state's full path.</summary>
    public const string Layer = "Base Layer";

    public AnimationState[] States = [];
    public Transition[] Transitions = [];

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool IsUnscaled;

    /// <summary>Whether everything that it has moved returns to rest when it is switched off.</summary>
    public bool WritesDefaultsOnDisable;

    Rig? _rig;
    AnimatorOverrideController? _overrides;
    float _fade, _faded;

    // A state asked for by a behaviour or receiver while these are being called. It is played after all of them have been.
    (AnimationState State, float Fade)? _asked;
    bool _isTelling, _isRebindAsked;

    /// <summary>The playing state; in a cross-fade, the one that is being left. Null before the first frame.</summary>
    public StateInfo? Current { get; private set; }

    /// <summary>The state that a cross-fade leads to, or null.</summary>
    public StateInfo? Next { get; private set; }

    public bool IsInTransition => Next != null;

    public AnimatorOverrideController Overrides => _overrides ??= new(States.Select(static state => state.Clip).OfType<AnimationClip>());

    Rig Rig => _rig ??= new Rig(Object);

    /// <summary>Whether it has a state of this name or full path.</summary>
    public bool HasState(string name) => StateOf(name) != null;

    /// <summary>Plays a state from its beginning, at once. Returns false when it has no such state.</summary>
    public bool Play(string name) => CrossFade(name, 0);

    /// <summary>Fades from the present pose to a state. A fade to that state that is already running goes on.</summary>
    public bool CrossFade(string name, float seconds)
    {
        if (StateOf(name) is not { } state) return false;
        if (seconds > 0 && Next?.State == state) return true;
        _asked = (state, seconds);
        Advance(null);
        return true;
    }

    /// <summary>Starts over: everything at rest, no parameter set, the first state about to play.</summary>
    public void Rebind()
    {
        _values.Clear();
        (_isRebindAsked, _asked) = (true, null);
        Advance(null);
    }

    public IEnumerable<T> GetBehaviours<T>() where T : StateBehaviour =>
        States.SelectMany(static state => state.Behaviours.Concat(state.Machine?.Behaviours ?? [])).OfType<T>().Distinct();

    protected internal override void Update() => Advance(IsUnscaled ? Time.UnscaledDelta : Time.Delta);

    protected internal override void Disable()
    {
        if (WritesDefaultsOnDisable) _rig?.Show(null, 0);
        if (!Object.Active) (Current, Next, _asked) = (null, null, null);
    }

    /// <summary>Plays on by some seconds; with null it only does what has been asked for.</summary>
    void Advance(float? seconds)
    {
        if (_isTelling) return;
        _isTelling = true;
        try
        {
            if (seconds is { } passed) Step(passed);
            if (_isRebindAsked)
            {
                (Current, Next, _isRebindAsked) = (null, null, false);
                _rig?.Show(null, 0);
            }
            if (_asked is var (state, fade))
            {
                _asked = null;
                Enter(state, fade);
            }
            if (Enabled || !WritesDefaultsOnDisable) Show();
        }
        finally
        {
            _isTelling = false;
        }
    }

    void Step(float seconds)
    {
        if (Current is null && _asked is null && States.Length > 0) Enter(States[0], 0);
        if (Current is not { } current) return;
        Current = current = Later(current, seconds, out var before);
        Played(current, before);
        if (Next is { } next)
        {
            Next = next = Later(next, seconds, out before);
            Played(next, before);
            if ((_faded += seconds) >= _fade && Next != null)
            {
                (Current, Next) = (next, null);
                Left(current);
            }
        }
        if (_asked != null || _isRebindAsked || (Next ?? Current) is not { } from || OpenTransition(from) is not { } way) return;
        if (way.IsTrigger) ResetTrigger(way.Parameter!);
        Enter(StateOf(way.To) ?? throw new InvalidOperationException($"The animator of {Object.Name} has no state {way.To}"), way.Fade);
    }

    void Enter(AnimationState state, float fade)
    {
        var (older, newer) = Next is null ? (null, Current) : (Current, Next);
        var entered = new StateInfo(state, 0);
        var fades = fade > 0 && newer != null;
        (Current, Next, _fade, _faded) = (fades ? newer : entered, fades ? entered : null, fade, 0);
        Rig.Hold();
        if (older != null) Left(older.Value);
        if (newer != null && !fades) Left(newer.Value);
        if (newer?.State.Machine is var before && before != state.Machine)
        {
            foreach (var behaviour in before?.Behaviours ?? []) behaviour.OnStateMachineExit(this, before!);
            foreach (var behaviour in state.Machine?.Behaviours ?? []) behaviour.OnStateMachineEnter(this, state.Machine!);
        }
        Tell(entered, static (behaviour, animator, info) => behaviour.OnStateEnter(animator, info));
    }

    void Left(StateInfo left) => Tell(left, static (behaviour, animator, info) => behaviour.OnStateExit(animator, info));

    StateInfo Later(StateInfo info, float seconds, out float before)
    {
        before = info.NormalizedTime;
        return info with { NormalizedTime = before + seconds / Math.Max(1e-3f, ClipOf(info.State)?.Seconds ?? 1) };
    }

    /// <summary>Sends the messages that the clip has passed since the last frame, each at most once.</summary>
    void Played(StateInfo now, float before)
    {
        if (now.NormalizedTime > before && ClipOf(now.State) is { } clip)
        {
            foreach (var (time, method, argument) in clip.Messages)
            {
                var due = clip.Loops && before > 0 ? time + MathF.Floor(before - time) + 1 : time;
                if ((due > before || before == 0) && due <= now.NormalizedTime) Object.Send(method, argument);
            }
        }
        Tell(now, static (behaviour, animator, info) => behaviour.OnStateUpdate(animator, info));
    }

    void Tell(StateInfo info, Action<StateBehaviour, Animator, StateInfo> call)
    {
        foreach (var behaviour in info.State.Machine?.Behaviours ?? []) call(behaviour, this, info);
        foreach (var behaviour in info.State.Behaviours) call(behaviour, this, info);
    }

    void Show()
    {
        if ((Next ?? Current) is not var (state, time)) return;
        var clip = ClipOf(state);
        Rig.Show(clip, clip is { Loops: true } ? time % 1 : Math.Min(time, 1), Next is null ? 1 : _faded / _fade);
    }

    AnimationClip? ClipOf(AnimationState state) => state.Clip is { } clip ? _overrides?[clip] ?? clip : null;

    AnimationState? StateOf(string name)
    {
        var hash = TextHash.Of(name);
        foreach (var state in States)
            if (state.Name == name || state.FullPathHash == hash) return state;
        return null;
    }
}
