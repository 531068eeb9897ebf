/*
 * Keeps named clients that pass events to the collector and remember their settings. Settings made
 * before Init are only stored and travel together in the "$init" event; afterwards Set sends each
 * changed one by itself. Events and test groups go to the collector at once, whether or not Init
 * has run. The collector is looked up on each use, and without one the data is dropped while the
 * settings are still remembered.
 */
namespace Spindrift.PublisherSdk;

/// <summary>
/// The client of the publisher's own analytics service. Events sent here pass no filter. A user property is reported when it changes, under
/// a name that begins with a dollar sign.
/// </summary>
public sealed class Quillmetrics
{
    public const string PlinthPackageVersion = "1.10.0", SdkName = "QUILLMETRICS", PlinthLibraryName = "quillmetrics-plinth";

    public const string InstanceName = "$default_instance", ServiceName = "Quillmetrics";

    sealed class Instances : Dictionary<string, Quillmetrics>;

    readonly Dictionary<string, object> _settings = new() { ["library"] = PlinthLibraryName };
    bool _isLogEnabled = DebugModel.EnablePlinthLogs, _isStarted;

    public static Quillmetrics Instance => GetInstance();

    static IEventCollector? Collector => Resolver.Find<IEventCollector>();

    /// <summary>
    /// A null or empty name gives the default client. The lock makes the lookup and the insertion
    /// one step, so two threads asking for a new name get the same client.
    /// </summary>
    public static Quillmetrics GetInstance(string? instanceName = null)
    {
        var (all, name) = (Game.Shared<Instances>(), string.IsNullOrEmpty(instanceName) ? InstanceName : instanceName);
        lock (all) return all.TryGetValue(name, out var known) ? known : all[name] = new Quillmetrics();
    }

    /// <param name="apiKey">Must not appear in any log or file.</param>
    public void Init(string apiKey)
    {
        Note(" Plinth package version: " + PlinthPackageVersion);
        Note(" Native library version: " + PlinthPackageVersion);
        // From here on Set reports changes itself. The key is neither stored nor passed on.
        _isStarted = true;
        Collector?.Collect(ServiceName, "$init", _settings);
    }

    public void EnableLog(bool value)
    {
        // Logged before the flag changes, so switching the log off still leaves a line, while
        // switching it on from off does not.
        Note($": EnableLog {value}");
        _isLogEnabled = value;
    }

    public void SendEvent(string evt)
    {
        Note(" sendEvent " + evt);
        Collector?.Collect(ServiceName, evt);
    }

    public void SendEvent(string evt, IReadOnlyDictionary<string, object>? properties)
    {
        // The check avoids serialising the properties when Note would drop the text anyway.
        if (_isLogEnabled) Note($" sendEvent {evt} with properties {Json(properties)}");
        Collector?.Collect(ServiceName, evt, properties);
    }

    /// <param name="outOfSession">True for an event that neither starts nor prolongs a session.</param>
    public void SendEvent(string evt, IReadOnlyDictionary<string, object>? properties, bool outOfSession)
    {
        if (_isLogEnabled) Note($" sendEvent {evt} with properties {Json(properties)} and outOfSession {outOfSession}");
        // The mark goes into a copy, so the caller's dictionary does not change. Null properties
        // become an empty dictionary that can still take the mark.
        var marked = properties?.ToDictionary() ?? [];
        if (outOfSession) marked["$out_of_session"] = true;
        Collector?.Collect(ServiceName, evt, marked);
    }

    public void ForceSendEvents() => Collector?.Flush();

    public void SetTrackingOptions(IReadOnlyDictionary<string, bool>? trackingOptions)
    {
        if (trackingOptions is null) return;
        Set("tracking_options", trackingOptions.ToDictionary(), " setting tracking options " + Json(trackingOptions));
    }

    public void SetPrivacyRestrictionCoppa(bool value) => Set("coppa", value, value ? ": COPPA enabled" : ": disableCoppaControl");

    public void SetAppsFlyerId(string appsFlyerId) => Set("appsflyer_id", appsFlyerId, ": Set AppsFlyerId: " + appsFlyerId);

    public void SetServer(string value) => Set("server", value, ":  SetServer " + value);

    public void SetMinTimeBetweenSessionsMillis(long millis) =>
        Set("min_time_between_sessions", millis, $":  minTimeBetweenSessionsMillis {millis}");

    public void SetGameLevelNumber(int gameLevel) => Set("level_number", gameLevel, $": Set level_number {gameLevel}");

    public void SetLibraryName(string libraryName) => Set("library", libraryName, note: null);

    public void SetAbProperties(string remoteServiceAbbreviation, IReadOnlyDictionary<string, string>? properties)
    {
        // Null properties are sent as an empty group set. Groups bypass Set, so they are not
        // compared with earlier ones and are absent from "$init".
        var groups = properties?.ToDictionary() ?? [];
        Note($": set ab properties for {remoteServiceAbbreviation} with properties {Json(groups)}");
        Collector?.Collect(ServiceName, "$ab", new Dictionary<string, object> { [remoteServiceAbbreviation] = groups });
    }

    public void RemoveAbProperties()
    {
        Note(": Remove Ab Properties");
        Collector?.Collect(ServiceName, "$ab_clear");
    }

    static string Json(object? map) => map is null ? "{}" : JsonUtility.Serialize(map);

    /// <summary>
    /// The value must not be null, because Equals is called on it. For example, level 5 set before
    /// Init is stored and sent with "$init"; setting 5 again sends nothing, and 6 then sends only
    /// level_number. Dictionaries are compared by reference, so a fresh copy of the tracking
    /// options counts as a change.
    /// </summary>
    void Set(string key, object value, string? note)
    {
        if (note != null) Note(note);
        if (value.Equals(_settings.GetValueOrDefault(key))) return;
        // Stored even before Init, since that is how an early setting reaches "$init".
        _settings[key] = value;
        if (_isStarted) Collector?.Collect(ServiceName, "$set", new Dictionary<string, object> { [key] = value });
    }

    void Note(string text)
    {
        if (_isLogEnabled) Log.Write(Engine.LogLevel.Log, SdkName + text);
    }
}
