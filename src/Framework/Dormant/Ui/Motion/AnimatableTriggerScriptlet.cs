namespace Spindrift.Dormant;

/// <summary>
/// Uses each animation name as a trigger of its object's animator; an <see cref="AnimatableStopOnExitStateBehaviour"/> ends it.
/// </summary>
public sealed class AnimatableTriggerScriptlet : CallingBackAnimatable
{
    public enum RebindType
    {
        never = 0,
        once = 1,
        always = 2,
    }

    /// <summary>Before which animations the animator is reset.</summary>
    public RebindType rebind;

    readonly HashSet<string> _knownNames = [];

    public Animator? Animator => field ??= Object.Get<Animator>();

    protected override bool TellsNamesApart => true;

    public override void StartAnimation(string animationName)
    {
        if (string.IsNullOrEmpty(animationName) || !Object.Active || Animator is not { } animator || !animator.HasParameter(animationName))
        {
            StopAnimation(animationName);
            return;
        }
        if (rebind == RebindType.always || (rebind == RebindType.once && _knownNames.Count == 0)) animator.Rebind();
        _knownNames.Add(animationName);
        IsRunning = animator.Enabled = true;
        animator.SetTrigger(animationName);
    }

    /// <summary>Ends an animation. If its name has no callback, all callbacks are called.</summary>
    public override void StopAnimation(string animationName)
    {
        IsRunning = false;
        if (!string.IsNullOrEmpty(animationName) && Answer(animationName)) return;
        // Before the callbacks, which may start the animation again.
        if (_knownNames.Contains(animationName)) Animator?.ResetTrigger(animationName);
        AnswerAll();
    }
}
