/*
 * Keeps the products sold for money, and their ids in the store, in step with the game parameters.
 * The loader reads them when it is constructed and again whenever the parameters change, and adds
 * the names from an IBillingProductsAdder if there is one. AddBillingProvider hands its own
 * collections to a provider, which keeps the references, so later changes reach the provider
 * without another call.
 */
namespace Spindrift.Shop;

/// <summary>Adds products that are sold for money to those listed in the parameters.</summary>
public interface IBillingProductsAdder
{
    IEnumerable<string> GetAddiitionalConsumableProducts();

    IEnumerable<string> GetAddiitionalNonConsumableProducts();
}

/// <summary>Reads which products are sold for money, and their ids in the store. All providers share these lists.</summary>
public sealed class BillingProviderParametersLoader
{
    public const string PRODUCTS_KEY = "billing_products", NON_CONSUMABLE_PRODUCTS_KEY = "billing_non_consumable_products",
        OVERRIDES_KEY = "billing_overrides", GP_OVERRIDE_SUFFIX = "_gp";

    readonly GameParameters gameParameters = Resolver.Need<GameParameters>();
    readonly Dictionary<string, string> overrides = [];
    /// <summary>
    /// Refilled in place and not replaced, because the providers hold these same objects.
    /// </summary>
    readonly HashSet<string> products = [], nonConsumableProducts = [];

    public BillingProviderParametersLoader()
    {
        UpdateParameters();
        gameParameters.OnChanged += UpdateParameters;
    }

    public void AddBillingProvider(BaseBillingProvider provider)
    {
        provider.UpdateAllowedProducts(products, nonConsumableProducts);
        provider.UpdateProductOverrides(overrides);
    }

    public void UpdateParameters() => Read(gameParameters.Data);

    internal void Read(GameParametersCollection settings)
    {
        UpdateAllowedProducts(settings);
        UpdateOverrides(settings);
    }

    /// <summary>
    /// The key with the suffix wins as a whole. If both billing_products and billing_products_gp
    /// exist, only the second is read and the two are not merged.
    /// </summary>
    static string KeyIn(GameParametersCollection settings, string key) =>
        settings.HasKey(key + GP_OVERRIDE_SUFFIX) ? key + GP_OVERRIDE_SUFFIX : key;

    static void ExtractProductList(HashSet<string> target, GameParametersCollection settings, string key)
    {
        // Cleared before the value is checked, so a missing or malformed list leaves the target
        // empty rather than outdated.
        target.Clear();
        if (settings.ToJson(KeyIn(settings, key)) is not JSONArray list) return;
        for (var i = 0; i < list.Count; i++)
            if (list[i]?.Value is { Length: > 0 } name and not "null") target.Add(name);
    }

    void UpdateAllowedProducts(GameParametersCollection settings)
    {
        ExtractProductList(products, settings, PRODUCTS_KEY);
        ExtractProductList(nonConsumableProducts, settings, NON_CONSUMABLE_PRODUCTS_KEY);
        if (Resolver.Find<IBillingProductsAdder>() is { } adder)
        {
            products.UnionWith(adder.GetAddiitionalConsumableProducts());
            nonConsumableProducts.UnionWith(adder.GetAddiitionalNonConsumableProducts());
        }
        // Makes the two lists disjoint. It walks one set and removes from the other, so the
        // enumeration stays valid.
        foreach (var name in nonConsumableProducts)
        {
            if (!products.Remove(name)) continue;
            Log.Error($"Product {name} specified as both consumable and non-consumable. Choose one. Will consider non-consumable for now");
        }
    }

    /// <summary>Updates the store's ids. Unlike the lists, they are kept when their block is missing.</summary>
    void UpdateOverrides(GameParametersCollection settings)
    {
        var key = KeyIn(settings, OVERRIDES_KEY);
        if (!settings.HasKey(key)) return;
        overrides.Clear();
        // A product without a usable id keeps its own name as the id.
        foreach (var name in settings[key].GetKeys()) overrides[name] = settings[key].GetString(name, name);
    }
}
