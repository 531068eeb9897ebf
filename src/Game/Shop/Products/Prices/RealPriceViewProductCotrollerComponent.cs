using System.Globalization;

namespace Spindrift.Shop;

/// <summary>Shows a product's price as formatted by the store, or "loading" until it is known.</summary>
public class RealPriceViewProductCotrollerComponent : ProductControllerComponent
{
    public IText? priceLabel;

    /// <summary>A text with {0} for the price, or the key of one.</summary>
    public string priceLabelTemplate = "{0}";

    public bool usePriceLabelTemplate, localizePriceLabelPemplate;

    Follower? _view;

    /// <summary>Whether to report the price as seen, once each time that this component is enabled.</summary>
    bool sendShowEvent = true;

    public virtual void UpdateRealPriceView(string productPrice)
    {
        SetPriceRawText(productPrice);
        if (!sendShowEvent) return;
        sendShowEvent = false;
        SendShowEvent(this);
    }

    protected override void Wake()
    {
        base.Wake();
        _view = this.Follow(Show).Language();
        if (Resolver.Find<BillingManager>() is { } billing)
            _view.Event(show => billing.PricesChanged += show, show => billing.PricesChanged -= show);
    }

    protected override void Disable() => sendShowEvent = true;

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        _view?.Refresh();
    }

    void Show()
    {
        if (Product != null && Resolver.Find<BillingManager>()?.PriceTextOf(Product) is { } price) UpdateRealPriceView(price);
        else SetPriceRawText(Loc.Get("loading"));
    }

    void SetPriceRawText(string text) => priceLabel?.Text =
        !usePriceLabelTemplate ? text
        : localizePriceLabelPemplate ? Loc.Format(priceLabelTemplate, text)
        : string.Format(CultureInfo.CurrentCulture, priceLabelTemplate, text);
}
