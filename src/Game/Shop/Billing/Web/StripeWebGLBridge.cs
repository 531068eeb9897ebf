namespace Spindrift.Shop;

/// <summary>Connects the game with the page's checkout. The page finds this component by the name of its object.</summary>
public sealed class StripeWebGLBridge : Component
{
    sealed class Shared
    {
        public StripeWebGLBridge? Instance;
    }

    Action<string>? paymentCallback;

    public static StripeWebGLBridge Instance
    {
        get
        {
            var shared = Game.Shared<Shared>();
            if (shared.Instance.Live() is { } bridge) return bridge;
            var home = new SceneObject(nameof(StripeWebGLBridge)) { (shared.Instance = new StripeWebGLBridge()) };
            home.OutlivesScenes = true;
            Game.Current.Root.Add(home);
            return shared.Instance;
        }
    }

    /// <param name="callback">Receives the id of the checkout session, or an empty text if there was none.</param>
    public void StartPayment(string priceId, Action<string> callback)
    {
        paymentCallback = callback;
        if (Resolver.Find<ICheckoutPage>() is { } page)
        {
            page.StartCheckout(priceId);
            return;
        }
        DebugConsole.Log("Stripe is now supported on WebGL only");
        OnPaymentComplete("");
    }

    public void OnPaymentComplete(string checkoutSessionId)
    {
        DebugConsole.Log("StripeWebGLBridge::OnPaymentComplete " + checkoutSessionId);
        var callback = paymentCallback;
        paymentCallback = null;
        callback?.Invoke(checkoutSessionId);
    }
}
