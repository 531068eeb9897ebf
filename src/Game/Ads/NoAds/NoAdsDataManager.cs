namespace Spindrift.Ads;

/// <summary>The state of the offer to remove the ads.</summary>
public class NoAdsDataManager : Component
{
    public event Action? NoAdsBoughtEvent;

    public bool IsBought { get; private set; }

    /// <summary>Finds out whether it has been bought.</summary>
    public virtual IEnumerator Init()
    {
        if (!IsBought && Resolver.Find<IInterstitialManager>()?.BoughtNoAds() == true)
        {
            IsBought = true;
            Events.Tell(NoAdsBoughtEvent);
        }
        yield break;
    }
}
