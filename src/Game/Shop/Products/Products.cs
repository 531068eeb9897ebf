namespace Spindrift.Shop;

/// <summary>The products of the economy, and what they give and cost.</summary>
public static class Products
{
    public static IEnumerable<ProductModel> All => Models?.All<ProductModel>() ?? [];

    internal static AbstractGEModelManager? Models => Resolver.Find<AbstractGEManager>()?.getModelManager();

    /// <summary>Null when there is none, also before the economy is read.</summary>
    public static ProductModel? Named(string? name) => string.IsNullOrEmpty(name) ? null : Models?.Named<ProductModel>(name);

    /// <summary>What it would change now, or all that it may change while it cannot tell yet.</summary>
    public static List<UDModification> Gives(this ProductModel product) =>
        product.ApplicableModificationsAvailable ? product.ApplicableModifications : product.modifications;

    /// <summary>What it gives, by the code of the resource and in the product's order.</summary>
    public static Dictionary<string, int> Amounts(this ProductModel product) => Amounts(product.Gives());

    /// <summary>0 for what it does not give.</summary>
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

    /// <summary>A copy for one grant, without a price, that adds so many times as much. What it sets stays as it is.</summary>
    public static ProductModel Times(this ProductModel product, int scale) => new(product.Id, product.Name)
    {
        modifications = [.. product.modifications.Select(change => change.WithDelta(change.field_delta * scale))],
    };

    /// <summary>A copy that costs the same and gives something else.</summary>
    public static ProductModel Giving(this ProductModel product, List<UDModification> goods) => new(product.Id, product.Name)
    {
        modifications = goods, inGameCurrencyModifications = product.inGameCurrencyModifications, Price = product.Price,
        RealPrice = product.RealPrice, title = product.title, description = product.description, image = product.image,
    };

    /// <summary>The first entry of its price in the game's currencies, above 0; null when it has none.</summary>
    public static (string Code, long Amount)? GamePrice(this ProductModel product) => product.inGameCurrencyModifications is [{ } first, ..]
        ? (first.model_name_id ?? "", Math.Abs(first.field_value ?? first.field_delta ?? 0))
        : null;

    /// <summary>It exists, and the store has told its price or does not sell it.</summary>
    public static bool HasPrice(this ProductModel? product) => product != null && Resolver.Find<BillingManager>() is { } billing
        && (!billing.ShouldHaveRealPrice(product.Name) || billing.PriceTextOf(product) != null);

    /// <summary>The economy asks money for it, whatever the store's lists say.</summary>
    public static bool IsPricedInMoney(this ProductModel product) => product.RealPrice || product.Price is { price.Length: > 0 };
}
