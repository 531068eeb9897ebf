namespace Spindrift.Dormant;

/// <summary>Hides the old look, then shows the new one. This continues while its object is inactive.</summary>
public class ObjectContainerViewUI : BaseObjectContainerViewUI
{
    public ObjectContainerSetStateBehaviour? defaultStateBehaviour, setStateBehaviour;

    AbstractObjectContainerStateView? _shown;
    Routine? _switching;

    /// <summary>Changes the state. An empty name selects the default state; an unknown one is ignored.</summary>
    public override void SetState(string? state, bool useDefaultBehaviour)
    {
        if (state == ActiveState) return;
        if (string.IsNullOrEmpty(state)) SetDefaultState();
        else if (ViewOf(state) is { } view)
        {
            _switching?.Stop();
            _switching = CoroutineRunner.Instance?.Run(Switching(view, useDefaultBehaviour ? defaultStateBehaviour : setStateBehaviour));
        }
    }

    IEnumerator Switching(AbstractObjectContainerStateView view, ObjectContainerSetStateBehaviour? behaviour)
    {
        var previous = _shown;
        (_shown, ActiveState) = (view, view.Name);
        if (Life.Alive(previous)) yield return previous.SetActive(false, behaviour);
        if (Life.Alive(view)) yield return view.SetActive(true, behaviour);
    }
}
