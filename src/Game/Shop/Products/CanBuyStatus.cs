/*
 * Turns a product's price into pairs of a resource and the amount needed, and keeps Value up to
 * date from them. A change of product rebuilds the pairs, and a change of any resource in them
 * checks the amounts again. Both end in TryToUpdateStatus, which raises the event only if the
 * answer differs. Dispose ends the subscriptions to the product and the resources.
 */
namespace Spindrift.Shop;

/// <summary>
/// Whether the player can currently pay a product's price in in-game currencies. It follows their resources until it is disposed.
/// </summary>
public sealed class CanBuyStatus : IValueObservable<bool>, IDisposable
{
    public const int MAX_RESOURCES_TO_PAY = 3;

    readonly IValueObservable<ProductModel?>? observable;
    readonly List<(ResourceUserData Resource, long Value)> pairs = [];

    public CanBuyStatus(IValueObservable<ProductModel?>? observable)
    {
        this.observable = observable;
        observable?.OnValueChanged += OnProductChanged;
        // Fills in the first answer, as the observable reports only later changes.
        OnProductChanged(null);
    }

    public CanBuyStatus(ProductModel? product) : this(new NotObservable(product)) { }

    /// <summary>Raised when the answer changes, with the previous one.</summary>
    public event Action<bool>? OnBuyStatusChanged;

    public event Action<bool>? OnValueChanged
    {
        add => OnBuyStatusChanged += value;
        remove => OnBuyStatusChanged -= value;
    }

    public bool Value { get; private set; }

    public IValueObservable<bool> Observable => this;

    /// <summary>
    /// True with no pairs, so a product without a price in resources counts as payable.
    /// </summary>
    public bool CanBuyNow => pairs.TrueForAll(IsEnough);

    /// <summary>Codes of the resources that the player lacks, in the order of the price.</summary>
    public IEnumerable<string> NotEnoughOf =>
        pairs.Where(static pair => !IsEnough(pair)).Select(static pair => pair.Resource.Resource.Name);

    public void Dispose()
    {
        observable?.OnValueChanged -= OnProductChanged;
        LetGoOfResources();
    }

    static bool IsEnough((ResourceUserData Resource, long Value) pair) => pair.Resource.Value >= pair.Value;

    void OnProductChanged(ProductModel? previous)
    {
        // The old product's resources must be released first, or they would go on triggering
        // checks and their amounts would still be required.
        LetGoOfResources();
        foreach (var entry in observable?.Value?.inGameCurrencyModifications.Take(MAX_RESOURCES_TO_PAY) ?? [])
        {
            if (entry is not { model_name_id: { } code, field_delta: { } delta }) continue;
            if (Resolver.Find<BaseResourcesController>()?.GetResourceByName(code)?.ResourceUserData is not { } resource) continue;
            // A price is stored as a negative change: a delta of -100 means that 100 are needed.
            pairs.Add((resource, -delta));
            resource.ValueChangedEvent += OnResourceValueChanged;
        }
        TryToUpdateStatus();
    }

    void LetGoOfResources()
    {
        foreach (var (resource, _) in pairs) resource.ValueChangedEvent -= OnResourceValueChanged;
        pairs.Clear();
    }

    void OnResourceValueChanged(long previous, GEUDFieldNumeric.ValueChangeType type) => TryToUpdateStatus();

    void TryToUpdateStatus()
    {
        var before = Value;
        // The product is checked as well, since without one there are no pairs and CanBuyNow would
        // be true.
        Value = observable?.Value != null && CanBuyNow;
        if (Value != before) Events.Tell(OnBuyStatusChanged, before);
    }

    sealed class NotObservable(ProductModel? model) : IValueObservable<ProductModel?>
    {
        /// <summary>
        /// A fixed product never changes, so handlers need not be kept.
        /// </summary>
        public event Action<ProductModel?>? OnValueChanged { add { } remove { } }

        public ProductModel? Value => model;
    }
}
