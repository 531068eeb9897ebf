namespace Spindrift.Dormant;

/// <summary>Each name is a switch of the animator on its object: on from the start to the stop. Callbacks stay for the next time.</summary>
public sealed class AnimatableBoolScriptlet : AbstractAnimatableBehaviour
{
    readonly HashSet<string> _delayed = [], _running = [];
    readonly Dictionary<string, Action> _callbacks = [];
    Animator? _animator;
    bool _hasStarted;

    public override bool IsAnimationRunned => _running.Count > 0;

    /// <summary>Before the component has started, it waits for that.</summary>
    public override void StartAnimation(string animationName)
    {
        if (string.IsNullOrEmpty(animationName)) return;
        if (!_hasStarted) _delayed.Add(animationName);
        else if (!_running.Add(animationName)) return;
        else if (_animator is null) StopAnimation(animationName);
        else _animator.SetBool(animationName, true);
    }

    public override void StopAnimation(string animationName)
    {
        if (string.IsNullOrEmpty(animationName) || _delayed.Remove(animationName) || !_running.Remove(animationName)) return;
        _animator?.SetBool(animationName, false);
        Events.Tell(_callbacks.GetValueOrDefault(animationName));
    }

    public override void AddAnimationCallback(Action callback, string animationName)
    {
        if (!string.IsNullOrEmpty(animationName)) _callbacks[animationName] = callback;
    }

    protected override void Start()
    {
        (_animator, _hasStarted) = (Object.Get<Animator>(), true);
        string[] asked = [.. _delayed];
        _delayed.Clear();
        foreach (var name in asked) StartAnimation(name);
    }

    /// <summary>The animator's switches stay as they are.</summary>
    protected override void Disable()
    {
        _delayed.Clear();
        _running.Clear();
        _callbacks.Clear();
    }
}
