namespace Spindrift.Shop;

/// <summary>Base of the controllers behind buttons that sell a product.</summary>
public abstract class BaseProductController : Component, IValueObservable<ProductModel?>
{
    /// <summary>The product to sell from the start, unless another one is set before.</summary>
    public string defaultProductName = "";

    public bool InitOnAwake = true;

    bool isProductModelInited;
    ProductModel? product;

    /// <summary>Raised with the previous product.</summary>
    public event Action<BaseProductController, ProductModel?>? ProductModelChanged;

    public event Action<ProductModel?>? OnValueChanged;

    public event Action<BaseProductController>? PurchasingBegan;

    /// <summary>Raised when the goods have been given and the screen is unlocked.</summary>
    public event Action<BaseProductController>? PurchasingCompleted;

    public event Action<BaseProductController>? PurchasingFailed, PurchasingCanceled;

    public abstract bool IsPurchasing { get; }

    public abstract bool IsPurchasingCompleted { get; }

    public virtual ProductModel? Product
    {
        get => product;
        set
        {
            isProductModelInited = true;
            UpdateProduct(value);
        }
    }

    /// <summary>What the last purchase gave; null before the first one.</summary>
    public List<UDModification>? LastAppliedModifications { get; protected set; }

    public virtual bool LockUIDuringPurchase => true;

    /// <summary>Whether a listener gives the goods, in the frame in which it is told of the purchase.</summary>
    public virtual bool ModificationsAppliedElsewhere { get; set; }

    ProductModel? IValueObservable<ProductModel?>.Value => Product;

    public virtual void InitInspector(BaseProductController srcProductController) =>
        defaultProductName = srcProductController.defaultProductName;

    public virtual void UpdateProduct(string productName) => Product = Products.Named(productName);

    public abstract void TryPurchseProduct();

    public abstract bool IsPurchaseAvailable();

    public abstract void AbortPurchase();

    /// <summary>Adds the product's details to a game event.</summary>
    public virtual void StoreEventArgs(GameEventsArgs eventArgs) { }

    protected override void Wake()
    {
        if (!isProductModelInited && InitOnAwake && defaultProductName != "") UpdateProduct(defaultProductName);
    }

    protected virtual void UpdateProduct(ProductModel? newProduct)
    {
        // Compares references, since a copy with other amounts equals its original.
        if (ReferenceEquals(newProduct, product)) return;
        var previous = product;
        product = newProduct;
        OnProductChanged(previous);
        Events.Tell(ProductModelChanged, this, previous);
        Events.Tell(OnValueChanged, previous);
    }

    protected virtual void OnProductChanged(ProductModel? prevProduct) { }

    protected void TellBegan() => Events.Tell(PurchasingBegan, this);

    protected void TellCompleted() => Events.Tell(PurchasingCompleted, this);

    protected void TellFailed() => Events.Tell(PurchasingFailed, this);

    protected void TellCanceled() => Events.Tell(PurchasingCanceled, this);
}
