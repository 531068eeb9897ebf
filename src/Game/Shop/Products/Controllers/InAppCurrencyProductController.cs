namespace Spindrift.Shop;

/// <summary>Buys for in-game currencies, or for nothing. The outcome is known before the call returns.</summary>
public sealed class InAppCurrencyProductController : BillingManagerProductController, IProviderOf<CanBuyStatus>
{
    CanBuyStatus? canBuy;

    public CanBuyStatus Get() => canBuy ??= new CanBuyStatus(this);

    public override void StoreEventArgs(GameEventsArgs eventArgs)
    {
        base.StoreEventArgs(eventArgs);
        eventArgs.SetGamePrice(Product);
    }

    protected override void PurchaseProduct() => Billing.PurchseItem(PriceTypes.InGame, Product, this);

    protected override void Destroyed()
    {
        base.Destroyed();
        canBuy?.Dispose();
    }
}
