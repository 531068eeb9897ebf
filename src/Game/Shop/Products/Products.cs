namespace Spindrift.Shop;

/// <summary>Finds products of the economy and reads what they give and cost.</summary>
public static class Products
{
    public static IEnumerable<ProductModel> All => Models?.All<ProductModel>() ?? [];

    internal static AbstractGEModelManager? Models => Resolver.Find<AbstractGEManager>()?.getModelManager();

    /// <summary>Finds a product by name. Null if there is none or the economy is not loaded yet.</summary>
    public static ProductModel? Named(string? name) => string.IsNullOrEmpty(name) ? null : Models?.Named<ProductModel>(name);

    /// <summary>The changes that the product makes now, or all possible ones while that is not decided yet.</summary>
    public static List<UDModification> Gives(this ProductModel product) =>
        product.ApplicableModificationsAvailable ? product.ApplicableModifications : product.modifications;

    /// <summary>The amounts that it gives, by resource code and in the product's order.</summary>
    public static Dictionary<string, int> Amounts(this ProductModel product) => Amounts(product.Gives());

    /// <summary>The amount of one resource that it gives, or 0.</summary>
    public static int AmountOf(this ProductModel product, string code) => product.Amounts().GetValueOrDefault(code);

    public static Dictionary<string, int> Amounts(IEnumerable<UDModification> changes)
    {
        var amounts = new Dictionary<string, int>();
        foreach (var change in changes)
        {
            if (change is not { model_name_id: { } code, field_delta: { } delta }) continue;
            amounts[code] = int.CreateSaturating(GEUDFieldNumeric.Sum(amounts.GetValueOrDefault(code), delta));
        }
        return amounts;
    }

    /// <summary>
    /// Returns a copy for one grant, without a price and with multiplied amounts. Values that are set rather than added stay the same.
    /// </summary>
    public static ProductModel Times(this ProductModel product, int scale) => new(product.Id, product.Name)
    {
        modifications = [.. product.modifications.Select(change => change.WithDelta(change.field_delta * scale))],
    };

    /// <summary>Returns a copy with the same price and other goods.</summary>
    public static ProductModel Giving(this ProductModel product, List<UDModification> goods) => new(product.Id, product.Name)
    {
        modifications = goods, inGameCurrencyModifications = product.inGameCurrencyModifications, Price = product.Price,
        RealPrice = product.RealPrice, title = product.title, description = product.description, image = product.image,
    };

    /// <summary>The first part of its price in in-game currencies, as a positive amount; null if it has none.</summary>
    public static (string Code, long Amount)? GamePrice(this ProductModel product) => product.inGameCurrencyModifications is [{ } first, ..]
        ? (first.model_name_id ?? "", Math.Abs(first.field_value ?? first.field_delta ?? 0))
        : null;

    /// <summary>Whether the product exists and its price is known. Only products of the store have to wait for it.</summary>
    public static bool HasPrice(this ProductModel? product) => product != null && Resolver.Find<BillingManager>() is { } billing
        && (!billing.ShouldHaveRealPrice(product.Name) || billing.PriceTextOf(product) != null);

    /// <summary>Whether the economy sets a price in money, whatever the store's lists say.</summary>
    public static bool IsPricedInMoney(this ProductModel product) => product.RealPrice || product.Price is { price.Length: > 0 };
}
