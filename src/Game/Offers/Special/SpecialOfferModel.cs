using Spindrift.Shop;

namespace Spindrift.Offers;

public enum OfferType
{
    ThreeProducts,
    OneProduct,
    OneShot,
}

/// <summary>How often an offer's popup opens by itself.</summary>
public enum OfferPeriodicType
{
    Once,
    Day,
    GameStart,
}

/// <summary>A product for sale, and the one whose price is shown as the full price, which may be empty.</summary>
public sealed record ProductPair(string Product, string FullPriceProduct);

/// <summary>
/// An offer of the document "special_offers". When the document changes, new instances continue with the same stored state.
/// </summary>
public sealed class SpecialOfferModel
{
    /// <summary>Name of the offer, which also begins the keys of its stored state.</summary>
    public required string name;

    public string popupName = "";

    /// <summary>Keys of the texts.</summary>
    public string title = "", description = "";

    /// <summary>Products by purchase history, for an offer without fixed products.</summary>
    public Segment[] segments = [];

    /// <summary>Start and end in local time.</summary>
    public DateTime startDateTime, endDateTime;

    /// <summary>Seconds that a showing lasts, and seconds of pause before the next one. Without a pause there is only one.</summary>
    public int durationSeconds, cooldown;

    /// <summary>Lowest and highest level of players who get the offer; 0 for no highest level.</summary>
    public int requiredLevel, untilLevel;

    public OfferType type;
    public OfferPeriodicType offerPeriodicType;

    /// <summary>Whether the lobby shows it by itself, without code that asks for its name.</summary>
    public bool generic;

    public bool onlyForNotPurchaser;

    /// <summary>Whether it suspends the chains of offers and other greedy offers while it <see cref="IsActive"/>.</summary>
    public bool greedyOffer;

    /// <summary>JSON objects of resources and amounts. If there are any, every product gives these instead of its own goods.</summary>
    public JSONArray modifications = [];

    /// <summary>Discount in percent, for labels only.</summary>
    public int discount;

    /// <summary>Additional settings for the feature that owns the offer.</summary>
    public GameParametersCollection customSettings = GameParametersCollection.empty;

    /// <summary>The products in the order in which they are shown.</summary>
    public IReadOnlyList<ProductPair> productNames { get; internal set; } = [];

    /// <summary>The player's state of this offer. Its countdowns start when it is first read.</summary>
    public SpecialOfferUserData userData => field ??= new(this);

    /// <summary>Whether a showing is in progress.</summary>
    public bool IsActive { get; set; }

    public int Discount => discount;

    /// <summary>Whether the popup was opened in this launch. Set only for offers that open once a launch.</summary>
    public bool IsPopupOpened { get; private set; }

    public bool AreAllPricesLoaded => AllProducts.All(static pair => IsPriced(pair.Product) && IsPriced(pair.FullPriceProduct));

    /// <summary>The additional product of a bonus pack; empty for other offers.</summary>
    internal string BonusProductName => customSettings.GetString("bonusProduct", "");

    IEnumerable<ProductPair> AllProducts => productNames.Concat(segments.SelectMany(static segment => segment.productNames));

    public static int RoundFive(float value) => ProductRow.RoundFive(value);

    public void SetStartedOffer() => IsPopupOpened |= offerPeriodicType == OfferPeriodicType.GameStart;

    public void SetProductNames(IReadOnlyList<ProductPair> pairs) => userData.ProductsName = productNames = pairs;

    /// <summary>The goods in <see cref="modifications"/>. Unreadable ones are logged and left out.</summary>
    public List<UDModification> GetModifications()
    {
        List<UDModification> goods = [];
        foreach (var rewards in modifications.Childs.OfType<JSONClass>())
        {
            foreach (var (resource, amount) in rewards)
            {
                var loss = $"Special offer {name} cannot give {resource}";
                goods.AddRange(SimpleModificationsStringParser.TryParse($"{resource}={amount.Value}", loss) ?? []);
            }
        }
        return goods;
    }

    /// <summary>
    /// The product with the goods that this offer gives: a copy, if the offer has its own. Null, with an error logged, if it does not
    /// exist.
    /// </summary>
    public ProductModel? Sold(string productName)
    {
        if (Products.Named(productName) is { } product) return GetModifications() is { Count: > 0 } goods ? product.Giving(goods) : product;
        Log.Error("Failed to get product " + productName);
        return null;
    }

    public JSONClass ToJSON()
    {
        var products = new JSONArray();
        foreach (var (product, full) in productNames) products.Add(new JSONClass { ["product"] = product, ["fullPriceProduct"] = full });
        return new()
        {
            ["name"] = name, ["popupName"] = popupName, ["productNames"] = products, ["modifications"] = modifications,
            ["startDateTime"] = TimeUtils.DateTimeToMySQLString(startDateTime),
            ["endDateTime"] = TimeUtils.DateTimeToMySQLString(endDateTime),
            ["durationSeconds"] = $"{durationSeconds}", ["requiredLevel"] = $"{requiredLevel}", ["untilLevel"] = $"{untilLevel}",
            ["type"] = $"{type}", ["generic"] = $"{generic}", ["title"] = title, ["description"] = description,
            ["periodic"] = $"{offerPeriodicType}",
        };
    }

    static bool IsPriced(string productName)
    {
        if (!Resolver.Need<BillingManager>().ShouldHaveRealPrice(productName) || Products.Named(productName).HasPrice()) return true;
        DebugConsole.Log("Not loaded for product " + productName);
        return false;
    }
}
