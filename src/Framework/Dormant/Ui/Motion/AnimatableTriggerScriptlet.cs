namespace Spindrift.Dormant;

/// <summary>Each name is a trigger of the animator on its object; an <see cref="AnimatableStopOnExitStateBehaviour"/> ends it.</summary>
public sealed class AnimatableTriggerScriptlet : CallingBackAnimatable
{
    public enum RebindType
    {
        never = 0,
        once = 1,
        always = 2,
    }

    /// <summary>Before which starts the animator is put back to rest.</summary>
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

    /// <summary>Where nobody waits for that very name, all who wait are answered.</summary>
    public override void StopAnimation(string animationName)
    {
        IsRunning = false;
        if (!string.IsNullOrEmpty(animationName) && Answer(animationName)) return;
        // First, so that a callback can start it again.
        if (_knownNames.Contains(animationName)) Animator?.ResetTrigger(animationName);
        AnswerAll();
    }
}
