using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows a ticket and its price if pressing the button would use or offer tickets.</summary>
public class SkipItAbleAdView : BaseAdView
{
    public OnOffObjects skipitAble = new();
    public UIText priceText = new();

    RemoveAdsHandler removeAdsHander => field ??= Resolver.Need<RemoveAdsHandler>();

    protected override void AlsoFollow(Follower view) => view.Value(() => (removeAdsHander.HasTickets, removeAdsHander.Price));

    protected override void UpdateView(IAd ad)
    {
        priceText.Text = $"x{removeAdsHander.Price}";
        var status = StateOf(ad);
        DebugConsole.Log($"SkipItAbleAdView::UpdateView, {ad.Location} status = {status}");
        if (!status) DebugConsole.Log("SkipItAbleAdView::UodateView " + ad.DebugLogValidation());
        skipitAble.SetStatus(removeAdsHander.IsSkipable(ad)
            && (removeAdsHander.HasTickets || ad.NotAvailableStrategy == NotAvailableStrategy.ShowSkipits && !status));
    }
}

/// <summary>Also shows some objects while the ad is available. A VIP sees no ticket, since they need none.</summary>
public sealed class IdleSkipItAbleAdView : SkipItAbleAdView
{
    public OnOffObjects ready = new();

    protected override void AlsoFollow(Follower view) => base.AlsoFollow(view.Value(static () => AdLook.IsVip));

    protected override void UpdateView(IAd ad)
    {
        base.UpdateView(ad);
        ready.SetStatus(AdLook.IsVip ? ad.IsAvailable : StateOf(ad));
        if (AdLook.IsVip) skipitAble.Off();
    }
}
