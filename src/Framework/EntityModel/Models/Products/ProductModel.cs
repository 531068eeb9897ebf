/*
 * Pairs a product's descriptive and price fields with a behaviour that holds its modifications and
 * decides which apply now. The constructor ties the two together, and the modification properties
 * only forward to the behaviour, so the product keeps no such list itself. Price objects are built
 * anew on each request, and the requested type chooses between the store's form and the in-game
 * one.
 */
namespace Spindrift.Framework;

/// <summary>A product to buy or claim: the modifications it grants, and its price in game currency or money.</summary>
public class ProductModel : GEModel, IPurchasableProduct
{
    public readonly ProductModificationsBehaviour modificationsBehaviour;

    public ProductModel(int id, string name) : this(id, name, new SimpleProductModificationsBehaviour()) { }

    public ProductModel(int id, string name, ProductModificationsBehaviour behaviour) : base(id, name)
    {
        ProductName = name;
        modificationsBehaviour = behaviour;
        // The behaviour holds one product and one list, so products that share an instance would
        // share their modifications.
        behaviour.SetProductModel(this);
    }

    [ModelField("title")]
    public string? title { get; set; }

    [ModelField("description")]
    public string? description { get; set; } = "";

    [ModelField("image")]
    public string? image { get; set; } = "";

    /// <summary>Whether it is sold for money.</summary>
    public bool RealPrice { get; set; }

    /// <summary>The price in game currencies, as modifications with negative deltas.</summary>
    public List<UDModification> inGameCurrencyModifications { get; set; } = [];

    public ProductPriceModel? Price { get; set; }

    public string ProductName { get; set; }

    public decimal PriceInLocalCurrency { get; set; }

    public int PurchaseType { get; set; }

    public string? PurchaseResponseData { get; set; }

    /// <summary>Everything the product may grant. What it grants now is in <see cref="ApplicableModifications"/>.</summary>
    public List<UDModification> modifications
    {
        get => modificationsBehaviour.Modifications;
        set => modificationsBehaviour.Modifications = value;
    }

    /// <summary>
    /// Depending on the behaviour this is its stored list or one refilled on the next read, so copy
    /// it before keeping or changing it.
    /// </summary>
    public List<UDModification> ApplicableModifications => modificationsBehaviour.ApplicableModifications;

    public bool ApplicableModificationsAvailable => modificationsBehaviour.ApplicableModificationsAvailable;

    public virtual IProductPrice? GetProductPrice(Type productType) =>
        productType == typeof(string) ? GetRealPrice() : productType == typeof(Dictionary<Type, int>) ? GetInAppPrice() : null;

    public virtual IProductPrice GetProductInAppPrice() => GetInAppPrice();

    /// <summary>
    /// A price of "4.99" in "EUR" gives the value "4.99 EUR". Without a price record the result is
    /// "0" marked empty, not null.
    /// </summary>
    public IProductPrice GetRealPrice() => Price is { } known
        ? new BaseProductPrice
        {
            CurrencyName = known.currency, Value = $"{known.price} {known.currency}", NumericValue = known.price, Empty = known.Empty,
        }
        : new BaseProductPrice { CurrencyName = "", Value = "0", NumericValue = "0", Empty = true };

    public IProductPrice GetInAppPrice() => new BaseProductPrice { CurrencyName = "", Value = new Dictionary<Type, int>() };
}
