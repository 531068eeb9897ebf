namespace Spindrift.Shop;

/// <summary>Aborts a purchase that takes too long. If it is paid after all, the goods are still given.</summary>
public sealed class TimeoutProductControllerComponent : ProductControllerComponent
{
    /// <summary>Timeout in whole seconds, at least one.</summary>
    public float times;

    NotScriptletTimer? timer;

    protected override void PurchasingBegan(BaseProductController sender)
    {
        Stop();
        timer = new NotScriptletTimer();
        timer.TimeOutEvent += _ => productController.Live()?.AbortPurchase();
        timer.BeginCount(times);
    }

    protected override void PurchasingCompleted(BaseProductController sender) => Stop();

    protected override void PurchasingFailed(BaseProductController sender) => Stop();

    protected override void PurchasingCanceled(BaseProductController sender) => Stop();

    protected override void Destroyed()
    {
        base.Destroyed();
        Stop();
    }

    void Stop()
    {
        timer?.EndCount();
        timer = null;
    }
}
