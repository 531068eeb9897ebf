namespace Spindrift.Shop;

/// <summary>
/// The one road of all that is bought. The goods, the id of their order and the mark of what is owned for good are one list of
/// modifications, so they reach the disk together; only then may the store forget the order. If the game dies before that, the
/// store delivers again, and the id tells whether the goods are there.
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
    /// An order is about to be granted that no button waits for: it was deferred, or the game died over it. With the product's name
    /// and its goods, which whoever sold it with others may change.
    /// </summary>
    public static event Action<string, List<UDModification>> LateOrder
    {
        add => Game.Shared<Shared>().LateOrder += value;
        remove => Game.Shared<Shared>().LateOrder -= value;
    }

    static AbstractGEUserDataManager Player => Resolver.Need<AbstractGEManager>().getUserDataManager();

    /// <summary>What is bought for good has given its goods to this player.</summary>
    public static bool Bought(string productName) => IsMarked(NC_BOUGHT_PREFS_PREFIX + productName);

    public static bool IsRecorded(string? orderId) => !string.IsNullOrEmpty(orderId) && IsMarked(OrderPrefix + orderId);

    /// <summary>Returns what the player got: nothing when they had it already. Throws before any change when it cannot give.</summary>
    /// <param name="purchase">What a provider has reported; null for what was paid otherwise, such as with an ad.</param>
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

    /// <summary>Throws for goods that the economy does not know, which would else be passed over without a word.</summary>
    public static void Check(List<UDModification> goods)
    {
        if (goods.Find(HasNoTarget) is { } stray) throw new InvalidOperationException($"There is no \"{stray.model_name_id}\" to give");
    }

    /// <summary>Ends when all that was granted so far is on the disk, however long that refuses.</summary>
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
        Apply(goods, paid);
    }

    static bool IsMarked(string key) => PersistentPrefsManager.Instance?.GetInt(key, 0) == 1;

    static bool HasNoTarget(UDModification change) => change is { model_id: null } && change.modelType == typeof(ResourceModel)
        && Products.Models?.Named<ResourceModel>(change.model_name_id) is null;
}
