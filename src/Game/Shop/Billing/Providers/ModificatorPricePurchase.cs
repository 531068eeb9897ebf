namespace Spindrift.Shop;

/// <summary>One payment. Its events tell the product, the price and the payment itself.</summary>
public interface IPurchase<T>
{
    event Action<IPurchasableProduct?, T?, IPurchase<T>>? PurchaseComplete, PurchaseFailed;

    void DoPurchase();
}

/// <summary>Takes a product's price from the player's resources, all of it or nothing.</summary>
public sealed class ModificatorPricePurchase(IPurchasableProduct product) : IPurchase<List<UDModification>>
{
    readonly ProductModel? _productModel = product as ProductModel;

    public event Action<IPurchasableProduct?, List<UDModification>?, IPurchase<List<UDModification>>>? PurchaseComplete, PurchaseFailed;

    public void DoPurchase()
    {
        if (_productModel is null) DebugConsole.Log("_productModel == null", LogLevel.Warning);
        var price = _productModel?.inGameCurrencyModifications;
        (price != null && TryTake(price) ? PurchaseComplete : PurchaseFailed)?.Invoke(_productModel, price, this);
    }

    bool TryTake(List<UDModification> price)
    {
        var player = Resolver.Need<AbstractGEManager>().getUserDataManager();
        if (!player.checkUDModificationsApplaying(price)) return false;
        ProductGrant.Check(_productModel!.Gives());         // nobody pays for what cannot be given
        player.applayUDModifications(price, sync: false);
        return true;
    }
}
