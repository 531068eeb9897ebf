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
        new Request(place.Ad, success, failure).Begin(initiator);
    }

    IAd GetAd(string placement) => VipAd.Wrap(provider.GetAd(placement), placement);

    Place PlaceOf(string placement) =>
        _places.TryGetValue(placement, out var place) ? place : _places[placement] = new Place(GetAd(placement));

    /// <summary>
    /// One request, which is answered once. A film pays in the frame in which it is recorded, and a ticket in that in which it is spent: a
    /// game that is closed at that moment has both or neither.
    /// </summary>
    sealed class Request(IAd ad, Action success, Action failure)
    {
        readonly AdvertisementManager? _films = Resolver.Find<AdvertisementManager>();
        bool _isFilm, _isAnswered;

        internal void Begin(SceneObject? initiator)
        {
            _films?.AdvertisementShowStart += FilmStarts;
            _films?.RewardedVideoShown += FilmEnds;
            // Started here so that it runs before the routine that waits for it.
            var watch = ad.Watch(addVisitModel: true, initiator);
            watch.MoveNext();
            CoroutineRunner.ImmortalInstance!.Run(Await(watch));
        }

        void FilmStarts(AdsType type, string location) => _isFilm = type == AdsType.Rewarded && location == ad.Location;

        void FilmEnds(AdShowResult result)
        {
            if (_isFilm) Answer(result.IsFinished);
        }

        IEnumerator Await(CoroutineTask<AdShowResult> watch)
        {
            yield return watch;
            Answer(watch.Result is { IsFinished: true });
        }

        void Answer(bool isWatched)
        {
            if (_isAnswered) return;
            _isAnswered = true;
            _films?.AdvertisementShowStart -= FilmStarts;
            _films?.RewardedVideoShown -= FilmEnds;
            if (isWatched && ad is not VipAd { LastWatchWasVip: true }) Resolver.Find<IEventBus>()?.Send(GameplayEvents.RewardedAdWatched);
            Events.Tell(isWatched ? success : failure);
        }
    }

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
