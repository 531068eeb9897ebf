using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Serves the buttons of level and lobby from the ads of the locations.</summary>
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
        // It begins before the routine that waits for it, and so has its turn first: a ticket and its reward come in one frame.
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

    /// <summary>The ad of a placement, and those who wait for it.</summary>
    sealed class Place
    {
        internal Place(IAd ad) => (Ad = ad).AvailabilityChangedEvent += Changed;

        internal IAd Ad { get; }

        internal List<Action> Waiting { get; } = [];

        internal bool IsReady => Ad.IsAvailable && Ad.GetReady();

        /// <summary>Where no ad comes for long, each button that waited would keep its whole scene in memory.</summary>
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
