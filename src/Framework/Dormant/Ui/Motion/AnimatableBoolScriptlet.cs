namespace Spindrift.Dormant;

/// <summary>
/// Uses each animation name as a bool parameter of its object's animator: true from start to stop. Callbacks stay registered.
/// </summary>
public sealed class AnimatableBoolScriptlet : AbstractAnimatableBehaviour
{
    readonly HashSet<string> _delayed = [], _running = [];
    readonly Dictionary<string, Action> _callbacks = [];
    Animator? _animator;
    bool _hasStarted;

    public override bool IsAnimationRunned => _running.Count > 0;

    /// <summary>Starts the animation; if the component has not started yet, as soon as it has.</summary>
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

    /// <summary>Leaves the animator's parameters unchanged.</summary>
    protected override void Disable()
    {
        _delayed.Clear();
        _running.Clear();
        _callbacks.Clear();
    }
}
