using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>
/// A product in an offer's window: picture, goods, price, old price and tag. Once bought, it shows a check mark instead of prices.
/// </summary>
public abstract class ProductRow : Component
{
    static readonly Paint[] s_paints = [OfferArt.Azure, new(Color.Hex("#7A4FD6"), Color.Hex("#2A1F5C")), OfferArt.Ember];

    readonly Label _oldPrice = Fonts.Number(58, Palette.White).Says(), _tagText = Fonts.Display(56).OnCoral().Says().Shrinks(26);
    readonly SceneObject _check = new Icon(Icons.Check) { Color = Palette.Mint }.In(Box.On(1, 0.5f, 150, 150, x: -182));
    readonly SceneObject _shade = new RoundMask { Radius = 44 }.In(Box.Fill(), new Image { Color = Color.Black.Fade(0.4f) }.In(Box.Fill()));
    SceneObject _tag = null!;
    ProductModel? _fullPriceProduct;
    Follower? _view;

    public PurchaseButton Sale { get; } = new();

    public bool IsProductBought { get; private set; }

    /// <summary>Text of the tag; empty for no tag.</summary>
    protected abstract string TagText { get; }

    protected virtual bool ShowsOldPrice => true;

    static BillingManager Billing => Resolver.Need<BillingManager>();

    /// <summary>Rounds to the nearest multiple of five, halves up. Negative values are rounded towards zero.</summary>
    public static int RoundFive(float value) => 5 * (int)(value / 5) + (value % 5 >= 2.5f ? 5 : 0);

    /// <summary>Discount in percent according to the store's prices; 0 while one of them is unknown.</summary>
    public int CalculateDiscount() => PriceOf(Sale.Product) is > 0 and var price && PriceOf(_fullPriceProduct) is > 0 and var full
        ? RoundFive(100 - price * 100 / full)
        : 0;

    public void OnPurchaseButtonClicked() => Sale.Buy();

    /// <summary>Shows the check mark instead of the prices.</summary>
    public void ShowBought(bool pops = true)
    {
        (IsProductBought, Sale.IsOffered) = (true, false);
        if (IsDestroyed) return;
        _view?.Refresh();
        if (pops) _check.PopIn();
    }

    /// <param name="product">The economy's product, or a copy with other goods.</param>
    /// <param name="place">Position among the rows, which selects its colour.</param>
    protected SceneObject Build(ProductModel product, ProductModel? fullPriceProduct, string picture, int place, string placement)
    {
        (Sale.ProductName, Sale.Model, Sale.Placement, _fullPriceProduct) = (product.Name, product, placement, fullPriceProduct);
        var tile = PackTiles.Bundle(Sale, s_paints[place % s_paints.Length], picture, OfferArt.Crossed(_oldPrice, Palette.Coral));
        _tag = OfferArt.Tag(Box.At(-22, -22, 164, 80), angle: 6, _tagText.In(Box.Fill(left: 12, right: 12)));
        tile.Add(_shade);
        tile.Add(_check);
        tile.Add(_tag);
        return tile.With(this);
    }

    protected override void Wake()
    {
        var billing = Billing;
        _view = this.Follow(Show).Language().Event(show => billing.PricesChanged += show, show => billing.PricesChanged -= show);
    }

    protected override void Start() => _tag.PopIn(delay: 0.2f + 0.06f * Object.SiblingIndex);

    static float PriceOf(ProductModel? product) =>
        product != null && StringTools.FloatTryParse(Billing.GetProductPrice(product)?.NumericValue, out var price) ? price : 0;

    void Show()
    {
        _tagText.Text = TagText;
        _oldPrice.Text = _fullPriceProduct is null || !ShowsOldPrice ? ""
            : Billing.PriceTextOf(_fullPriceProduct) ?? _fullPriceProduct.GamePrice()?.Amount.ToString(StringTools.culture) ?? "";
        _tag.ActiveSelf = !IsProductBought && _tagText.Text != "";
        _oldPrice.Object.ActiveSelf = !IsProductBought && _oldPrice.Text != "";
        Sale.Object.ActiveSelf = !IsProductBought;
        _check.ActiveSelf = _shade.ActiveSelf = IsProductBought;
    }
}
