/*
 * Runs lists of compensator commands at three moments of an animator state.
 * AnimatorTransformCompensator supplies itself through Init and is released by DeInit; without a
 * living compensator, DoSomething ignores the commands. The flag _isLeaving limits the commands
 * for the fade out to one run per entry.
 */
namespace Spindrift.Dormant;

public enum CompensatorActionEnumerator
{
    /// <summary>
    /// Has no case in DoSomething, so it leaves the compensator as it is.
    /// </summary>
    none,
    activateCompensation,
    rotare,
    disable,
    pause,
    resume,
    reset,
}

/// <summary>
/// The angle is read only for rotare.
/// </summary>
public sealed record CompensatorAction(CompensatorActionEnumerator action, float angle = 0);

/// <summary>Controls a compensator when its state is entered, when the fade out of it begins, and when it is left.</summary>
public sealed class AnimatorTransformCompensatorStateBehaviour : StateBehaviour
{
    public List<CompensatorAction> onEnterActions = [], onOutTransitionActions = [], onExitActions = [];

    AnimatorTransformCompensator? _compensator;
    bool _isLeaving;

    public void Init(AnimatorTransformCompensator compensator) => _compensator = compensator;

    public void DeInit() => _compensator = null;

    public override void OnStateEnter(Animator animator, StateInfo info)
    {
        _isLeaving = false;
        onEnterActions.ForEach(DoSomething);
    }

    public override void OnStateUpdate(Animator animator, StateInfo info)
    {
        // A next state other than this one means that the fade out has begun. During the fade in,
        // the next state is this one, so nothing runs yet.
        if (_isLeaving || animator.Next is not { } next || next.State == info.State) return;
        _isLeaving = true;
        onOutTransitionActions.ForEach(DoSomething);
    }

    /// <summary>
    /// Does not depend on _isLeaving, so these commands also run when no update saw a fade out.
    /// </summary>
    public override void OnStateExit(Animator animator, StateInfo info) => onExitActions.ForEach(DoSomething);

    public void DoSomething(CompensatorAction action)
    {
        if (!Life.Alive(_compensator)) return;
        switch (action.action)
        {
            case CompensatorActionEnumerator.activateCompensation: _compensator.ActivateCompensation(); break;
            case CompensatorActionEnumerator.rotare: _compensator.DoRotation(action.angle); break;
            case CompensatorActionEnumerator.disable: _compensator.DisableCompensator(); break;
            case CompensatorActionEnumerator.pause: _compensator.PauseCompensator(); break;
            case CompensatorActionEnumerator.resume: _compensator.ResumeCompensator(); break;
            case CompensatorActionEnumerator.reset: _compensator.ResetCompensationPositions(); break;
        }
    }
}
