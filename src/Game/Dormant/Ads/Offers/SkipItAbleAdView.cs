using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows the ticket and its price where a press will take tickets, or offer them.</summary>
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

/// <summary>Also lights up while the ad can be shown, and shows no ticket to a VIP, who needs none.</summary>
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
