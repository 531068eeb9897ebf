/*
 * Writes a random entry of randomIntValues to an integer parameter of the animator when a state or
 * a sub-state machine is entered, as the flags select. Both kinds of entry go through TryApply,
 * which either calls Apply at once or lets Schedule run it after a delay. They share the last
 * picked index and the single pending call.
 */
namespace Spindrift.Dormant;

/// <summary>Sets an animator parameter to a random one of several values, never the same twice in a row.</summary>
public sealed class RandomStateBehaviour : StateBehaviour
{
    public string randomIntParameterName = "";
    public bool applyOnStateEnter, applyOnStateMachineEnter;
    public bool resetToDefaultOnStateEnter, resetToDefaultOnStateMachineEnter, resetToDefaultOnStateExit, resetToDefaultOnStateMachineExit;
    public int defaultValue;

    /// <summary>The possible values, at least two.</summary>
    public int[] randomIntValues = [];

    /// <summary>Range of the delay in seconds. There is no delay unless the smaller value is above 0.</summary>
    public float minDelay, maxDelay;

    int? _lastIndex;
    Tween? _delayedCall;
    AnimationState? _enteredState;
    SubMachine? _enteredMachine;

    public override void OnStateEnter(Animator animator, StateInfo info)
    {
        // The reset comes first so that an immediate pick overwrites it; with a delay, the default
        // value stands until the delay has passed.
        if (resetToDefaultOnStateEnter) Reset(animator);
        if (!applyOnStateEnter) return;
        _enteredState = info.State;
        TryApply(animator);
    }

    public override void OnStateMachineEnter(Animator animator, SubMachine machine)
    {
        if (resetToDefaultOnStateMachineEnter) Reset(animator);
        if (!applyOnStateMachineEnter) return;
        _enteredMachine = machine;
        TryApply(animator);
    }

    public override void OnStateExit(Animator animator, StateInfo info)
    {
        if (resetToDefaultOnStateExit) Reset(animator);
        if (info.State != _enteredState) _delayedCall?.Cancel();
    }

    public override void OnStateMachineExit(Animator animator, SubMachine machine)
    {
        if (resetToDefaultOnStateMachineExit) Reset(animator);
        if (machine != _enteredMachine) _delayedCall?.Cancel();
    }

    void Reset(Animator animator) => animator.SetInteger(randomIntParameterName, defaultValue);

    void TryApply(Animator animator)
    {
        if (minDelay > 0) Schedule(animator);
        else Apply(animator);
    }

    void Schedule(Animator animator)
    {
        // Dropping the pending call first leaves at most one waiting.
        _delayedCall?.Cancel();
        _delayedCall = animator.Object.Later(float.Lerp(minDelay, maxDelay, IdleDice.Share()), () => Apply(animator));
    }

    void Apply(Animator animator)
    {
        var count = randomIntValues.Length;
        // The first pick can be any index. Later ones go 1 to count - 1 places past the last and
        // wrap around: with 3 values and last index 2, the sum is 3 or 4, which gives index 0 or 1
        // but not 2.
        _lastIndex = _lastIndex is { } last ? (last + 1 + IdleDice.Below(count - 1)) % count : IdleDice.Below(count);
        animator.SetInteger(randomIntParameterName, randomIntValues[_lastIndex.Value]);
    }
}
