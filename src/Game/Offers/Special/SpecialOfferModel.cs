using Spindrift.Shop;

namespace Spindrift.Offers;

public enum OfferType
{
    ThreeProducts,
    OneProduct,
    OneShot,
}

/// <summary>How often the popup comes by itself.</summary>
public enum OfferPeriodicType
{
    Once,
    Day,
    GameStart,
}

/// <summary>What is sold, and the product whose price is shown as the full one; that may be empty.</summary>
public sealed record ProductPair(string Product, string FullPriceProduct);

/// <summary>One offer of the document "special_offers". A change of the document makes new ones, over the same stored state.</summary>
public sealed class SpecialOfferModel
{
    /// <summary>Also the beginning of the keys under which its state is stored.</summary>
    public required string name;

    public string popupName = "";

    /// <summary>Keys of texts.</summary>
    public string title = "", description = "";

    /// <summary>For an offer without products of its own.</summary>
    public Segment[] segments = [];

    /// <summary>In local time.</summary>
    public DateTime startDateTime, endDateTime;

    /// <summary>Of one showing, and of the pause after it. Without a pause it is shown once.</summary>
    public int durationSeconds, cooldown;

    /// <summary>The lowest and the highest level of a player who gets it; 0 for no highest.</summary>
    public int requiredLevel, untilLevel;

    public OfferType type;
    public OfferPeriodicType offerPeriodicType;

    /// <summary>The lobby shows it without knowing its name.</summary>
    public bool generic;

    public bool onlyForNotPurchaser;

    /// <summary>While it <see cref="IsActive"/> there are no chains, and no other greedy offers.</summary>
    public bool greedyOffer;

    /// <summary>Objects of resources and amounts. If there are any, each of its products gives these instead of its own.</summary>
    public JSONArray modifications = [];

    /// <summary>In percent, for labels only.</summary>
    public int discount;

    /// <summary>For the feature that owns the offer.</summary>
    public GameParametersCollection customSettings = GameParametersCollection.empty;

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<ProductPair> productNames { get; internal set; } = [];

    /// <summary>Its countdowns run from the first use on.</summary>
    public SpecialOfferUserData userData => field ??= new(this);

    /// <summary>A showing of it is running.</summary>
    public bool IsActive { get; set; }

    public int Discount => discount;

    /// <summary>In this launch; only of an offer that comes once a launch.</summary>
    public bool IsPopupOpened { get; private set; }

    public bool AreAllPricesLoaded => AllProducts.All(static pair => IsPriced(pair.Product) && IsPriced(pair.FullPriceProduct));

    /// <summary>What a bonus pack gives on top; empty for other offers.</summary>
    internal string BonusProductName => customSettings.GetString("bonusProduct", "");

    IEnumerable<ProductPair> AllProducts => productNames.Concat(segments.SelectMany(static segment => segment.productNames));

    public static int RoundFive(float value) => ProductRow.RoundFive(value);

    public void SetStartedOffer() => IsPopupOpened |= offerPeriodicType == OfferPeriodicType.GameStart;

    public void SetProductNames(IReadOnlyList<ProductPair> pairs) => userData.ProductsName = productNames = pairs;

    /// <summary>A reward that cannot be read is logged and left out.</summary>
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

    /// <summary>A product as this offer sells it: a copy, if it has rewards of its own. Null, and logged, when there is none.</summary>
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
