using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Shows rewarded ads for the buttons of level and lobby, using the ads of the ad locations.</summary>
public sealed class VornelRewardedManager(IAdProvider provider) : IRewardedManager
{
    readonly Dictionary<string, Place> _places = [];

    public bool HasReadyAds(string placement, Action? ready)
    {
        var place = PlaceOf(placement);
        if (place.IsReady) return true;
        place.ForgetTheGone();
        if (ready != null && !place.Waiting.Contains(ready)) place.Waiting.Add(ready);
        return false;
    }

    public void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure)
    {
        var place = PlaceOf(placement);
        if (!place.IsReady)
        {
            Events.Tell(failure);
            return;
        }
        // Started here so that it runs before the routine that waits for it: then a ticket is spent in the same frame as its reward is
        // given.
        var watch = place.Ad.Watch(addVisitModel: true, initiator);
        watch.MoveNext();
        CoroutineRunner.ImmortalInstance!.Run(Answer(place.Ad, watch, success, failure));
    }

    static IEnumerator Answer(IAd ad, CoroutineTask<AdShowResult> watch, Action success, Action failure)
    {
        yield return watch;
        var isWatched = watch.Result is { IsFinished: true };
        if (isWatched && ad is not VipAd { LastWatchWasVip: true }) Resolver.Find<IEventBus>()?.Send(GameplayEvents.RewardedAdWatched);
        Events.Tell(isWatched ? success : failure);
    }

    IAd GetAd(string placement) => VipAd.Wrap(provider.GetAd(placement), placement);

    Place PlaceOf(string placement) =>
        _places.TryGetValue(placement, out var place) ? place : _places[placement] = new Place(GetAd(placement));

    /// <summary>The ad of a placement, and the callbacks waiting for it.</summary>
    sealed class Place
    {
        internal Place(IAd ad) => (Ad = ad).AvailabilityChangedEvent += Changed;

        internal IAd Ad { get; }

        internal List<Action> Waiting { get; } = [];

        internal bool IsReady => Ad.IsAvailable && Ad.GetReady();

        /// <summary>Drops callbacks of destroyed buttons. If no ad came for long, they would keep whole scenes in memory.</summary>
        internal void ForgetTheGone() => Waiting.RemoveAll(static ready => ready.Target is EngineObject { IsDestroyed: true });

        void Changed()
        {
            ForgetTheGone();
            if (Waiting.Count == 0 || !IsReady) return;
            Action[] waiting = [.. Waiting];
            Waiting.Clear();
            foreach (var ready in waiting) Events.Tell(ready);
        }
    }
}
