using Spindrift.Shop;

namespace Spindrift.Ads;

/// <summary>Serves the buttons of level and lobby from the ads of the locations.</summary>
public sealed class VornelRewardedManager(IAdProvider provider) : IRewardedManager
{
    readonly Dictionary<string, Place> _places = [];

    public bool HasReadyAds(string placement, Action? ready)
    {
        var place = PlaceOf(placement);
        if (place.IsReady) return true;
        if (ready != null && !place.Waiting.Contains(ready)) place.Waiting.Add(ready);
        return false;
    }

    public void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure)
    {
        var place = PlaceOf(placement);
        if (place.IsReady) CoroutineRunner.ImmortalInstance!.Run(Watch(place.Ad, initiator, success, failure));
        else Events.Tell(failure);
    }

    static IEnumerator Watch(IAd ad, SceneObject? initiator, Action success, Action failure)
    {
        var watch = ad.Watch(addVisitModel: true, initiator);
        yield return watch;
        var isWatched = watch.Result is { IsFinished: true };
        if (isWatched && ad is not VipAd { LastWatchWasVip: true }) Resolver.Find<IEventBus>()?.Send(GameplayEvents.RewardedAdWatched);
        Events.Tell(isWatched ? success : failure);
    }

    IAd GetAd(string placement) => VipAd.Wrap(provider.GetAd(placement), placement);

    Place PlaceOf(string placement) =>
        _places.TryGetValue(placement, out var place) ? place : _places[placement] = new Place(GetAd(placement));

    /// <summary>The ad of a placement, and those who wait for it.</summary>
    sealed class Place
    {
        internal Place(IAd ad) => (Ad = ad).AvailabilityChangedEvent += Changed;

        internal IAd Ad { get; }

        internal List<Action> Waiting { get; } = [];

        internal bool IsReady => Ad.IsAvailable && Ad.GetReady();

        void Changed()
        {
            if (Waiting.Count == 0 || !IsReady) return;
            Action[] waiting = [.. Waiting];
            Waiting.Clear();
            foreach (var ready in waiting) Events.Tell(ready);
        }
    }
}
