namespace Spindrift.Dormant;

/// <summary>Keeps another animator of the branch in a certain state while its own state plays.</summary>
public sealed class BranchAnimStateBehaviour : StateBehaviour
{
    public string branchObjectName = "", branchAnimName = "";

    /// <summary>Duration of the fade, as a multiple of the clip that the other animator is playing.</summary>
    public float durationTime;

    BranchAnimatorsContainer? _container;
    Animator? _other;

    public void Init(BranchAnimatorsContainer branchAnimators) => _container = branchAnimators;

    public void DeInit() => (_container, _other) = (null, null);

    public override void OnStateEnter(Animator animator, StateInfo info) => _other = _container.Live()?.GetAnimator(branchObjectName);

    public override void OnStateUpdate(Animator animator, StateInfo info)
    {
        if (animator.IsInTransition || !Life.Alive(_other) || (_other.Next ?? _other.Current)?.State.Name == branchAnimName) return;
        _other.CrossFade(branchAnimName, durationTime * (_other.Current?.State.Clip?.Seconds ?? 1));
    }

    public override void OnStateExit(Animator animator, StateInfo info) => _other = null;
}
