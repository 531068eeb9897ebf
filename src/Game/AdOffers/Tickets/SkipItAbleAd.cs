using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>
/// An ad that tickets can replace: it takes them if the player has enough, shows the ad if not, and offers tickets if there is none.
/// </summary>
public sealed class SkipItAbleAd(
    AdvertisementManager manager, IAdValidator validator, Action<AdShowResult, bool>? watchCallback, RemoveAdsHandler skipit,
    NotAvailableStrategy notAvailableStrategy) : BaseAd(manager, validator, watchCallback), ISkipItAbleAd
{
    string _flyingPresetName = "";

    public bool AdState => cachedState;

    /// <summary>Stays true at a limit and while no ad is loaded, since tickets can still be used.</summary>
    public override bool IsAvailable => validator.Status != AdValidationResult.UnknownNotValid;

    public override bool AllowConfirmationPopup => !skipit.CanRemoveAds && cachedState;

    public override NotAvailableStrategy NotAvailableStrategy => notAvailableStrategy;

    public override bool GetReady() => skipit.CanRemoveAds || notAvailableStrategy == NotAvailableStrategy.ShowSkipits || CheckProvider();

    /// <summary>Sets the preset for the flying ticket. An empty name selects the handler's.</summary>
    public void SetFlyingPreset(string name) => _flyingPresetName = name;

    public override CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator) => new(() =>
    {
        if (skipit.CanRemoveAds) return UseSkipits(addVisitModel, initiator);
        var hasAd = !skipit.HasTickets && (notAvailableStrategy == NotAvailableStrategy.ShowSkipits ? CheckProvider() : isProviderReady);
        return hasAd ? WatchAndGoodBye(addVisitModel) : TopUp(addVisitModel, initiator);
    });

    public override string DebugLogValidation() => $"SkipItAbleAd. skipit.CanRemoveAds = {skipit.CanRemoveAds}"
        + $" provider ready = {manager.ActiveProvider.IsRewardedAdsReady(Location)}\n{base.DebugLogValidation()}";

    /// <summary>Spends the ticket when it has landed, in the same frame as the reward, so that quitting before costs nothing.</summary>
    IEnumerator UseSkipits(bool addVisitModel, SceneObject? initiator)
    {
        if (initiator.Live() is { } button) yield return TweenTicket(button);
        var isSpent = initiator is not { IsDestroyed: true } && skipit.TryRemove(this);
        var result = new AdShowResult(Location, isSpent ? AdsResult.Finished : AdsResult.Failed);
        Events.Tell(watchCallback, result, addVisitModel);
        yield return CoroutineTask<AdShowResult>.FromResult(result);
    }

    IEnumerator TopUp(bool addVisitModel, SceneObject? initiator)
    {
        yield return Resolver.Need<QuestionPopupInvoker>().CustomPopupAsk(Resolver.Need<BuySkipitsPopupName>().PopupName);
        yield return skipit.CanRemoveAds
            ? UseSkipits(addVisitModel, initiator)
            : CoroutineTask<AdShowResult>.FromResult(AdShowResult.NotAvailable(Location));
    }

    /// <summary>Lets the ticket fly from its counter to the button. Input is locked meanwhile, as during an ad.</summary>
    IEnumerator TweenTicket(SceneObject initiator)
    {
        var indicator = initiator.AllBelow<ResourceOnOffController>(false).FirstOrDefault(one => one.resourceName == skipit.ResourceName);
        var target = indicator?.Object ?? initiator.Get<ITransformProvider>()?.Transform ?? initiator;
        var preset = _flyingPresetName != "" ? _flyingPresetName : skipit.flyingPresetName;
        var flight = ToDestinationTweenProvider.GetTween(skipit.ResourceName, preset)
            .SetStartPosition(FlightLayer.PlaceOf(target, FlightLayer.Object)).SetReverse(true);
        var locker = Resolver.Find<IUILocker>();
        locker?.LockGui(isInvisibleLocker: true);
        try
        {
            yield return flight.Run(unscaled: true, skipSetActive: false);
        }
        finally
        {
            if (!Game.Current.IsQuitting) locker?.UnlockGui(isInvisibleLocker: true);
        }
    }
}
