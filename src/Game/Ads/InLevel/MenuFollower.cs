namespace Spindrift.Ads;

/// <summary>Base of components that are told of each change of the menus while they are enabled.</summary>
public abstract class MenuFollower : Component
{
    IGlobalStatesController? _states;

    protected static int Runs => Resolver.Find<IGlobalVariables>()?.GetCampaignRunsCount() ?? 0;

    protected abstract void OnMenuEvent(string name);

    protected override void Enable() =>
        (_states = Resolver.Find<IGlobalStatesController>())?.OnBehaviourMenuElementsCalledAction += OnMenuEvent;

    protected override void Disable() => _states?.OnBehaviourMenuElementsCalledAction -= OnMenuEvent;
}
