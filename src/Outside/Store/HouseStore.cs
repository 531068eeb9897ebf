/*
 * Simulates purchases inside the running game, with one object serving as both package and
 * controller. FetchProducts must have filled the listings and FetchPurchases opened the order log
 * before PurchaseProduct is called, since it reads both. A purchase then runs through a Checkout,
 * whose Pay callback writes the order and whose Ended callback leads to End, which raises the
 * matching event. Delivered orders go out as PurchasePending, and ConfirmPurchase settles them in
 * the log.
 */
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Outside;

/// <summary>
/// Takes the place of a store, and takes no money. In all else it is as strict as a real one: it answers late, and an order comes
/// again at every start until the game has confirmed it.
/// </summary>
/// <param name="iconOf">The icon of a resource, or an empty text for one that is not shown.</param>
public sealed class HouseStore(Func<string, string> iconOf) : IPurchasingPackage, IStoreController
{
    /// <summary>How long it takes somebody to pay later.</summary>
    public const float LaterSeconds = 10;

    /// <summary>
    /// Delay for replies sent through Answer, so that a handler does not run inside the call that
    /// caused it.
    /// </summary>
    const int AnswerFrames = 2;

    /// <summary>
    /// Keyed by StoreSpecificId, as MetadataOf looks it up; replaced as a whole by FetchProducts.
    /// </summary>
    Dictionary<string, Listing> _listings = [];
    List<StoreProduct> _products = [];
    /// <summary>
    /// Null until FetchPurchases succeeds in creating it.
    /// </summary>
    HouseOrders _orders = null!;
    Checkout? _checkout;

    public event Action? StoreConnected;

    public event Action<string>? StoreDisconnected, ProductsFetchFailed, PurchasesFetchFailed;

    public event Action<IReadOnlyList<StoreProduct>>? ProductsFetched;

    public event Action<StoreOrder>? PurchasePending, PurchaseConfirmed, PurchaseDeferred;

    public event Action<FailedOrder>? PurchaseFailed;

    public event Action<IReadOnlyList<StoreOrder>>? PurchasesFetched;

    public string Name => Loc.Get("house_store_title");

    public IReadOnlyList<StoreProduct> Products => _products;

    /// <summary>Makes the running game one that sells through a store, and returns the store to connect.</summary>
    public static HouseStore Open(Func<string, string> iconOf)
    {
        CustomBuildSettings.Instance.billingPlatform = BillingModulePlatforms.Plinth;
        return new HouseStore(iconOf);
    }

    public Task InitializeServices(string environment) => Task.CompletedTask;

    public IStoreController CreateStoreController() => this;

    /// <summary>
    /// The returned task is complete at once, so it says nothing about the connection;
    /// StoreConnected does.
    /// </summary>
    public Task Connect()
    {
        Answer(() => Events.Tell(StoreConnected));
        return Task.CompletedTask;
    }

    public void FetchProducts(IReadOnlyList<ProductDefinition> definitions)
    {
        Game.Current.MainThread.Work(HouseCatalogue.Read, listings =>
        {
            // A failed read returns before the fields are assigned, so earlier listings and
            // products stay in use.
            if (listings is null)
            {
                FileFaults.TellInstalled(HouseCatalogue.FileName, "the store is empty");
                Events.Tell(ProductsFetchFailed, "There is no catalogue");
                return;
            }
            _listings = listings;
            _products = [.. definitions.Select(definition => new StoreProduct(definition, MetadataOf(definition)))];
            Events.Tell(ProductsFetched, Products);
        });
    }

    public void FetchPurchases() => Answer(() =>
    {
        try
        {
            // Created once and then reused. If the constructor throws, the field stays null and
            // the next call tries again.
            _orders ??= new HouseOrders();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Events.Tell(PurchasesFetchFailed, e.Message);
            return;
        }
        // Open orders are announced singly as PurchasePending, and the confirmed ones follow as a
        // list. With A open and B confirmed, the game gets A as pending, then a list of only B.
        foreach (var order in _orders.All) Deliver(order);
        Events.Tell<IReadOnlyList<StoreOrder>>(PurchasesFetched, [.. _orders.All.Where(static order => order.isConfirmed).Select(Told)]);
    });

    public StoreProduct? GetProductById(string id) => _products.Find(product => product.Definition.Id == id);

