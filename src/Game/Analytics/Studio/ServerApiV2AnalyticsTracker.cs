/*
 * Filters, completes and queues analytics events for the collector. Initialize must run first: it
 * creates the file queue and its sender, subscribes to changes of consent and parameters, and
 * starts watching resources. An event goes from Track through Takes, the level limit and
 * AddMoreParameters to Store, which adds it to the queue that Sender empties in batches.
 * TrackPurchase and the resource trackers check IsStoring themselves and call Store directly. New
 * parameters change the cohorts, limits and sender settings while the game runs.
 */
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;
using Orbisk = Spindrift.PublisherSdk.Orbisk;

namespace Spindrift.Analytics;

/// <summary>
/// Sends events to the studio's own collector, except those listed as forbidden. Nothing is stored in an offline build, without the
/// player's consent, or if the parameters disable it.
/// </summary>
public sealed class ServerApiV2AnalyticsTracker : BaseAnalyticsTracker
{
    public const string DebugCopyName = "apiv2_events.log";

    const string Block = "analytics", AdId = "AdId", Prefix = "ServerApiV2AnalyticsTracker: ";

    /// <summary>Size in bytes at which the debug copy starts over.</summary>
    const int MostCopiedBytes = 1 << 20;

    /// <summary>
    /// Initialize reads the addresses and the resource list once, so set them before it; later
    /// changes have no effect.
    /// </summary>
    public string debugUrl = "", releaseUrl = "";
    public HashSet<string> forbiddenEvents = [], forceSendAfter = [];

    /// <summary>The only events stored for players in the restricted cohort; null for no restriction.</summary>
    public HashSet<string>? eventsForRestricted;

    public string[] interestingResources = [];
    public bool logEventsToFile;

    /// <summary>Returns the data of the notification that started the game.</summary>
    public Func<string?>? LaunchNotification;

    readonly FpsTracker _fpsTracker = new();
    bool _isDisabledByParameters, _isRestrictedByParameters;
    int _immediateSendLevel, _enabledFromLevel;
    BaseEventStorage? _storage;

    public override Analytics TypeAnalytics => Analytics.ServerApiV2;

    /// <summary>Sends the stored events; null in an offline build.</summary>
    public EventSender? Sender { get; private set; }

    internal bool IsStoring => !CustomBuildSettings.Instance.offlineBuild && !_isDisabledByParameters && HasConsent;

    /// <summary>
    /// Whether the player has agreed to analytics and storage. Both are needed, since every batch contains the device's id.
    /// </summary>
    static bool HasConsent => Allows(Consent.Analytics | Consent.Storage);

    /// <summary>
    /// Null until the levels are loaded. A comparison with null is false, so until then no event is
    /// held back by level and ImmediateSend stays off.
    /// </summary>
    static int? Level => Resolver.Find<AbstractGEManager>()?.getLevelManager() is { IsLoaded: true } levels ? levels.GetUserLevel() : null;

    /// <summary>
    /// A null eventsForRestricted makes the middle test null != false, which is true, so restricted
    /// players then keep every event that passes the other tests.
    /// </summary>
    public override bool Takes(string eventName) =>
        !forbiddenEvents.Contains(eventName) && IsStoring
        && (!_isRestrictedByParameters || eventsForRestricted?.Contains(eventName) != false)
        && (!IsOfAds(eventName) || Allows(Consent.AdMeasurement));

