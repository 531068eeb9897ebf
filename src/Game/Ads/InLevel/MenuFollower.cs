namespace Spindrift.Ads;

/// <summary>Hears of each change of the menus while it is on.</summary>
public abstract class MenuFollower : Component
{
    IGlobalStatesController? _states;

    protected static int Runs => Resolver.Find<IGlobalVariables>()?.GetCampaignRunsCount() ?? 0;

    protected abstract void OnMenuEvent(string name);

    protected override void Enable() =>
        (_states = Resolver.Find<IGlobalStatesController>())?.OnBehaviourMenuElementsCalledAction += OnMenuEvent;

    protected override void Disable() => _states?.OnBehaviourMenuElementsCalledAction -= OnMenuEvent;
}
