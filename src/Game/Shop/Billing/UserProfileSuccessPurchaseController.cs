/*
 * Listens for successful purchases and saves those of products sold for money to the user's
 * profile.
 */
namespace Spindrift.Shop;

/// <summary>Records purchases for money in the profile.</summary>
public sealed class UserProfileSuccessPurchaseController : BaseUserProfileInfoController, IGameEventObserver
{
    public override void Initialize(UserProfileProvider profileProvider)
    {
        // Read before the base call: when a profile is already set, the subscription is not made
        // again.
        if (UserProfile is null) Resolver.Find<IGameEventObserverble>()?.Subscribe(this, PurchaseEvents.SuccessPurchasing.name);
        base.Initialize(profileProvider);
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        if (gameEventArgs.GetArg(PurchaseEvents.Args.productName) is not string name) return;
        // Without an active provider the comparison also fails, and nothing is recorded.
        if (BillingManager.ActiveBillingProvider?.ShouldHaveRealPrice(name) != true) return;
        var price = gameEventArgs.GetArg(PurchaseEvents.Args.price) as string;
        UserProfile!.AddLocalPurchase(new PurchaseModel { Date = DateTimeProvider.Now, Price = price, Product = name });
        UserProfile.SaveUserProfile();
    }
}