    public void PurchaseProduct(StoreProduct product)
    {
        var (_, id, type) = product.Definition;
        if (Life.Alive(_checkout))
        {
            Answer(() => Fail(product, PurchaseFailureReason.StoreBusy));
        }
        else if (type == StoreProductType.NonConsumable && _orders.All.Any(order => order.product == id))
        {
            Answer(() => Fail(product, PurchaseFailureReason.AlreadyOwned));
        }
        else
        {
            // Not by the game's dice: a game with the same seed would draw an id that it has granted before.
            var order = new HouseOrder { id = Guid.NewGuid().ToString("N"), product = id };
            // The id must have a listing, or the lookup throws. Pay only writes the order to the
            // log; telling the game is left to Ended.
            _checkout = new Checkout
            {
                Listing = _listings[id], IconOf = iconOf, Pay = () => _orders.TryWrite(order.id, order),
                Ended = outcome => End(outcome, product, order),
            };
            Game.Current.Root.Add(new SceneObject("Store", Box.Fill()) { new Canvas { Order = 100 }, _checkout });
        }
    }

    public void ConfirmPurchase(StoreOrder order)
    {
        // An unknown or already confirmed order counts as kept without a write, so confirming
        // twice does no harm. An open non-consumable is rewritten as confirmed, which keeps it
        // owned; for other types null is written under its id.
        var isKept = _orders.All.FirstOrDefault(known => known.id == order.TransactionId) is not { isConfirmed: false } open
            || _orders.TryWrite(open.id, order.Product?.Definition.Type == StoreProductType.NonConsumable
                ? new HouseOrder { id = open.id, product = open.product, isConfirmed = true }
                : null);
        // A failed write is also reported through PurchaseConfirmed, so its handlers must check
        // whether they were given a FailedOrder.
        var answer = isKept ? order : new FailedOrder(order.Product, PurchaseFailureReason.Unknown, "Not written");
        Answer(() => Events.Tell(PurchaseConfirmed, answer));
    }

    public void RestoreTransactions(Action<bool, string?> done) => Answer(() => done(true, null));

    /// <summary>
    /// Without a CoroutineRunner instance the answer is dropped.
    /// </summary>
    static void Answer(Action answer) => CoroutineRunner.ImmortalInstance?.DelayedCall(answer, AnswerFrames);

    ProductMetadata? MetadataOf(ProductDefinition definition) => _listings.GetValueOrDefault(definition.StoreSpecificId) is { } listed
        ? new(listed.PriceText, listed.Currency, listed.Price, Loc.Get(listed.Title), Loc.Get(listed.Description))
        : null;

    /// <summary>
    /// The product is null when the fetched products do not include the order's id; the order is
    /// still reported.
    /// </summary>
    StoreOrder Told(HouseOrder order) =>
        new(_products.Find(product => product.Definition.StoreSpecificId == order.product), order.id, "house-receipt:" + order.id);

    void Deliver(HouseOrder order)
    {
        if (!order.isConfirmed) Events.Tell(PurchasePending, Told(order));
    }

    void Fail(StoreProduct product, PurchaseFailureReason reason) => Events.Tell(PurchaseFailed, new FailedOrder(product, reason));

    void End(Checkout.Outcome outcome, StoreProduct product, HouseOrder order)
    {
        // Cleared before the delayed answer, so a new purchase in the meantime is not refused as
        // StoreBusy.
        _checkout = null;
        Answer(() =>
        {
            switch (outcome)
            {
                case Checkout.Outcome.Paid:
                    Deliver(order);
                    break;
                case Checkout.Outcome.PaidLater:
                    Events.Tell(PurchaseDeferred, new StoreOrder(product));
                    // Counts real time, so a paused or slowed game does not hold back the payment.
                    CoroutineRunner.ImmortalInstance?.DelayedCall(() => Deliver(order), LaterSeconds, ignoreTimeScale: true);
                    break;
                case Checkout.Outcome.PaidAndLost:
                    // No event carries the order here. If Pay has written it, the next
                    // FetchPurchases delivers it.
                    Events.Tell(StoreDisconnected, "The connection was lost on purpose");
                    break;
                case Checkout.Outcome.Refused:
                    Fail(product, PurchaseFailureReason.PaymentDeclined);
                    break;
                default:
                    Fail(product, PurchaseFailureReason.UserCancelled);
                    break;
            }
        });
    }
}
