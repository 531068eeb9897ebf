/*
 * Serves remote config values from a Firebase client and falls back to defaults where there is
 * none. Fetch starts a coroutine that polls the client's task once a frame, then activates the
 * fetched values, and reports success only after that. Updates that arrive while the game runs
 * pass through the same activation but end in NotifyValuesUpdated. The getters all look keys up
 * through Known, and GetActualStatus judges from the client's fetch info how fresh the values are.
 * Initialize should come before the first fetch, so that the defaults are in place.
 */
namespace Spindrift.PublisherSdk;

/// <param name="client">Null where the game has no such service: every fetch fails, and the defaults count.</param>
sealed class FirebaseRemoteConfigService(IFirebaseRemoteConfig? client, FirebaseRemoteConfigSettings settings) : AbstractRemoteConfigService
{
    /// <summary>Values that are no older than this come from the current fetch.</summary>
    const int RemotesFetchThresholdSeconds = 3;

    /// <summary>
    /// The two prefixes pair keys by their common ending: "AbTestName7" and "AbTestGroup7" describe
    /// the test with id "7".
    /// </summary>
    const string Label = "[RemoteConfig] [Firebase] ", AbTestNamePrefix = "AbTestName", AbTestGroupPrefix = "AbTestGroup";

    IReadOnlyDictionary<string, ConfigValue> _defaults = new Dictionary<string, ConfigValue>();
    /// <summary>
    /// A count instead of a flag: each fetch compares it with the number it saw at its start, so a
    /// cancel ends the fetches now waiting and leaves later ones alone.
    /// </summary>
    int _cancellations;
    /// <summary>
    /// Set at the first successful activation, so that repeated fetches do not subscribe the update
    /// handler again.
    /// </summary>
    bool _isTracking;

    public override string ServiceName => "FBS";

    public override string RemoteConfigLabel => Label;

    TimeSpan Expiration => TimeSpan.FromSeconds(settings.ExpirationTimeInSeconds);

    public override void Initialize(IReadOnlyDictionary<string, ConfigValue> defaults)
    {
        _defaults = defaults;
        Dictionary<string, object> texts = [];
        foreach (var (key, value) in defaults) texts[key] = value.StringValue;
        client?.SetDefaultsAsync(texts);
    }

    public override void Fetch() => Orbisk.Runner.Run(Fetching());

    /// <summary>
    /// Does not stop the client's task. The waiting coroutine sees the new count when it next
    /// resumes and reports the cancellation; once activation has begun, a cancel has no effect.
    /// </summary>
    public override void CancelFetch()
    {
        _cancellations++;
        Orbisk.Logger.LogInfo(() => $"[RemoteConfig] actual status on cancel {GetActualStatus()}");
    }

    /// <summary>Finds the A/B tests. Each is stored as two keys that end alike: one for its name, one for the player's group.</summary>
    public override IReadOnlyList<ABTest> FindAbTests(IRemoteConfig remote)
    {
        if (client is null || remote.Status is RemoteConfigStatus.NotInitialized or RemoteConfigStatus.Defaults) return [];
        Orbisk.Logger.LogInfo(Label + "Ab test check");
        List<ABTest> tests = [];
        foreach (var key in client.Keys.Where(static key => key.StartsWith(AbTestNamePrefix, StringComparison.Ordinal)))
        {
            var id = key[AbTestNamePrefix.Length..];
            // A name without a matching group key is skipped without a warning; the warnings below
            // are for keys that exist but hold no text.
            if (!client.Keys.Contains(AbTestGroupPrefix + id)) continue;
            var (name, group) = (remote.GetString(key), remote.GetString(AbTestGroupPrefix + id));
            if (string.IsNullOrEmpty(name)) Orbisk.Logger.LogWarning($"{Label}Test name for id {id} is null or empty");
            else if (string.IsNullOrEmpty(group)) Orbisk.Logger.LogWarning($"{Label}Test group for id {id} is null or empty");
            else tests.Add(new ABTest(name, group));
        }
        return tests;
    }

    public override IReadOnlyDictionary<string, ConfigValue> GetAllKeyValues()
    {
        if (client is null) return _defaults;
        Dictionary<string, ConfigValue> values = [];
        foreach (var (key, value) in client.AllValues) values[key] = new ConfigValue(value.StringValue);
        return values;
    }

    public override bool GetBool(string key) => Known(key)?.BooleanValue ?? false;

    public override string GetString(string key) => Known(key)?.StringValue ?? "";

    /// <summary>
    /// Keeps the low 32 bits and does not throw on overflow: 2147483648 becomes -2147483648.
    /// </summary>
    public override int GetInt(string key) => unchecked((int)GetLong(key));

    public override long GetLong(string key) => Known(key)?.LongValue ?? 0;

    public override float GetFloat(string key) => (float)GetDouble(key);

    public override double GetDouble(string key) => Known(key)?.DoubleValue ?? 0;

    public override byte[] GetBytes(string key) => Known(key)?.ByteArrayValue ?? [];

    /// <summary>
    /// Unlike the numeric getters, this throws ArgumentException when the text names no member of
    /// the type.
    /// </summary>
    public override object GetEnum(string key, Type type) => Enum.Parse(type, GetString(key));

