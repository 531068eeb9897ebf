using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>
/// Rules of skip tickets: which ads they can replace and what a skip costs. Tickets are spent through a normal purchase. The player's
/// resources must be loaded before this component wakes.
/// </summary>
public class RemoveAdsHandler : Component, IValueObservable<bool>, IValueObservable<int>
{
    public const string Tickets = "adsTicket", ProductName = "use_removeAds_ticket";

    public string flyingPresetName = FlightPresets.Default, ticketResourceName = Tickets;

    readonly HashSet<IAd> _skipableAds = [];
    ResourceUserData? _ticketUserData;
    ISkipAdPriceProvider? _priceProvider;

    /// <summary>Raised with the previous value of <see cref="CanRemoveAds"/>.</summary>
    public event Action<bool>? CanRemoveAdsChanged;

    /// <summary>Raised with the previous price, also when the number of tickets has changed.</summary>
    public event Action<int>? PriceChanged;

    /// <summary>Raised after each attempt, with whether the tickets were spent.</summary>
    public event Action<bool, IAd>? AdsSkipped;

    event Action<bool>? IValueObservable<bool>.OnValueChanged
    {
        add => CanRemoveAdsChanged += value;
        remove => CanRemoveAdsChanged -= value;
    }

    event Action<int>? IValueObservable<int>.OnValueChanged { add => PriceChanged += value; remove => PriceChanged -= value; }

    public string ResourceName => ticketResourceName;

    /// <summary>Number of tickets for one skip.</summary>
    public int Price { get; private set; } = 1;

    public bool CanRemoveAds { get; private set; }

    public bool HasTickets => _ticketUserData?.Value >= 1;

    public bool IsEnoughResource => _ticketUserData?.Value >= Price;

    public IValueObservable<bool> CanRemoveAdsObservable => this;

    public IValueObservable<int> PriceObservable => this;

    bool IValueObservable<bool>.Value => CanRemoveAds;

    int IValueObservable<int>.Value => Price;

    public bool IsSkipable(IAd ad) => _skipableAds.Contains(ad);

    public void MarkAsSkipable(IAd ad, bool isSkipable)
    {
        if (isSkipable) _skipableAds.Add(ad);
        else _skipableAds.Remove(ad);
    }

    /// <summary>Spends the tickets for one skip at once. Returns false if that was refused.</summary>
    public bool TryRemove(IAd ad)
    {
        var isSpent = Resolver.Need<ImmortalInAppProductController>().Purchase(GetProductModel());
        Events.Tell(AdsSkipped, isSpent, ad);
        return isSpent;
    }

    /// <summary>Like <see cref="TryRemove"/>, but runs only once the task is awaited.</summary>
    public CoroutineTask<bool> TryRemoveAsync(IAd ad) => new(() => CoroutineTask<bool>.FromResult(TryRemove(ad)));

    public ProductModel GetProductModel() => _priceProvider is null && Products.Named(ProductName) is { } product
        ? product
        : new(-1, "skip_ad")
        {
            inGameCurrencyModifications =
                [UDModification.createUDModification(typeof(ResourceModel), ResourceName, ResourceUserData.valueFieldName, null, -Price)],
        };

    public void RegisterPriceProvider(ISkipAdPriceProvider provider)
    {
        _priceProvider?.OnSkipitPriceChanged -= SetPrice;
        (_priceProvider = provider).OnSkipitPriceChanged += SetPrice;
        SetPrice(provider.Price);
    }

    public void UnregisterPriceProvider()
    {
        _priceProvider?.OnSkipitPriceChanged -= SetPrice;
        _priceProvider = null;
        SetPrice(1);
    }

    protected virtual void RegisterComponent() => Services.Add(this);

    protected override void Wake()
    {
        RegisterComponent();
        _ticketUserData = Resolver.Need<BaseResourcesController>().GetResourceByName(ResourceName)?.userData as ResourceUserData;
        _ticketUserData?.ValueChangedEvent += OnTicketsChanged;
        Recompute(Price);
    }

    protected override void Destroyed()
    {
        _ticketUserData?.ValueChangedEvent -= OnTicketsChanged;
        _priceProvider?.OnSkipitPriceChanged -= SetPrice;
    }

    void OnTicketsChanged(long before, GEUDFieldNumeric.ValueChangeType how) => Recompute(Price);

    void SetPrice(int price)
    {
        if (price != Price) Recompute(price);
    }

    void Recompute(int price)
    {
        (var before, Price) = (Price, price);
        if (IsEnoughResource != CanRemoveAds)
        {
            CanRemoveAds = !CanRemoveAds;
            Events.Tell(CanRemoveAdsChanged, !CanRemoveAds);
        }
        Events.Tell(PriceChanged, before);
    }
}

/// <summary>Sets the price of a skip, which is one ticket otherwise.</summary>
public interface ISkipAdPriceProvider
{
    /// <summary>Raised with the new price.</summary>
    event Action<int>? OnSkipitPriceChanged;

    int Price { get; }
}
