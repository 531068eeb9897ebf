namespace Spindrift.Engine;

/// <summary>
/// Plays one of its states at a time, the first to begin with, and takes at most one transition a frame. Disabled, it stands
/// still; after its object was off it begins anew. What must move side by side gets an animator each.
/// <code>new Animator { States = [new("idle", bob), new("open", open)], Transitions = [On("open"), After("open", "idle")] }</code>
/// </summary>
public sealed partial class Animator : Component
{
    /// <summary>What the full paths of states begin with.</summary>
    public const string Layer = "Base Layer";

    public AnimationState[] States = [];
    public Transition[] Transitions = [];

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool IsUnscaled;

    /// <summary>Puts what it has moved back to rest when it is switched off.</summary>
    public bool WritesDefaultsOnDisable;

    Rig? _rig;
    AnimatorOverrideController? _overrides;
    float _fade, _faded;

    // What behaviours and receivers ask for while they are being told is done after they all have been.
    (AnimationState State, float Fade)? _asked;
    bool _isTelling, _isRebindAsked;

    /// <summary>In a cross-fade, the state that is being left. Null before the first frame.</summary>
    public StateInfo? Current { get; private set; }

    /// <summary>The state that a cross-fade leads to.</summary>
    public StateInfo? Next { get; private set; }

    public bool IsInTransition => Next != null;

    public AnimatorOverrideController Overrides => _overrides ??= new(States.Select(static state => state.Clip).OfType<AnimationClip>());

    Rig Rig => _rig ??= new Rig(Object);

    /// <summary>By its name or its full path.</summary>
    public bool HasState(string name) => StateOf(name) != null;

    /// <summary>From its beginning, at once. False for a state that it does not have.</summary>
    public bool Play(string name) => CrossFade(name, 0);

    /// <summary>Fades over from the present pose; a fade into that state that runs already goes on.</summary>
    public bool CrossFade(string name, float seconds)
    {
        if (StateOf(name) is not { } state) return false;
        if (seconds > 0 && Next?.State == state) return true;
        _asked = (state, seconds);
        Advance(null);
        return true;
    }

    /// <summary>Everything at rest, no parameter set, and the first state to come.</summary>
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

    /// <summary>Without seconds, it only does what was asked for.</summary>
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

    /// <summary>Sends the messages that it has come past, each once a frame at most.</summary>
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
