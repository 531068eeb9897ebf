namespace Spindrift.Dormant;

/// <summary>Shows nothing itself: other containers follow its state.</summary>
public class CompositeObjectContainerViewUI : BaseObjectContainerViewUI
{
    public BaseObjectContainerViewUI?[] objects = [];

    public override void SetState(string? state, bool useDefaultBehaviour)
    {
        if (state == ActiveState || ViewOf(state) is not { } view) return;
        ActiveState = view.Name;          // first, so that one which leads back here ends the round
        foreach (var follower in objects) follower.Live()?.SetState(state, useDefaultBehaviour);
    }
}
