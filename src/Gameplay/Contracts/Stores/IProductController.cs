using System.Collections;

namespace Spindrift.Gameplay;

public interface IProductController
{
    /// <summary>Returns a routine that buys the product and calls back with the result. See <see cref="PurchasePlacements"/>.</summary>
    IEnumerator Buy(ProductData product, Action<BuyResult>? done, string? placement);
}
