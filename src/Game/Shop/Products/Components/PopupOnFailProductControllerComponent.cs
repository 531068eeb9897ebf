namespace Spindrift.Shop;

/// <summary>Opens a popup when a purchase has failed, unless the controller opens its own.</summary>
public class PopupOnFailProductControllerComponent : ProductControllerComponent
{
    public string popupName = "MessagePopup/MessagePopup";
    public bool passMessage = true, showOnCancel;

    /// <summary>Placements for which the popup is opened; empty for all.</summary>
    public string[] placements = [];

    protected virtual string Message => Loc.Get("billing_error");

    protected override void PurchasingFailed(BaseProductController sender)
    {
        if (sender is not RealCurrencyProductController { LastFailReason.reason: BillingFailReason.Type.NotSupported }) Show(sender);
    }

    protected override void PurchasingCanceled(BaseProductController sender)
    {
        if (showOnCancel && Resolver.Find<BillingManager>() is not { IsPurchasingAvailable.isAvailable: false }) Show(sender);
    }

    void Show(BaseProductController sender)
    {
        if (placements.Length > 0 && !placements.Contains((sender as ProductController)?.Placement)) return;
        var message = Message;      // the controller may have another product by the time the popup opens
        Resolver.Find<IPopupManager>()?.OpenPopup(popupName, passMessage ? popup => popup.ObjectiveInit(message) : null);
    }
}

/// <summary>Tells the player which resource is missing.</summary>
public sealed class NotEnoughResourceOnFailProductControllerComponent : PopupOnFailProductControllerComponent
{
    const string Any = "not_enough_resource";

    protected override string Message
    {
        get
        {
            if ((productController as IProviderOf<CanBuyStatus>)?.Get() is not { Value: false } status) return base.Message;
            var key = status.NotEnoughOf.FirstOrDefault() is { } code ? "not_enough_" + code : Any;
            return Loc.Get(Loc.Get(key) == key ? Any : key);
        }
    }
}
