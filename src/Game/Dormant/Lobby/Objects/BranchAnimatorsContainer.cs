namespace Spindrift.Dormant;

public sealed record BranchAnimator(string nameObject, Animator animatorObject);

/// <summary>
/// Holds the animators below it by the names of their objects, so that one can control another. The first one with a name is kept.
/// </summary>
public sealed class BranchAnimatorsContainer : Component
{
    readonly List<BranchAnimator> _animators = [];

    /// <summary>Lets the states of an animator control the others.</summary>
    public void Init(Animator? animator)
    {
        foreach (var behaviour in animator?.GetBehaviours<BranchAnimStateBehaviour>() ?? []) behaviour.Init(this);
    }

    public void DeInit(Animator? animator)
    {
        foreach (var behaviour in animator?.GetBehaviours<BranchAnimStateBehaviour>() ?? []) behaviour.DeInit();
    }

    public void RegisterBrunchAnimator(string name, Animator animator)
    {
        if (Named(name) is null) _animators.Add(new BranchAnimator(name, animator));
        else DebugConsole.Log("Animator already exists: " + name);
    }

    /// <summary>Does nothing, since a state may still refer to an animator that is disabled.</summary>
    public void UnregisterBrunchAnimator(string name, Animator? animator) { }

    public Animator GetAnimator(string name) => Named(name) ?? throw new KeyNotFoundException("No this object in list:: " + name);

    public void ClearBrunchAnimator() => _animators.Clear();

    Animator? Named(string name) => _animators.Find(known => known.nameObject == name)?.animatorObject;
}

/// <summary>Registers its object's animator in the nearest container above.</summary>
public sealed class BranchAnimatorRegistrator : Component
{
    BranchAnimatorsContainer? _container;
    Animator? _animator;
    string _name = "";

    protected override void Wake() =>
        (_container, _animator, _name) = (Object.GetAbove<BranchAnimatorsContainer>(), Object.Get<Animator>(), Object.Name);

    protected override void Enable()
    {
        if (_animator != null) _container?.RegisterBrunchAnimator(_name, _animator);
    }

    protected override void Disable() => _container?.UnregisterBrunchAnimator(_name, _animator);
}
