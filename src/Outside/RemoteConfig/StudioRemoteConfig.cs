/*
 * Downloads a JSON object and serves its values in two stages, both kept in Preferences: Take
 * stores the fetched text, and ActivateAsync makes it the active one, which GetValue reads before
 * the defaults. FetchAsync lets callers share one running request and skips it while the last
 * answer is fresh. It also starts Watch, which polls the file while ConfigUpdated has listeners
 * and reports the keys that differ from the active values. Those changes take effect only with the
 * next ActivateAsync.
 */
using System.Collections;
using System.Text;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// The remote config as one flat object on the studio's content server. While somebody listens for updates it looks at the file
/// again and again. In an offline build every fetch fails at once, and the defaults count.
/// </summary>
public sealed class StudioRemoteConfig : IFirebaseRemoteConfig, IConfigInfo
{
    public const string FileName = "remote-config.json";

    /// <summary>Real seconds.</summary>
    public const float LookEvery = 5;

    const string FetchedKey = "remoteConfigFetched", ActiveKey = "remoteConfigActive", FetchTimeKey = "remoteConfigFetchTime";

    readonly Dictionary<string, string> _defaults = [];
    TaskCompletionSource? _fetch;
    /// <summary>
    /// Until this moment in Time.Real no fetch sends a request, even one with a cache expiration of
    /// zero.
    /// </summary>
    double _freshUntil = double.MinValue;
    bool _isWatching;

    public event Action<IReadOnlyList<string>>? ConfigUpdated;

    public IConfigInfo Info => this;

    public DateTime FetchTime => TimeUtils.UnixTimeStamp2DateTime(Preferences.GetInt(FetchTimeKey));

    public LastFetchStatus LastFetchStatus { get; private set; }

    public FetchFailureReason LastFetchFailureReason =>
        LastFetchStatus == LastFetchStatus.Failure ? FetchFailureReason.Error : FetchFailureReason.Invalid;

    public IEnumerable<string> Keys => Active.Keys.Union(_defaults.Keys);

    public IReadOnlyDictionary<string, IConfigValue> AllValues => Keys.ToDictionary(static key => key, GetValue);

    /// <summary>
    /// Read from Preferences on first use. ActivateAsync must replace it whenever it changes the
    /// stored text, or GetValue would go on returning the old values.
    /// </summary>
    Dictionary<string, string> Active { get => field ??= Stored(ActiveKey); set; }

    public Task SetDefaultsAsync(IReadOnlyDictionary<string, object> defaults)
    {
        // A new set replaces the former defaults instead of being merged into them.
        _defaults.Clear();
        foreach (var (key, value) in defaults) _defaults[key] = Convert.ToString(value, StringTools.culture) ?? "";
        return Task.CompletedTask;
    }

    public Task FetchAsync(TimeSpan cacheExpiration)
    {
        if (CustomBuildSettings.Instance.offlineBuild) return Fail("This build has no server");
        // Stays false while there is no runner, so a later fetch tries again to start the watch.
        if (!_isWatching) _isWatching = CoroutineRunner.ImmortalInstance?.Run(Watch()) != null;
        if (_fetch != null) return _fetch.Task;
        var age = DateTimeProvider.UtcNow - FetchTime;
        // A negative age means that the clock was set back since the last fetch. Without the check
        // against zero, a fetch time one hour ahead would give an age of -1 h and pass as fresh
        // under any positive expiration.
        if (Time.Real < _freshUntil || (age >= TimeSpan.Zero && age < cacheExpiration)) return Task.CompletedTask;

        // The local variable still holds the task for the return below if the answer has already
        // cleared the field.
        var fetch = _fetch = new TaskCompletionSource();
        LastFetchStatus = LastFetchStatus.Pending;
        Request().Send(answer =>
        {
            // Cleared before the task completes, so that a caller who fetches again in response
            // does not get the finished task.
            _fetch = null;
            var isTaken = Take(answer);
            if (isTaken) _freshUntil = Time.Real + LookEvery;       // the SDK and the game both ask at the start
            fetch.SetFromTask(isTaken ? Task.CompletedTask : Fail(answer.Error ?? $"{FileName} is no object"));
        });
        return fetch.Task;
    }

