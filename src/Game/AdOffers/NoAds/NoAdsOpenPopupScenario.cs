namespace Spindrift.AdOffers;

/// <summary>The step of the lobby's queue that offers the removal of ads, once a launch. It ends when the popup has closed.</summary>
public sealed class NoAdsOpenPopupScenario(NoAdsDataManager dataManager) : AbstractScenarioItem, IInjectableOf<IHoldProvider>
{
    IHoldProvider? _holdProvider;

    public override bool IsRemovable => true;

    public void Inject(IHoldProvider holdProvider) => _holdProvider = holdProvider;

    public override bool IsPopupScenario => true;

    public override bool CheckCondition() => _holdProvider is not { IsBusy: true }
        && (Resolver.Find<NoAdsOpenPopupAfterInsterstitial>() is { IsDue: true } || dataManager.CanShowPopup);

    public override void Execute()
    {
        if (dataManager.IsBought) FinishExecute();
        else Resolver.Need<IPopupManager>().OpenPopup(
            dataManager.PopupName, _ => dataManager.IncreaseSessionsCount(), _ => FinishExecute());
    }
}
