namespace Spindrift.Dormant;

/// <summary>
/// Plays an animated figure, which consists of objects below its own and whose animator has a state for each name. It calls back after the
/// first cycle.
/// </summary>
public sealed class SinewAnimatableBehaviour : CallingBackAnimatable
{
    public bool loop;

    Animator? _figure;
    string? _playing;
    bool _loops;

    /// <summary>Whether animations repeat. Applies to those started afterwards.</summary>
    public void SetLoop(bool loop) => this.loop = loop;

    /// <summary>Activates its object and plays the animation.</summary>
    public override void StartAnimation(string animationName)
    {
        Object.ActiveSelf = true;
        _figure ??= Object.GetBelow<Animator>(inactive: true);
        _figure?.Enabled = true;
        IsRunning = !string.IsNullOrEmpty(animationName) && _figure?.Play(animationName) == true;
        if (IsRunning) (_playing, _loops) = (animationName, loop);
        else Answer();
    }

    /// <summary>Returns the figure to rest without calling back.</summary>
    public override void StopAnimation(string animationName)
    {
        Disable();
        _figure?.Rebind();
        _figure?.Enabled = false;
    }

    protected override void LateUpdate()
    {
        if (_playing is null || _figure!.Current is not { NormalizedTime: >= 1, State: var state } || state.Name != _playing) return;
        if (!_loops) (_playing, _figure.Enabled) = (null, false);
        else if (state.Clip is not { Loops: true }) _figure.Play(_playing);
        if (!IsRunning) return;
        IsRunning = false;
        Answer();
    }

    protected override void Disable() => (_playing, IsRunning) = (null, false);
}
