using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>Lets bought goods fly from a product to their counters, once the player is back from the purchase dialog.</summary>
public sealed class StoreKeysFlight : Component
{
    BaseProductController? _controller;

    protected override void Wake() => _controller = Object.Get<BaseProductController>();

    protected override void Enable() => _controller?.PurchasingCompleted += Completed;

    protected override void Disable() => _controller?.PurchasingCompleted -= Completed;

    void Completed(BaseProductController controller) => Run(Fly([.. controller.LastAppliedModifications ?? []]));

    IEnumerator Fly(UDModification[] goods)
    {
        while (!Game.HasFocus) yield return null;
        Goods.Fly(Object, goods);
    }
}
