using Spindrift.PublisherSdk;

namespace Spindrift.Analytics;

/// <summary>Leads what the game reports to the publisher's SDK: runs and offers, purchases, and its own events for Firebase.</summary>
sealed class AnalyticsFeature : Feature
{
    public override void Init()
    {
        if (Orbisk.ServiceLocator.Resolve<IFirebaseAnalytics>() is not { } firebase) return;
        if (firebase.IsInitialized) Connect();
        else firebase.OnFirebaseDependenciesReady += Connect;

        void Connect() => FirebaseProvider.Instance.OnDependenciesReady(new FirebaseReceiver(firebase));
    }

    public override void Install()
    {
        var sender = Services.Add(new AnalyticSender());
        Services.Add<ILevelAnalytics>(sender);
        Services.Add<IOfferAnalytics>(sender);
        Services.Add(new OrbiskAnalyticsTracker(Resolver.Need<IGameEventObserverble>()));
    }

    sealed class FirebaseReceiver(IFirebaseAnalytics firebase) : FirebaseProvider.IReceiver
    {
        public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters) => firebase.SendEvent(name, parameters);

        public void SetUserProperty(string name, string value) => firebase.SetUserProperty(name, value);
    }
}
