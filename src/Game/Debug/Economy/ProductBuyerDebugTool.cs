/*
 * The dropdown holds only product names. Buy looks the chosen name up among the models again and
 * hands the model found to the purchase controller.
 */
using Spindrift.Shop;

namespace Spindrift.DebugTools;

/// <summary>Buys any product for its price in in-game currency, with the usual checks.</summary>
public sealed class ProductBuyerDebugTool : BaseDebugComponent
{
    public readonly Dropdown productsDropdown = new();

    /// <summary>
    /// Resolved at each use and not kept in a field.
    /// </summary>
    static AbstractGEModelManager Models => Resolver.Need<AbstractGEManager>().getModelManager();

    public void Buy()
    {
        // A caption that matches no product buys nothing.
        if (Models.Named<ProductModel>(productsDropdown.Caption) is { } product)
            Resolver.Need<ImmortalInAppProductController>().TryPurchaseProduct(product);
    }

    protected override SceneObject[] Layout() => [productsDropdown.Build(), Does("Buy", Buy)];

    protected override void Init() => productsDropdown.Options = [.. Models.All<ProductModel>().Select(static product => product.Name)];
}
