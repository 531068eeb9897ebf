namespace Spindrift.Shop;

/// <summary>
/// Makes the <see cref="PushButton"/> on its object sell a product for money or gems. It shows the price, is locked during the purchase,
/// lets the goods fly, and explains failures to the player.
/// <c>new PushButton().At(60, 538, 820, 140).With(new PurchaseButton { ProductName = name, Bought = _ => HideWindow() })</c>
/// </summary>
public sealed class PurchaseButton : Component
{
    const string Waiting = "…";

    /// <summary>Where the product is sold: one of <see cref="PurchasePlacements"/>.</summary>
    public string? Placement;

    /// <summary>Called once for each purchase, in the frame of the payment, even if the window has closed meanwhile.</summary>
    public Action<BuyResult>? Bought;

    /// <summary>
    /// Called after each attempt, successful or not, and after <see cref="Bought"/>, even if the window has closed meanwhile.
    /// </summary>
    public Action? Settled;

    /// <summary>Sold instead of the economy's product of that name: a copy of it with other goods.</summary>
    public ProductModel? Model;

    /// <summary>Called with the code of a resource that the player lacks, instead of showing a message.</summary>
    public Action<string>? CannotAfford;

    /// <summary>Called when <see cref="IsBuying"/> changes.</summary>
    public Action? BuyingChanged;

    /// <summary>Whether the goods fly to their counters. Switch it off in a window that does this itself.</summary>
    public bool FliesGoods = true;

    /// <summary>The button's colours while the player cannot pay.</summary>
    public Tones TooDear = Tones.Neutral;

    /// <summary>Where the flying goods start; null for the button.</summary>
    public SceneObject? From;

    PushButton _button = null!;
    Follower? _view;
    CanBuyStatus? _canBuy;
    bool _isSeen;

    /// <summary>The product for sale. It may be changed, as in a row that is reused.</summary>
    public string ProductName
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Forget();
            _view?.Refresh();
        }
    } = "";

    /// <summary>Whether it can be pressed. The price is shown either way.</summary>
    public bool IsOffered
    {
        get;
        set
        {
            field = value;
            _view?.Refresh();
        }
    } = true;

    public bool IsBuying { get; private set; }

    public ProductModel? Product => Model ?? Products.Named(ProductName);

    /// <summary>Whether a permanent product was bought. The button then shows a check mark.</summary>
    public bool IsOwned => Resolver.Need<IQZBillingProvider>().PurchasedNonConsumables.Contains(ProductName);

    static BillingManager Billing => Resolver.Need<BillingManager>();

    /// <summary>The price in in-game currency; null for products sold by the store.</summary>
    (string Code, long Amount)? GamePrice => Billing.ShouldHaveRealPrice(ProductName) ? null : Product?.GamePrice();

    public void Buy()
    {
        if (IsBuying || !IsOffered || IsOwned) return;
        if (CannotAfford != null && _canBuy?.NotEnoughOf.FirstOrDefault() is { } code)
        {
            CannotAfford(code);
            return;
        }
        Buying(true);
        var product = new ProductData { productName = ProductName };
        CoroutineRunner.ImmortalInstance?.Run(Model is null
            ? Resolver.Need<IProductController>().Buy(product, Ended, Placement)
            : Resolver.Need<RealPriceProductController>().Buy(Model, Ended, Placement));
    }

    protected override void Wake()
    {
        _button = Object.Get<PushButton>() ?? throw new InvalidOperationException($"No button sells \"{ProductName}\"");
        _button.Clicked += Buy;
        var (billing, owned) = (Billing, Resolver.Need<IQZBillingProvider>());
        _view = this.Follow(Show)
            .Event(show => billing.PricesChanged += show, show => billing.PricesChanged -= show)
            .Event(show => owned.PurchasedNonConsumablesChanged += show, show => owned.PurchasedNonConsumablesChanged -= show);
    }

    protected override void Disable() => Forget();

    void Forget()
    {
        _canBuy?.Dispose();
        (_canBuy, _isSeen) = (null, false);
    }

    void Show()
    {
        var (product, isOwned, cost) = (Product, IsOwned, GamePrice);
        if (cost != null && _canBuy is null) (_canBuy = new CanBuyStatus(product)).OnBuyStatusChanged += _ => _view?.Refresh();
        var price = cost is { } known ? $"<sprite name=\"{CurrencyIcons.Of(known.Code)}\">{known.Amount}"
            : product is null ? null
            : Billing.PriceTextOf(product);
        _button.Text = isOwned ? "" : price ?? Waiting;
        _button.Icon = isOwned ? Icons.Check : "";
        _button.Tones = _canBuy is { Value: false } ? TooDear : Tones.Buy;
        _button.IsBusy = IsBuying;
        // It can be pressed even without a price: the player is then told that the store is unavailable.
        _button.Interactable = IsOffered && !IsBuying && !isOwned && product != null;
        if (price != null && !isOwned && !_isSeen) ReportShown(product!, isForGame: cost != null);
    }

    void ReportShown(ProductModel product, bool isForGame)
    {
        _isSeen = true;
        var args = new GameEventsArgs(this);
        args.SetProduct(product, Placement);
        if (isForGame) args.SetGamePrice(product);
        else args.SetStorePrice(product);
        BillingManager.Events.Send(BillingManager.Events.ProductShow.name, args);
    }

    void Ended(BuyResult result)
    {
        Buying(false);
        if (result.success) Celebrate(result);
        Events.Tell(Settled);
    }

    void Celebrate(BuyResult result)
    {
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        if (FliesGoods && (From ?? Object).Live() is { } from && result.affectedResources is { } goods)
            Goods.Fly(from, [.. goods.Select(static good => (good.Key, (long)good.Value))]);
        Events.Tell(Bought, result);
    }

    void Buying(bool isBuying)
    {
        IsBuying = isBuying;
        _view?.Refresh();
        if (!IsDestroyed) Events.Tell(BuyingChanged);
    }
}
