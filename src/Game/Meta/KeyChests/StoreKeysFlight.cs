using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>Beside a product's controller: what was bought flies from here, once the player is back from the store's own window.</summary>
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