    protected override RemoteConfigStatus GetActualStatus()
    {
        if (client?.Info is not { } info) return RemoteConfigStatus.Defaults;
        // Rounding down widens the window to just under four seconds: 3.9 becomes 3 and still
        // counts as the current fetch, 4.0 does not.
        var seconds = Math.Floor((DateTimeProvider.UtcNow - info.FetchTime).TotalSeconds);
        Orbisk.Logger.LogInfo(() =>
            $"{Label} Last fetch status {info.LastFetchStatus} {info.FetchTime} {info.LastFetchFailureReason}, "
            + $"time since last fetch {seconds}, has keys ? {client.Keys.Any()}");
        // Order matters: a fresh successful fetch wins, then a fetch time at the Unix epoch means
        // defaults, and the rest is cached. A success from ten minutes ago gives 600 seconds, so
        // Cached.
        return seconds <= RemotesFetchThresholdSeconds && info.LastFetchStatus == LastFetchStatus.Success ? RemoteConfigStatus.Remotes
            : info.FetchTime == DateTime.UnixEpoch ? RemoteConfigStatus.Defaults
            : RemoteConfigStatus.Cached;
    }

    /// <summary>Runs a step; an exception at its start becomes a failed task.</summary>
    static Task Begin(Func<Task> step)
    {
        try
        {
            return step();
        }
        catch (Exception e)
        {
            return Task.FromException(e);
        }
    }

    IConfigValue? Known(string key)
    {
        if (client?.Keys.Contains(key) == true) return client.GetValue(key);
        Orbisk.Logger.LogWarning($"{Label} Has no data for {key}, return type default value");
        return null;
    }

    IEnumerator Fetching()
    {
        // Remembered before the first wait, so that a cancel in the very next frame is noticed.
        var cancellations = _cancellations;
        var fetch = client is null ? Task.CompletedTask : Begin(() => client.FetchAsync(Expiration));
        // Yields before testing, so even a missing client, whose task is already complete, reports
        // its end in a later frame, as the base class promises.
        do yield return null;
        while (!fetch.IsCompleted && cancellations == _cancellations);

        var reason = client?.Info.LastFetchFailureReason ?? FetchFailureReason.Error;
        // Tested first, so a fetch that finished in the same frame as the cancel is still reported
        // as cancelled.
        if (cancellations != _cancellations)
        {
            // Read the exception, or it would be reported as unhandled.
            fetch.ContinueWith(static ended => ended.Exception, TaskScheduler.Default);
            NotifyFetchFailed(ErrorType.Cancelled, CancelledText);
        }
        else if (client is null || fetch.Exception != null || fetch.IsCanceled)
        {
            NotifyFetchFailed(ErrorType.FetchFailed, $"Fetch was not completed, last failure reason: {reason}");
        }
        else if (client.Info.LastFetchStatus == LastFetchStatus.Pending)
        {
            NotifyFetchFailed(ErrorType.FetchPending, $"{Label} Fetch still in pending, last failure reason: {reason}");
        }
        else if (client.Info.LastFetchStatus != LastFetchStatus.Success)
        {
            NotifyFetchFailed(ErrorType.FetchFailed, $"{Label} Fetch failed with reason: {reason}");
        }
        else
        {
            Orbisk.Logger.LogInfo(Label + "Fetch is completed");
            // The fetch is not over yet: Activating either calls NotifyFetchCompleted or reports
            // ActivationFailed, which keeps it to one ending event.
            yield return Activating(client, NotifyFetchCompleted);
        }
    }

    IEnumerator Activating(IFirebaseRemoteConfig from, Action done)
    {
        var activation = Begin(from.ActivateAsync);
        while (!activation.IsCompleted) yield return null;
        if (!activation.IsCompletedSuccessfully)
        {
            NotifyFetchFailed(ErrorType.ActivationFailed, $"{Label} activation failed: {activation.Status} {activation.Exception}");
            yield break;
        }
        Orbisk.Logger.LogInfo(() =>
            $"{Label}Remote data loaded and ready for use. Last fetch time {DateTimeProvider.ToLocal(from.Info.FetchTime)}. "
            + $"Will expire at {DateTimeProvider.ToLocal(from.Info.FetchTime + Expiration)}");
        // Subscribes only after an activation has succeeded, and before done, so listeners of
        // Fetched run with tracking already on.
        if (!_isTracking && settings.IsRuntimeUpdateSupported)
        {
            _isTracking = true;
            from.ConfigUpdated += OnConfigUpdated;
        }
        done();
    }

    /// <summary>
    /// The client cannot be null here, since only Activating subscribes this handler and it needs a
    /// client. The setting is read again so that turning it off later also stops updates.
    /// </summary>
    void OnConfigUpdated(IReadOnlyList<string> keys)
    {
        if (!settings.IsRuntimeUpdateSupported) return;
        Orbisk.Logger.LogInfo(() => $"{Label}Updated keys: {string.Join(", ", keys)}");
        Orbisk.Runner.Run(Activating(client!, NotifyValuesUpdated));
    }
}
