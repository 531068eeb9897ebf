namespace Spindrift.Shop;

/// <summary>A single payment. Its events pass the product, the price and the payment itself.</summary>
public interface IPurchase<T>
{
    event Action<IPurchasableProduct?, T?, IPurchase<T>>? PurchaseComplete, PurchaseFailed;

    void DoPurchase();
}

/// <summary>Takes a product's price from the player's resources, in full or not at all.</summary>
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
        ProductGrant.Check(_productModel!.Gives());         // before taking the price, makes sure that the goods can be given
        player.applayUDModifications(price, sync: false);
        return true;
    }
}
