namespace Spindrift.Shop;

/// <summary>
/// Grants everything that is bought. The goods, the id of the order and the mark of a permanent product are one list of modifications, so
/// they are stored together; only then may the store be told to forget the order. If the game is killed before that, the store delivers
/// again, and the id tells whether the goods were already given.
/// </summary>
public static class ProductGrant
{
    public const string NC_BOUGHT_PREFS_PREFIX = "nonconsumable_bought_";

    const string OrderPrefix = "order_granted_";

    sealed class Shared
    {
        public Action<string, List<UDModification>>? LateOrder;
    }

    /// <summary>
    /// Raised before granting an order that no button waits for, because it was deferred or the game was closed meanwhile. Passes the
    /// product's name and its goods; a listener that sold it with other goods may change the list.
    /// </summary>
    public static event Action<string, List<UDModification>> LateOrder
    {
        add => Game.Shared<Shared>().LateOrder += value;
        remove => Game.Shared<Shared>().LateOrder -= value;
    }

    static AbstractGEUserDataManager Player => Resolver.Need<AbstractGEManager>().getUserDataManager();

    /// <summary>Whether this player has received the goods of a permanent product.</summary>
    public static bool Bought(string productName) => IsMarked(NC_BOUGHT_PREFS_PREFIX + productName);

    public static bool IsRecorded(string? orderId) => !string.IsNullOrEmpty(orderId) && IsMarked(OrderPrefix + orderId);

    /// <summary>
    /// Grants goods and returns what was given: nothing if the player already had it. Throws before any change if they cannot be given.
    /// </summary>
    /// <param name="purchase">The purchase reported by a provider; null for other payments, such as an ad.</param>
    public static List<UDModification> Apply(IEnumerable<UDModification> goods, IPurchasableProduct? purchase)
    {
        var paid = purchase as PurchasableProduct;
        var isHad = paid != null
            && (paid.IsGranted || IsRecorded(paid.PurchaseResponseData) || paid.IsNonConsumable && Bought(paid.ProductName));
        List<UDModification> given = isHad ? [] : [.. goods];
        Check(given);

        List<UDModification> changes = [.. given];
        if (paid is { PurchaseResponseData: { Length: > 0 } orderId }) Mark(OrderPrefix + orderId);
        if (paid is { IsNonConsumable: true }) Mark(NC_BOUGHT_PREFS_PREFIX + paid.ProductName);
        Player.applayUDModifications(changes);
        paid?.IsGranted = true;         // not before: the store forgets a granted order
        return given;

        void Mark(string key)
        {
            if (IsMarked(key)) return;
            changes.Add(UDModification.createStringUDModification(
                typeof(PersistentPrefModel), null, key, PersistentPrefUserData.DATA_FIELD_NAME, "1"));
        }
    }

    /// <summary>Throws if the economy does not know some of the goods. They would otherwise be skipped silently.</summary>
    public static void Check(List<UDModification> goods)
    {
        if (goods.Find(HasNoTarget) is { } stray) throw new InvalidOperationException($"There is no \"{stray.model_name_id}\" to give");
    }

    /// <summary>Ends when everything granted so far is on disk. Retries for as long as that fails.</summary>
    public static IEnumerator WaitUntilStored()
    {
        while (true)
        {
            bool? isStored = null;
            Player.LocalModelProvider!.Save([], answer => isStored = answer.IsSuccess && !ProgressWipeGuard.IsWiping);
            while (isStored is null) yield return null;
            if (isStored.Value) yield break;
            yield return Wait.RealSeconds(1);
        }
    }

    internal static void ApplyLate(ProductModel model, PurchasableProduct paid)
    {
        List<UDModification> goods = [.. model.ApplicableModifications];
        if (!paid.IsNonConsumable || !Bought(paid.ProductName)) Events.Tell(Game.Shared<Shared>().LateOrder, paid.ProductName, goods);
        Resolver.Find<IResourceHints>()?.HintResourceChange(paid.ProductName);
        Apply(goods, paid);
    }

    static bool IsMarked(string key) => PersistentPrefsManager.Instance?.GetInt(key, 0) == 1;

    static bool HasNoTarget(UDModification change) => change is { model_id: null } && change.modelType == typeof(ResourceModel)
        && Products.Models?.Named<ResourceModel>(change.model_name_id) is null;
}