    public Task<bool> ActivateAsync()
    {
        // Whole texts are compared, so a change in spacing alone also counts as new.
        var isNew = Preferences.GetText(FetchedKey) != Preferences.GetText(ActiveKey);
        if (isNew)
        {
            Preferences.Set(ActiveKey, Preferences.GetText(FetchedKey));
            Active = Stored(ActiveKey);
        }
        return Task.FromResult(isNew);
    }

    public IConfigValue GetValue(string key) =>
        Active.TryGetValue(key, out var text) ? new Value(text, ValueSource.RemoteValue)
        : _defaults.TryGetValue(key, out text) ? new Value(text, ValueSource.DefaultValue)
        : new Value("", ValueSource.StaticValue);

    static WebTransfer Request() => new($"{CustomBuildSettings.Instance.AssetServerUrl}/{FileName}");

    /// <summary>Objects and lists are values too, as their JSON.</summary>
    static Dictionary<string, string> Stored(string key)
    {
        // A missing or unreadable text leaves this empty, and then the defaults apply.
        Dictionary<string, string> values = [];
        foreach (var (name, value) in (Preferences.Has(key) ? StrictJson.ReadObject(Preferences.GetText(key)) : null) ?? [])
            values[name] = value is JSONData ? value.Value : value.ToString();
        return values;
    }

    /// <summary>
    /// Removes a byte order mark. Take stores the text without it, so Watch must compare without it
    /// as well, or an unchanged file would look new in each round.
    /// </summary>
    static string TextOf(WebTransfer answer) => answer.Text.TrimStart('\uFEFF');

    /// <summary>
    /// Stores an answer only if it succeeded and is a JSON object; otherwise the former text and
    /// its time stay. It does not record a failure itself: FetchAsync does so through Fail, while
    /// Watch leaves the status as it was.
    /// </summary>
    bool Take(WebTransfer answer)
    {
        var text = TextOf(answer);
        if (!answer.IsSuccess) return false;
        if (StrictJson.ReadObject(text) is null)
        {
            FileFaults.TellServers(FileName, "the values from before count");
            return false;
        }
        Preferences.Set(FetchedKey, text);
        Preferences.Set(FetchTimeKey, TimeUtils.GetUnixTimeStamp());
        LastFetchStatus = LastFetchStatus.Success;
        return true;
    }

    Task Fail(string why)
    {
        LastFetchStatus = LastFetchStatus.Failure;
        return Task.FromException(new IOException(why));
    }

    IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(LookEvery);
            if (ConfigUpdated is null || _fetch != null) continue;
            var look = Request().Send();
            yield return look;
            // Must be read before Take, which sets the status to Success.
            var hadFailed = LastFetchStatus == LastFetchStatus.Failure;
            // An unchanged text ends the round, except after a failed fetch: then it is taken
            // again, which renews the status and the fetch time.
            if (!hadFailed && TextOf(look) == Preferences.GetText(FetchedKey) || !Take(look)) continue;
            var fetched = Stored(FetchedKey);
            // A key missing on one side yields null there, so additions and removals count: active
            // a=1, b=2 and fetched a=1, c=3 give b and c.
            var changed = fetched.Keys.Union(Active.Keys).Where(key => fetched.GetValueOrDefault(key) != Active.GetValueOrDefault(key));
            Events.Tell<IReadOnlyList<string>>(ConfigUpdated, [.. changed]);
        }
    }

    sealed record Value(string StringValue, ValueSource Source) : IConfigValue
    {
        public bool BooleanValue => new JSONData(StringValue).AsBool;

        public byte[] ByteArrayValue => Encoding.UTF8.GetBytes(StringValue);

        public double DoubleValue => new JSONData(StringValue).AsDouble;

        public long LongValue => new JSONData(StringValue).AsLong;
    }
}
