/*
 * Brings billing up in steps that depend on each other. Init registers one BillingManager, also as
 * the purchasing gate, AfterParameters starts it for the platform of the build, and AfterPlayer
 * reads the owned products and builds the product controllers. Owned products can be read only
 * after the second step, because there is no store provider before it.
 */
namespace Spindrift.Shop;

/// <summary>Sets up billing: the store, and the controllers through which all features sell and grant products.</summary>
sealed class BillingFeature : Feature
{
    BillingManager _billing = null!;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => ShopScenes.All;

    public override void Declare(Scenes scenes) => PurchasePopups.Declare();

    public override void Init() => Services.Add<IPurchasingGate>(_billing = Services.Add(new BillingManager()));

    public override void AfterParameters()
    {
        _billing.Init(CustomBuildSettings.Instance.billingPlatform);
        Services.Add<IQZBillingProvider>(new SpindleBillingProvider());
    }

    public override void AfterPlayer()
    {
        _billing.ReadOwnedProducts();
        // Synced data may bring marks of further permanent products. Reading again only adds names
        // that are not yet known, so it can be repeated.
        Resolver.Need<AbstractGEManager>().getUserDataManager().ModificationsFromServerSynced += _ => _billing.ReadOwnedProducts();
        var real = new RealCurrencyProductController
        {
            availableMultiplePurchase = true, unavailablePopupName = PurchasePopups.Unavailable,
        };
        var inGame = new InAppCurrencyProductController { availableMultiplePurchase = true };
        var granter = new ImmortalInAppProductController();
        Services.Home.Add(new SceneObject("Purchases")
        {
            new SceneObject("For money") { real, new PopupOnFailProductControllerComponent() },
            new SceneObject("For resources") { inGame, new NotEnoughResourceOnFailProductControllerComponent() },
            new SceneObject("By code") { new InAppCurrencyProductController { availableMultiplePurchase = true }, granter },
        });
        // A provider holds back orders that no button waits for until it finds an
        // IProductController.
        Services.Add<IProductController>(Services.Add(new RealPriceProductController(real, inGame)));
        Services.Add<IInAppProductController>(granter);
        RestoreRow.Install();
    }
}
