namespace Spindrift.Framework;

/// <summary>
/// Animations defined in one line each: a tween, several tweens <see cref="Together"/>, or a coroutine that yields them in order. <code>new
/// NamedAnimations { ["show"] = o => o.ScaleTo(1, 0.28f).From(0.7f).Ease(Ease.BackOut), ["open"] = Open }</code> Callbacks are always
/// called: at the end, when stopped, when the object is deactivated, and at once for an unknown name.
/// </summary>
public sealed class NamedAnimations : AbstractAnimatableBehaviour
{
    sealed class Playing(string name, IEnumerator steps)
    {
        public readonly string Name = name;
        public readonly IEnumerator Steps = steps;
        public Routine? Routine;
    }

    sealed class Group(Tween[] tweens) : WaitWhile
    {
        public readonly Tween[] Tweens = tweens;

        public override bool KeepsWaiting => Array.Exists(Tweens, static tween => tween.IsRunning);
    }

    /// <summary>The animations by name. Each receives the object of this component.</summary>
    public Dictionary<string, Func<SceneObject, IEnumerator>> Animations = [];

    readonly List<Playing> _playing = [];
    readonly Dictionary<string, Action> _callbacks = [];

    public Func<SceneObject, IEnumerator> this[string name]
    {
        set => Animations[name] = value;
    }

    public override bool IsAnimationRunned => _playing.Count > 0;

    /// <summary>Runs tweens in parallel, and ends with the last of them.</summary>
    public static IEnumerator Together(params Tween[] tweens) => new Group(tweens);

    /// <summary>Starts or restarts an animation; others continue. On an inactive object, tweens jump to their end.</summary>
    public override void StartAnimation(string animationName)
    {
        Halt(animationName, toTheEnd: false);
        if (IsDestroyed || !Animations.TryGetValue(animationName, out var animation))
        {
            Answer(animationName);
            return;
        }
        var playing = new Playing(animationName, animation(Object));
        _playing.Add(playing);
        if (Object.Active) playing.Routine = Run(Play(playing));
        else End(animationName, toTheEnd: true);
    }

    /// <summary>Stops an animation, leaving objects where they are.</summary>
    public override void StopAnimation(string animationName) => End(animationName, toTheEnd: false);

    public override void AddAnimationCallback(Action callback, string animationName) =>
        _callbacks[animationName] = _callbacks.GetValueOrDefault(animationName) + callback;

    protected override void Disable()
    {
        foreach (var playing in _playing.ToArray()) End(playing.Name, toTheEnd: true);
    }

    IEnumerator Play(Playing playing)
    {
        try
        {
            yield return playing.Steps;
        }
        finally
        {
            // Also reached if the coroutine threw, or was stopped with its object.
            if (_playing.Remove(playing))
            {
                Settle(playing.Steps, toTheEnd: true);
                Answer(playing.Name);
            }
        }
    }

    void End(string name, bool toTheEnd)
    {
        Halt(name, toTheEnd);
        Answer(name);
    }

    void Halt(string name, bool toTheEnd)
    {
        if (_playing.Find(p => p.Name == name) is not { } playing) return;
        _playing.Remove(playing);
        Settle(playing.Steps, toTheEnd);
        playing.Routine?.Stop();
    }

    void Answer(string name)
    {
        if (_callbacks.Remove(name, out var callbacks)) Events.Tell(callbacks);
    }

    /// <summary>Ends the tweens that a coroutine is waiting for.</summary>
    static void Settle(object? step, bool toTheEnd)
    {
        switch (step)
        {
            case Tween tween when toTheEnd:
                tween.Finish();
                break;
            case Tween tween:
                tween.Cancel();
                break;
            case Group group:
                foreach (var tween in group.Tweens) Settle(tween, toTheEnd);
                break;
            case IEnumerator routine:
                Settle(routine.Current, toTheEnd);
                break;
        }
    }
}
