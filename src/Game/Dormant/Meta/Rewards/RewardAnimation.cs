using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Grants a product and freezes the counters while an animation delivers it. For rewards without a popup.</summary>
public class RewardAnimation(ProductModel? productModel, AbstractAsyncAction? animatableObject)
{
    public RewardAnimation(string productName, AbstractAsyncAction? animatableObject)
        : this(Products.Named(productName), animatableObject) { }

    public virtual IEnumerator Run()
    {
        var counters = Resolver.Find<IUIFreezeResourceController>();
        counters?.FreezeAll();
        try
        {
            Resolver.Need<ImmortalInAppProductController>().TryPurchaseProduct(productModel);
            if (Life.Alive(animatableObject)) yield return animatableObject.Do();
        }
        finally
        {
            counters?.UnfreezeAll();
        }
    }
}
