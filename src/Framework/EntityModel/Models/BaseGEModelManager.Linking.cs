/*
 * Turns the ids and names in the models into object references, in one pass under the lock:
 * prices, granted modifications, in-game prices, then bonus resources. Targets are looked up on
 * the shelves, so these must be filled first. A record whose targets are found also has any
 * pending deletion under its id cancelled.
 */
namespace Spindrift.Framework;

/// <summary>Resolves ids and names to references. A record that refers to a missing model is removed.</summary>
public partial class BaseGEModelManager
{
    Dictionary<string, string[]> _bonusResourceNames = [];

    public override void SetResourceNamesToBonusResourceNames(Dictionary<string, string[]> map) => _bonusResourceNames = map;

    public override void LinkModels()
    {
        using var held = _lock.EnterScope();
        LinkPrices();
        Link<ProductModificationLinkModel>(static (product, granted) => product.modifications = granted);
        Link<ProductInGameCurrencyLinkModel>(static (product, price) => product.inGameCurrencyModifications = price);
        foreach (var resource in All<ResourceModel>())
            resource.SetBonusResourcesModels([.. _bonusResourceNames.GetValueOrDefault(resource.Name, []).Select(Named<ResourceModel>)]);
    }

    void LinkPrices()
    {
        // Removing a price swaps in a new list, so this loop goes on over the old one. If two
        // prices name the same product, the later one becomes its Price.
        foreach (var price in All<ProductPriceModel>())
        {
            if (getModelById(typeof(ProductModel), price.product_id) is not ProductModel product)
            {
                MarkModelForRemoving(price);
                continue;
            }
            (product.Price, price.product) = (price, product);
            RestoreRemovedModel(price);
        }
    }

    /// <summary>Links modifications to products. Each product gets a complete new list, since the old one may be in use.</summary>
    void Link<TLink>(Action<ProductModel, List<UDModification>> give) where TLink : ProductLinkModel
    {
        var lists = new Dictionary<GEModel, List<UDModification>>(ReferenceEqualityComparer.Instance);
        foreach (var link in All<TLink>())
        {
            if (getModelById(typeof(ProductModel), link.Product) is not { } product
                || getModelById(typeof(UDModification), link.Modification) is not UDModification modification)
            {
                MarkModelForRemoving(link);
                continue;
            }
            lists.TryAdd(product, []);
            lists[product].Add(modification);
            RestoreRemovedModel(link);
        }
        // A product without links gets an empty list, which also clears what an earlier pass gave
        // it.
        foreach (var product in All<ProductModel>()) give(product, lists.GetValueOrDefault(product) ?? []);
    }
}
