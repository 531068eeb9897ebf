/*
 * Install registers the report senders and the hub that passes game events to the trackers, then
 * starts a routine on the hub that initializes it behind the first scene. Init separately connects
 * Firebase to the game's own reports. Until the hub has initialized its trackers, it keeps at most
 * 1000 events and purchases and drops further ones.
 */
using Spindrift.PublisherSdk;
using Spindrift.Reports;

namespace Spindrift.Analytics;

/// <summary>Connects the game's reports to the publisher's SDK, and all game events to the trackers in <see cref="TrackerList"/>.</summary>
sealed class AnalyticsFeature : Feature
{
    public override void Init()
    {
        if (Orbisk.ServiceLocator.Resolve<IFirebaseAnalytics>() is not { } firebase) return;
        // The receiver is handed over only once Firebase is initialized, either now or from its
        // event.
        if (firebase.IsInitialized) Connect();
        else firebase.OnFirebaseDependenciesReady += Connect;

        void Connect() => FirebaseProvider.Instance.OnDependenciesReady(new FirebaseReceiver(firebase));
    }

    public override void Install()
    {
        var sender = Services.Add(new AnalyticSender());
        Services.Add<ILevelAnalytics>(sender);
        Services.Add<IOfferAnalytics>(sender);

        var hub = Services.Add(new UniversalAnalyticsModule
        {
            UsedAnalytics = TrackerList.All(),
            AppEventsSettings = new() { TrackApplicationStart = true, TrackApplicationGoesBackground = true },
        });
        Services.Add<IUniversalAnalytics>(hub);
        Services.Add<IResourceHints>(hub);
        // When disabled, game events have no controller to carry them to the hub, but the hub
        // still runs and reports the application start.
        if (!DebugModel.DisableAnalytics)
        {
            Services.Add(new UniversalAnalyticsController(Resolver.Need<IGameEventObserverble>(), hub))
                .RegisterEventProcessor(Resolver.Need<EventAnalyticsLevelAdder>());
        }
        hub.Run(WakeBehindFirstScene(hub));
    }

    /// <summary>Initializes the trackers after the first scene has loaded. Events before that are queued.</summary>
    static IEnumerator WakeBehindFirstScene(UniversalAnalyticsModule hub)
    {
        // A loader that is not found yet fails the pattern too, so the wait goes on.
        while (Resolver.Find<SceneLoaderManager>() is not { sceneLoading: false, ActiveSceneType: not SceneType.Preloader })
            yield return null;
        yield return null;
        // This only starts a routine that takes one tracker a frame, so events raised meanwhile
        // are still queued.
        hub.Init();
        Services.Add(new UserLifeTimeActivityObserver());
        Services.Add(new TikTokAdRevenueHandler());
        Services.Add(new TikTokEventsHandler());
    }

    sealed class FirebaseReceiver(IFirebaseAnalytics firebase) : FirebaseProvider.IReceiver
    {
        public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters) => firebase.SendEvent(name, parameters);

        public void SetUserProperty(string name, string value) => firebase.SetUserProperty(name, value);
    }
}
