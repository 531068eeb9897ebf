/*
 * Resolves the names stored in offers to model references. Base linking runs first, then each
 * offer's links and sold products, all under the lock; the unlock sits in finally, so an exception
 * while linking does not leave the models locked.
 */
namespace Spindrift.Framework;

/// <summary>Also links offers, to each other and to the products they sell.</summary>
public sealed class SimpleGEModelManager(Type[] startGEModelTypes, bool isBuildModelsMap, AbstractModelProvider geModelProvider)
    : BaseGEModelManager(startGEModelTypes, isBuildModelsMap, geModelProvider)
{
    public override void LinkModels()
    {
        LockModels();
        try
        {
            base.LinkModels();
            foreach (var offer in All<OfferModel>()) Link(offer);
        }
        finally
        {
            UnlockModels();
        }
    }

    void Link(OfferModel offer)
    {
        // A link holding the PREV_OFFER_OF_THIS marker is skipped, and its nextOfferModel stays as
        // it was.
        foreach (var link in offer.links)
            if (link.nextOfferName != OfferLinkModel.PREV_OFFER_OF_THIS) link.nextOfferModel = Named<OfferModel>(link.nextOfferName);
        foreach (var sold in offer.offerProducts.SelectMany(choice => choice.products))
        {
            sold.productModel = Named<ProductModel>(sold.productName);
            sold.fullPriceProductModel = Named<ProductModel>(sold.fullPriceProductName);
        }
    }
}
