using System.Collections;

namespace Spindrift.Framework;

/// <summary>
/// Animations written as a line each: a tween, some of them <see cref="Together"/>, or a routine that yields them in turn.
/// <code>new NamedAnimations { ["show"] = o => o.ScaleTo(1, 0.28f).From(0.7f).Ease(Ease.BackOut), ["open"] = Open }</code>
/// Whoever waits is always called back: at the end, at a stop, when the object is switched off, and at once for an unknown name.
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

    /// <summary>Each is given the object that this component stands on.</summary>
    public Dictionary<string, Func<SceneObject, IEnumerator>> Animations = [];

    readonly List<Playing> _playing = [];
    readonly Dictionary<string, Action> _callbacks = [];

    public Func<SceneObject, IEnumerator> this[string name]
    {
        set => Animations[name] = value;
    }

    public override bool IsAnimationRunned => _playing.Count > 0;

    /// <summary>Over when the last of them is.</summary>
    public static IEnumerator Together(params Tween[] tweens) => new Group(tweens);

    /// <summary>Begins anew if it plays already; other names play on. On an object that is off, tweens go to their end.</summary>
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

    /// <summary>Things stay where they are.</summary>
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
            // Also when the routine threw, or was stopped with its object.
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

    /// <summary>Ends the tweens that these steps are waiting for right now.</summary>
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
