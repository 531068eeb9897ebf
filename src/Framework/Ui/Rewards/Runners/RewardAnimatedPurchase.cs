namespace Spindrift.Framework;

/// <summary>Lets other features sell or grant products of the shop. The price is paid in game currency.</summary>
public interface IInAppProductController
{
    void TryPurchaseProduct(ProductModel product);
}
