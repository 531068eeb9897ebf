namespace Spindrift.Analytics;

public sealed class AnalyticsAppEventsSettings
{
    /// <summary>Whether to report the start. The other two settings have no effect without it.</summary>
    public bool TrackApplicationStart;

    public bool TrackApplicationGoesBackground, TrackApplicationBackFromBackground;
}

/// <summary>
/// Passes every event to the trackers, one tracker a frame. Events and purchases are queued until the trackers are initialized.
/// </summary>
public sealed class UniversalAnalyticsModule : Component, IUniversalAnalytics
{
    public const float DEFAULT_HINT_TIMEOUT = IResourceHints.DefaultSeconds;
    public const string AppStarted = "App Started", AppSuspend = "App Suspend", AppResumed = "App Back from Suspend";

    sealed class Delivery(string name, Dictionary<string, string> values, IEnumerable<BaseAnalyticsTracker> trackers)
    {
        readonly Queue<BaseAnalyticsTracker> _left = new(trackers);

        public int LastFrame { get; private set; }

        public bool IsDone => _left.Count == 0;

        public void Step()
        {
            LastFrame = Time.Frame;
            if (_left.TryDequeue(out var tracker) && tracker.Takes(name)) Guard(tracker, next => next.Track(name, values, 0));
        }
    }

    /// <summary>
    /// The trackers to use. If two are for the same service, the first is used. One that adds to the values of events belongs at the end.
    /// </summary>
    public BaseAnalyticsTracker?[] UsedAnalytics = [];

    public AnalyticsAppEventsSettings AppEventsSettings = new();

    readonly List<BaseAnalyticsTracker> _initializedAnalytics = [];
    readonly List<Delivery> _deliveries = [];
    readonly WaitingLine<Action> _early = new();
    bool _started;

    public bool Initialized { get; private set; }

    public bool TrackingInProgress => _deliveries.Count > 0;

    public void Init() => Run(DoInit());

    public BaseAnalyticsTracker? GetTracker(Analytics kind) => _initializedAnalytics.Find(tracker => tracker.TypeAnalytics == kind);

    /// <summary>Whether any tracker needs this event. Allocates nothing, so it can be called at every hit.</summary>
    public bool IsWanted(string eventName)
    {
        foreach (var tracker in UsedAnalytics)
            if (tracker?.Takes(eventName) == true) return true;
        return false;
    }

    public void TrackEvent(string eventName, Dictionary<string, string> paramValues, Analytics analytic) =>
        TrackEvent(eventName, paramValues, [analytic]);

    public void TrackEvent(string eventName, Dictionary<string, string> paramValues, IReadOnlyList<Analytics>? analyticsList = null)
    {
        if (!Initialized)
        {
            _early.Add(() => TrackEvent(eventName, paramValues, analyticsList));
            return;
        }
        var trackers = analyticsList is { Count: > 0 }
            ? analyticsList.Select(GetTracker).OfType<BaseAnalyticsTracker>()
            : _initializedAnalytics;
        var delivery = new Delivery(eventName, paramValues, trackers);
        _deliveries.Add(delivery);
        delivery.Step();
    }

    public void TrackPurchase(Dictionary<string, string> parameters, bool validated)
    {
        if (!Initialized)
        {
            _early.Add(() => TrackPurchase(parameters, validated));
            return;
        }
        FinishDeliveries();     // a purchase must not be reported before the click that led to it
        foreach (var tracker in _initializedAnalytics) Guard(tracker, next => next.TrackPurchase(parameters, validated));
    }

    public void HintResourceChange(string reason, float timeout = DEFAULT_HINT_TIMEOUT)
    {
        foreach (var tracker in _initializedAnalytics) tracker.HintResourceChange(reason, timeout);
    }

    protected override void Update()
    {
        if (_deliveries.Count == 0) return;
        for (var i = 0; i < _deliveries.Count; i++)
            if (_deliveries[i].LastFrame != Time.Frame) _deliveries[i].Step();
        _deliveries.RemoveAll(static delivery => delivery.IsDone);
    }

    protected override void Paused(bool paused)
    {
        if (_started && paused && AppEventsSettings.TrackApplicationGoesBackground) TrackEvent(AppSuspend, Activity());
        if (_started && !paused && AppEventsSettings.TrackApplicationBackFromBackground)
            TrackEvent(AppResumed, Activity(), Analytics.Google);
        if (paused) FinishDeliveries();     // there may be no next frame
    }

    protected override void Quitting() => FinishDeliveries();

    static Dictionary<string, string> Activity() => new() { ["Category"] = "Activity", ["Action"] = "AppStarted" };

    static void Guard(BaseAnalyticsTracker tracker, Action<BaseAnalyticsTracker> call) => Events.Tell(call, tracker);

    /// <summary>Initializes one tracker a frame, since each runs new code that has to be compiled.</summary>
    IEnumerator DoInit()
    {
        foreach (var tracker in UsedAnalytics)
        {
            yield return null;
            if (tracker is null || GetTracker(tracker.TypeAnalytics) != null) continue;
            if (tracker.Object is null) Object.Add(tracker);
            Guard(tracker, next =>
            {
                next.Initialize();
                _initializedAnalytics.Add(next);
            });
        }
        Initialized = true;
        TrackAppStart();
        _early.Release(static send => send());
    }

    void TrackAppStart()
    {
        if (!AppEventsSettings.TrackApplicationStart) return;
        var values = Activity();
        var batch = values["pushBatchId"] = Resolver.Find<IAppLinks>()?.LaunchExtra("batch_id") ?? "";
        DebugConsole.Log("Detected start by push with batch ID: " + batch);
        TrackEvent(AppStarted, values);
        DebugConsole.Log("AppStarted sent");
        _started = true;
    }

    void FinishDeliveries()
    {
        for (var i = 0; i < _deliveries.Count; i++)
            while (!_deliveries[i].IsDone) _deliveries[i].Step();
    }
}
