/*
 * Freezes the codes that a product lists when its purchase begins, and starts one flight for each
 * change that was really given when it completes. Each landing releases its own code, and the last
 * one releases the rest. A failed or cancelled purchase releases them at once.
 */
namespace Spindrift.Shop;

/// <summary>Freezes the counters during a purchase, then lets each item that it gave fly to its own.</summary>
public sealed class ToDestinationTweenProductControllerComponent : ProductControllerComponent
{
    public string flyingPresetName = FlightPresets.Default;

    readonly HashSet<string> frozenResources = [];
    int _flights;

    public bool isRunning => _flights > 0;

    static IUIFreezeResourceController? Freezer => Resolver.Find<IUIFreezeResourceController>();

    protected override void PurchasingBegan(BaseProductController sender)
    {
        frozenResources.UnionWith(CodesOf(sender.Product?.Gives()));
        Freezer?.Freeze(frozenResources);
    }

    protected override void PurchasingCompleted(BaseProductController sender)
    {
        foreach (var code in CodesOf(sender.LastAppliedModifications))
        {
            var flight = ToDestinationTweenProvider.GetTween(code, flyingPresetName).SetStartPosition(Object.WorldPosition);
            CoroutineRunner.ImmortalInstance?.Run(Fly(code, flight));
        }
        // If nothing was given, no landing will release the codes.
        if (!isRunning) Unfreeze();
    }

    protected override void PurchasingFailed(BaseProductController sender) => Unfreeze();

    protected override void PurchasingCanceled(BaseProductController sender) => Unfreeze();

    protected override void Destroyed()
    {
        base.Destroyed();
        // The flights run on another object's runner and outlive this component, so the last
        // landing cleans up.
        if (!isRunning) Unfreeze();
    }

    static IEnumerable<string> CodesOf(List<UDModification>? changes) =>
        changes?.Select(static change => change.model_name_id).OfType<string>() ?? [];

    IEnumerator Fly(string code, ToDestinationTween flight)
    {
        _flights++;
        yield return flight.Run(unscaled: true, skipSetActive: false);
        _flights--;
        // When two flights carry the same code, only the first landing finds it in the set and
        // releases it.
        if (frozenResources.Remove(code)) Freezer?.Unfreeze(code);
        if (!isRunning) Unfreeze();
    }

    void Unfreeze()
    {
        if (frozenResources.Count > 0) Freezer?.Unfreeze(frozenResources);
        frozenResources.Clear();
    }
}
