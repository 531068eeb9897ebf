namespace Spindrift.Framework;

/// <summary>Shows some objects for a moment, under any name.</summary>
public sealed class DelayAnimatableBehaviour : AbstractAnimatableBehaviour
{
    public float animationTime = 0.2f;
    public OnOffObjects animationObjects = new();
    public bool ignoreTimeScale;

    readonly Dictionary<string, Action> _callbacks = [];
    bool _isRunning;

    public override bool IsAnimationRunned => _isRunning;

    public override void StartAnimation(string animationName)
    {
        _isRunning = true;
        animationObjects.On();
        Object.Later(animationTime, () => StopAnimation(animationName)).Unscaled(ignoreTimeScale);
    }

    public override void StopAnimation(string animationName)
    {
        animationObjects.Off();
        _isRunning = false;
        if (_callbacks.Remove(animationName, out var callback)) callback();
    }

    /// <summary>Takes the place of one that still waits for that name.</summary>
    public override void AddAnimationCallback(Action callback, string animationName) => _callbacks[animationName] = callback;
}