    public override void Initialize()
    {
        base.Initialize();
        // Leaves _storage and Sender null. IsStoring is false in such a build, which keeps Track
        // and TrackPurchase from reaching them.
        if (CustomBuildSettings.Instance.offlineBuild) return;
        var file = new FileEventStorage();
        // Events of earlier launches are checked against the present consent as soon as the file
        // is read, before any of them is sent.
        file.Opened += FollowConsent;
        _storage = file;
        Orbisk.ConsentChanged += FollowConsent;
        Sender = new EventSender(DebugModel.UseDebugServer ? debugUrl : releaseUrl, _storage);
        Sender.OnSomeEventsSent += OnSomeEventsSentToServer;
        gameParameters.OnChanged += UpdateParameters;
        // Applies the parameters that are already there. It needs Sender, and must come before the
        // first Track, which depends on the cohorts and limits.
        UpdateParameters();
        Object.Add(_fpsTracker);
        Resolver.Find<UniversalAnalyticsController>()?.RegisterEventProcessor(_fpsTracker);
        if (Game.Devices.Machine.AdvertisingId is { Length: > 0 } id) Track(AdId, new() { ["adid"] = id }, 0);
        Watch(interestingResources, resource => new ServerApiV2AnalyticsResourceTracker(this, resource));
    }

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        // The limit is inclusive: with enabledFromLevel 3, events are dropped at level 3 and
        // stored from level 4.
        if (!Takes(eventName) || Level <= _enabledFromLevel) return;
        // Writes into the caller's dictionary, so whoever uses it afterwards sees the added values
        // too.
        AddMoreParameters(paramObjects);
        if (eventName == UniversalAnalyticsModule.AppStarted)
        {
            DeviceParameters.AddTo(paramObjects);
            if (LaunchNotification?.Invoke() is { } push) paramObjects["pushName"] = push;
        }
        if (eventName == "SceneInitializedEvent") paramObjects["lang"] = Localization.language;
        Store(eventName, forceSendAfter.Contains(eventName), paramObjects);
        // Picks up a level gained since the last event. The event just stored still went by the
        // old setting, but the sender's timer uses the new one within about a second.
        FollowLevel();
    }

    /// <summary>Stores a purchase, whatever the lists and level limits say. The receipt is removed, since the queue is a file.</summary>
    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated)
    {
        if (!IsStoring) return;
        // A copy, so that the caller keeps the receipt.
        Dictionary<string, string> values = new(parameters);
        values.Remove(Paid.Args.reciept);
        values.Remove(Paid.Args.originalPurchaseJson);
        AddMoreParameters(values);
        Store("purchase", force: true, values);
    }

    /// <summary>
    /// Callers must have checked IsStoring, since there is no queue in an offline build. Event
    /// copies the values, so the dictionary may be changed afterwards.
    /// </summary>
    internal void Store(string name, bool force, Dictionary<string, string> values)
    {
        var stored = new Event(name, values, TimeUtils.GetUnixTimeStamp());
        _storage!.StoreEvent(stored, force);
        if (logEventsToFile) AppendDebugCopy(stored);
    }

    /// <summary>
    /// Every flag in needed must be given: with Analytics alone, a request for Analytics and
    /// Storage is refused.
    /// </summary>
    static bool Allows(Consent needed) => (Orbisk.Consent & needed) == needed;

    static bool IsOfAds(string eventName) => eventName is AdId or AppsFlyerAnalyticsTracker.AttributionEvent
        or AppsFlyerAnalyticsTracker.RawAttributionEvent or GameplayEvents.RewardedAdWatched
        || eventName.StartsWith("Ads.", StringComparison.Ordinal);

    static void OnSomeEventsSentToServer() => Resolver.Find<UserProfileController>()?.ReloadServerInfo();

    static void AppendDebugCopy(Event stored)
    {
        var path = FileUtils.GetSandBoxPathToFile(DebugCopyName);
        // The size is checked before writing, so the file can pass the limit by one entry at most.
        if (new FileInfo(path) is { Exists: true, Length: >= MostCopiedBytes }) WholeFile.Discard(path);
        var name = PublisherSdk.JsonUtility.Serialize(stored.Name);
        File.AppendAllText(path, $"{{\"n\":{name},\"t\":\"{stored.Datetime}\",\"a\":{stored.ArgsJson}}}\n");
    }

    /// <summary>Decides at random whether the player belongs to a cohort. The result is kept until the cohort's share changes.</summary>
    static bool IsInCohort(string cohort, float fraction)
    {
        const float Least = 0.00001f;
        var (resultKey, fractionKey) = ("serverApiAnalytics" + cohort, "serverApiAnalyticsFrac" + cohort);
        // The default of -1 differs from any real share, so the first call always rolls, even for
        // a share of 0.
        if (Preferences.GetFloat(fractionKey, -1) == fraction) return Preferences.GetInt(resultKey) != 0;
        // With a share of 0.1, a roll of 0.07 is in and 0.5 is out. The first test keeps a roll of
        // exactly 0 from putting a player in a cohort with no share.
        var isIn = fraction > Least && Dice.Range(0f, 1f) <= fraction;
        DebugConsole.Log($"{Prefix}rerolled {cohort.ToLowerInvariant()}, result = {isIn}");
        // The result goes first: if only this write survives, the old share still differs and the
        // next launch rolls again.
        Preferences.Set(resultKey, isIn ? 1 : 0);
        Preferences.Set(fractionKey, fraction);
        return isIn;
    }

    /// <summary>Deletes unsent events that the player's present consent does not cover.</summary>
    void FollowConsent()
    {
        // Empty until the file is read; a change of consent before that is covered when Opened is
        // raised.
        var waiting = _storage!.GetEvents(int.MaxValue);
        var (isAllowed, mayMeasure) = (HasConsent, Allows(Consent.AdMeasurement));
        int[] refused = [.. from stored in waiting where !isAllowed || (!mayMeasure && IsOfAds(stored.name)) select stored.id];
        if (refused.Length > 0) _storage.DeleteEvents(refused);
    }

    void FollowLevel() => Sender!.ImmediateSend = Level <= _immediateSendLevel;

    void UpdateParameters()
    {
        var block = gameParameters.Data[Block];
        // A missing, zero or negative value leaves the sender's present setting alone, so removing
        // the parameter later does not restore the default.
        if (block.GetInt("timeout", 0) is > 0 and var timeout) Sender!.TimeoutBetweenSends = timeout;
        if (block.GetInt("batchSize", 0) is > 0 and var batchSize) Sender!.EventsInPacket = batchSize;
        (_immediateSendLevel, _enabledFromLevel) = (block.GetInt("immediateSendLevel", 0), block.GetInt("enabledFromLevel", 0));
        FollowLevel();
        var isSwitchedOff = !gameParameters.GetBool("network", "enableServerAnalytics", true);
        // The cohort is asked first so that the roll is made and kept even while the switch is
        // off; the other order would skip it.
        _isDisabledByParameters = IsInCohort("Disable", block.GetFloat("fractionDisable", 0)) || isSwitchedOff;
        _isRestrictedByParameters = IsInCohort("Restrict", block.GetFloat("fractionRestrict", 0));
        DebugConsole.Log($"{Prefix}disabled: {_isDisabledByParameters} restricted: {_isRestrictedByParameters}");
    }

    void AddMoreParameters(Dictionary<string, string> values)
    {
        values["sessionNumber"] = $"{Resolver.Find<UserProfileSessionInfoController>()?.CurrentSessionID ?? 0}";
        values["deviceModel"] = Game.Devices.Machine.Model;
        values["platform"] = ApplicationHelper.PlatformName;
        // AverageFps is 0 until the first measurement, which would look like a real rate, so it is
        // left out.
        if (_fpsTracker.AverageFps > 0) values["avgFps"] = $"{_fpsTracker.AverageFps}";
    }
}
