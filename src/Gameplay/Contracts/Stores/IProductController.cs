using System.Collections;

namespace Spindrift.Gameplay;

public interface IProductController
{
    /// <summary>A routine that buys the product and calls back with the outcome. See <see cref="PurchasePlacements"/>.</summary>
    IEnumerator Buy(ProductData product, Action<BuyResult>? done, string? placement);
}
