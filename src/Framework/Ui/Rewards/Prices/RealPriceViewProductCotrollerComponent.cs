namespace Spindrift.Framework;

/// <summary>Shows a product's price as the store writes it, and "loading" until the store has told.</summary>
public class RealPriceViewProductCotrollerComponent : Component
{
    public IText? priceLabel;

    /// <summary>Asked each frame; null or empty while it is not known.</summary>
    public Func<string?>? StorePrice;

    /// <summary>The player has seen the price: once each time that it is switched on.</summary>
    public Action? Shown;

    bool _isSeen;

    public virtual void UpdateRealPriceView(string productPrice)
    {
        priceLabel?.Text = productPrice;
        if (_isSeen) return;
        _isSeen = true;
        Events.Tell(Shown);
    }

    protected override void Wake() => this.Follow(Show).Language().Value(() => StorePrice?.Invoke());

    protected override void Disable() => _isSeen = false;

    void Show()
    {
        if (StorePrice?.Invoke() is { Length: > 0 } price) UpdateRealPriceView(price);
        else priceLabel?.Text = Loc.Get("loading");
    }
}
