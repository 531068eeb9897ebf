namespace Spindrift.Dormant;

/// <summary>A container without a look of its own. It passes its state on to other containers.</summary>
public class CompositeObjectContainerViewUI : BaseObjectContainerViewUI
{
    public BaseObjectContainerViewUI?[] objects = [];

    public override void SetState(string? state, bool useDefaultBehaviour)
    {
        if (state == ActiveState || ViewOf(state) is not { } view) return;
        ActiveState = view.Name;          // set first, so that containers that refer back to this one cause no endless loop
        foreach (var follower in objects) follower.Live()?.SetState(state, useDefaultBehaviour);
    }
}
