/*
 * Holds the active flag of one look and plays the change between active and inactive. SetActive
 * sets the flag first and then waits for a coroutine that subclasses may override; by default both
 * directions pass this view to the given behaviour. Subclasses supply the preview and the setter
 * for visibility.
 */
namespace Spindrift.Dormant;

/// <summary>Base of the looks that a container can show.</summary>
public abstract class AbstractObjectContainerStateView : Component
{
    INameProvider? _name;

    public event Action? IsActiveChangedEvent;

    public string Name => (_name ??= BaseObjectContainerViewUI.NameOf(Object)).Name;

    public bool IsActive
    {
        get;
        set
        {
            // Told at each assignment, even of an equal value; SetActive filters those out
            // beforehand.
            field = value;
            Events.Tell(IsActiveChangedEvent);
        }
    }

    public abstract PathAndBundleNamePair? Preview { get; }

    /// <summary>Sets the look's visibility, from 0 to 1.</summary>
    public abstract Action<float> StateVisibilitySetter { get; }

    public virtual bool Customizable => true;

    public IEnumerator SetActive(bool active, ObjectContainerSetStateBehaviour? behaviour)
    {
        if (IsActive == active) yield break;
        IsActive = active;
        yield return active ? SetActiveState(behaviour) : SetInactiveState(behaviour);
    }

    protected virtual void OnAwake() { }

    protected virtual IEnumerator SetInactiveState(ObjectContainerSetStateBehaviour? behaviour) => Playing(behaviour);

    protected virtual IEnumerator SetActiveState(ObjectContainerSetStateBehaviour? behaviour) => Playing(behaviour);

    protected override void Wake() => OnAwake();

    IEnumerator Playing(ObjectContainerSetStateBehaviour? behaviour)
    {
        // Without a living behaviour the change completes with no animation.
        if (Life.Alive(behaviour)) yield return behaviour.SetState(this);
    }
}
