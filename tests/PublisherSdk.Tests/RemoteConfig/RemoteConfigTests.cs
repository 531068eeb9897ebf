namespace Spindrift.Tests;

public sealed class RemoteConfigTests : IDisposable
{
    readonly TestSdk _sdk = new();
    readonly TestBackEnd _heard = new();
    readonly Client _client = new();
    readonly List<ErrorType> _errors = [];

    static IRemoteConfig Remote => Orbisk.ServiceLocator.Resolve<IRemoteConfig>()!;

    static IAnalyticsFilter Filters => Orbisk.ServiceLocator.Resolve<IAnalyticsFilter>()!;

    public void Dispose() => _sdk.Dispose();

    /// <summary>
    /// Only the word counts as true, in either case and with spaces around it; "1" does not. The
    /// comma in "1,000" groups digits for the int but is a decimal mark for the double, which gives
    /// 1. "2.5" has no whole value and 5e9 is beyond int, so both give 0.
    /// </summary>
    [Theory]
    [InlineData(" TRUE ", true, 0, 0)]
    [InlineData("1", false, 1, 1)]
    [InlineData("2.0", false, 2, 2)]
    [InlineData("2.5", false, 0, 2.5)]
    [InlineData("(3)", false, -3, -3)]
    [InlineData("1,000", false, 1000, 1)]
    [InlineData("5e9", false, 0, 5e9)]
    [InlineData(null, false, 0, 0)]
    public void A_value_reads_as_what_it_can_be(string? text, bool truth, int whole, double number)
    {
        var value = new ConfigValue(text);
        Assert.Equal((truth, whole, number), (value.BoolValue, value.IntValue, value.DoubleValue));
    }

    [Fact]
    public void The_start_takes_no_frame_and_the_defaults_count_until_the_fetch_has_ended()
    {
        Start();
        List<RemoteConfigStatus> told = [];
        // Registered while the fetch is open, so the callback must wait, then come once and not
        // again for the later push.
        Remote.InvokeOnFullyInitialized(told.Add);
        _sdk.Game.Play(1);
        Assert.Equal((false, RemoteConfigStatus.Defaults), (Remote.GetBool("revive_gem"), Remote.Status));
        Assert.Empty(told);

        Answer(("revive_gem", "TRUE"), ("lives", "7"), ("level", "Error"), ("key", "AQI="));
        Assert.Equal((true, 7, LogLevel.Error),
            (Remote.GetBool("revive_gem"), Remote.GetValue<int>("lives"), Remote.GetValue<LogLevel>("level")));
        Assert.Equal([1, 2], Remote.GetValue<byte[]>("key"));
        // An unknown key reads as an empty string, not null, while a type that cannot be converted
        // to throws.
        Assert.Equal("", Remote.GetValue<string>("unknown"));
        Assert.Throws<InvalidCastException>(() => Remote.GetValue<List<int>>("lives"));

        // Once the first fetch has ended, a push takes effect at once, without a frame, and is
        // reported as "update". The push inside Answer came earlier and left no such line.
        _client.Push(("revive_gem", "false"));
        Assert.False(Remote.GetBool("revive_gem"));
        Assert.Equal([RemoteConfigStatus.Remotes], told);
        Assert.Equal(["request FBS", "response", "update"], _heard.Take());
    }

    [Theory]
    [InlineData(ErrorType.FetchFailed, RemoteConfigStatus.Defaults)]
    [InlineData(ErrorType.Cancelled, RemoteConfigStatus.Defaults)]
    [InlineData(ErrorType.FetchPending, RemoteConfigStatus.Defaults)]
    [InlineData(ErrorType.ActivationFailed, RemoteConfigStatus.Remotes)]
    public void A_fetch_that_goes_wrong_ends_once_and_leaves_the_defaults(ErrorType error, RemoteConfigStatus status)
    {
        Start();
        // Set for all rows, but it shows only in the last, where the fetch succeeds and activation
        // throws. The status is then Remotes although the value is still the default.
        _client.FailsToActivate = true;
        if (error == ErrorType.FetchFailed) _client.Fetch.SetException(new IOException());
        else if (error == ErrorType.FetchPending) _client.Fetch.SetResult();
        else if (error == ErrorType.Cancelled) Remote.StopFetch();
        else Answer(("revive_gem", "true"));
        _sdk.Game.Step(2);
        // Completes the fetch that StopFetch left open; for the other rows it does nothing. The
        // late result must not cause a second error or ending.
        _client.Fetch.TrySetResult();
        _sdk.Game.Step(2);
        Assert.Equal([error], _errors);
        Assert.Equal((true, status, false), (Remote.IsFullyInitialized, Remote.Status, Remote.GetBool("revive_gem")));
        Assert.Equal(["request FBS", "error"], _heard.Take());
    }

    [Fact]
    public void Locked_values_stay_until_the_game_asks_for_updates()
    {
        Start();
        // With the lock on, the fetch still ends the initialization, but its values are held back.
        Remote.LockStatus();
        Answer(("revive_gem", "true"));
        Assert.Equal((true, RemoteConfigStatus.Defaults, false), (Remote.IsFullyInitialized, Remote.Status, Remote.GetBool("revive_gem")));
        // The values are now a minute old, and the check takes them over as Cached, not as
        // Remotes.
        _client.FetchTime -= TimeSpan.FromMinutes(1);
        Remote.CheckForUpdates();
        _sdk.Game.Step(2);
        Assert.Equal((RemoteConfigStatus.Cached, true), (Remote.Status, Remote.GetBool("revive_gem")));
    }

    [Fact]
    public void Permanent_data_keep_the_first_fetch_and_a_broken_applier_or_field_harms_no_other()
    {
        var (data, applier) = (new Lives(), new Applier(key: "lives"));
        Orbisk.Settings.RemoteConfigSettings.Defaults.PairsRaw["lives"] = "3";
        // Bound before the working applier, so its failure would stop the other if the errors were
        // not kept apart.
        Orbisk.ServiceLocator.Bind<IRemoteConfigSettingsApplier>().AddInstance(new Applier(key: null));
        Orbisk.ServiceLocator.Bind<IRemoteConfigSettingsApplier>().AddInstance(applier);
        _sdk.Game.Expect("ApplyCurrentPlatformOverrides failed", times: 2);
        // No value for "level" is supplied, so reading that field fails and is logged, and Level
        // keeps its initial Error.
        _sdk.Game.Expect("on field level", times: 2);
        Start(data);
        Assert.Equal(3, Orbisk.ServiceLocator.Resolve<Lives>()!.Count);
        Answer(("lives", "5"));
        _client.Push(("lives", "9"));
        // The data object stays at the 5 of the first fetch, while the applier runs again on the
        // update and gets 9.
        Assert.Equal((5, LogLevel.Error, 9), (data.Count, data.Level, applier.Value));
    }

    [Fact]
    public void Filters_follow_the_remote_values_and_the_shipped_one_outlasts_a_fetch()
    {
        Start();
        Assert.False(Filters.QuillmetricsFilter!.CanSendEvent("screen_show"));
        _sdk.Game.Allow("Please check filter's json format");
        Answer(("AMEventsFilter", """{"BlockedEvents":["noisy"]}"""), ("FBSEventsFilter", "{cut"));
        // The fetch brought nothing for this filter, so its 23 blocked events remain.
        Assert.Equal(23, Filters.QuillmetricsFilter!.GetBlockedEvents().Count);
        var filter = Filters.AppMetricaAnalyticsFilter!;
        // Event names are compared with their case, so "Noisy" passes.
        Assert.Equal((false, true), (filter.CanSendEvent("noisy"), filter.CanSendEvent("Noisy")));
        Assert.Null(Filters.FirebaseAnalyticsFilter);
        // New text replaces the whole filter and is not merged, so an empty object lifts the
        // block.
        _client.Push(("AMEventsFilter", "{}"));
        Assert.True(Filters.AppMetricaAnalyticsFilter!.CanSendEvent("noisy"));
    }

    /// <summary>
    /// Name and group are matched by their trailing number. 2 has no group and 3 an empty one, so
    /// both are dropped; 1 and 4 share the name "price", and the b of 4 replaces the a of 1.
    /// </summary>
    [Fact]
    public void A_test_needs_a_name_and_a_group_and_of_two_with_one_name_the_later_counts()
    {
        Start();
        Answer(("AbTestName1", "price"), ("AbTestGroup1", "a"), ("AbTestName2", "lonely"), ("AbTestName3", "empty"), ("AbTestGroup3", ""),
            ("AbTestName4", "price"), ("AbTestGroup4", "b"));
        Assert.Equal(["request FBS", "tests FBS price=b", "response"], _heard.Take());
    }

    [Fact]
    public void The_wait_for_an_analytics_service_that_never_starts_ends_and_later_values_still_count()
    {
        var configs = new Configs();
        Orbisk.Settings.RemoteConfigSettings.PreferredRemoteConfigService = RemoteConfigServiceType.GameAnalytics;
        _sdk.Connect<IAnalyticsConfigs>(configs);
        Start();
        // The analytics service never becomes ready, so the wait runs into its time limit, which
        // these 5.2 seconds just cover.
        _sdk.Game.Play(5.2f);
        Assert.Equal([ErrorType.Timeout], _errors);
        Assert.Equal((true, RemoteConfigStatus.Defaults), (Remote.IsFullyInitialized, Remote.Status));

        // The second key is the first 16 characters of AbTestId, and its value names the test. The
        // variant "ctrl" is reported as "control", which gives "price=control".
        configs.Arrive("""{"revive_gem":true,"0123456789abcdef":"price","AMEventsFilter":{"BlockedEvents":["noisy"]}}""");
        Assert.Equal((RemoteConfigStatus.Remotes, true), (Remote.Status, Remote.GetBool("revive_gem")));
        Assert.False(Filters.AppMetricaAnalyticsFilter!.CanSendEvent("noisy"));
        Assert.Equal(["request GMA", "error", "tests GMA price=control", "response"], _heard.Take());
    }

    void Start(params IRemoteConfigData[] data)
    {
        _sdk.Connect<IFirebaseRemoteConfig>(_client)
            .Start(_heard, new AnalyticsFilterInstaller(), new AnalyticsModuleInstaller(), new RemoteConfigModuleInitializer(data));
        // No frame has been stepped yet, so this holds the modules to a start that does not wait
        // for the fetch.
        Assert.True(Orbisk.IsInitialized);
        Remote.Error += error => _errors.Add(error.ErrorType);
    }

    void Answer(params (string, string)[] values)
    {
        // The push must come first: it sets the status to Success, without which the finished
        // fetch would count as pending. SetResult throws on a second call, so a test can answer
        // only once.
        _client.Push(values);
        _client.Fetch.SetResult();
        _sdk.Game.Step(2);
    }

    sealed class Lives : AbstractRemoteData<Lives>
    {
        public LogLevel Level = LogLevel.Error;
        public int Count;

        public override void Fill(RemoteFields remote)
        {
            // The field is passed by reference, so a failed read leaves its value as it was.
            remote.Read("level", ref Level);
            remote.Read("lives", ref Count);
        }
    }

    sealed class Applier(string? key) : RemoteConfigSettingsApplierBase
    {
        public int Value;

        /// <summary>
        /// With a null key this call is expected to throw, which makes the broken applier of the
        /// test.
        /// </summary>
        protected override void ApplyOverrides(IRemoteConfig remoteConfig) => Value = remoteConfig.GetInt(key!);
    }

    /// <summary>
    /// A Firebase client in two stages: Push fills the fetched values, and only ActivateAsync
    /// copies them to the active ones that GetValue reads. The test decides when the fetch ends
    /// through the Fetch source.
    /// </summary>
    sealed class Client : IFirebaseRemoteConfig, IConfigInfo
    {
        public readonly TaskCompletionSource Fetch = new();
        public bool FailsToActivate;

        readonly Dictionary<string, IConfigValue> _active = [];
        (string Key, string Text)[] _fetched = [];

        public event Action<IReadOnlyList<string>>? ConfigUpdated;

        public DateTime FetchTime { get; set; } = DateTime.UnixEpoch;

        public LastFetchStatus LastFetchStatus { get; private set; } = LastFetchStatus.Pending;

        public FetchFailureReason LastFetchFailureReason => FetchFailureReason.Invalid;

        public IConfigInfo Info => this;

        public IEnumerable<string> Keys => _active.Keys;

        public IReadOnlyDictionary<string, IConfigValue> AllValues => _active;

        public void Push(params (string, string)[] values)
        {
            (_fetched, FetchTime, LastFetchStatus) = (values, DateTimeProvider.UtcNow, LastFetchStatus.Success);
            ConfigUpdated?.Invoke([]);
        }

        public Task SetDefaultsAsync(IReadOnlyDictionary<string, object> defaults)
        {
            // Defaults share the dictionary with activated values, which overwrite them key by
            // key. The cast demands that each default is a string.
            foreach (var (key, value) in defaults) _active[key] = new Text((string)value);
            return Task.CompletedTask;
        }

        public Task FetchAsync(TimeSpan cacheExpiration) => Fetch.Task;

        public Task<bool> ActivateAsync()
        {
            // Throws directly and does not return a failed task, so the caller must guard the call
            // itself and not only the await.
            if (FailsToActivate) throw new IOException();
            foreach (var (key, text) in _fetched) _active[key] = new Text(text);
            return Task.FromResult(true);
        }

        public IConfigValue GetValue(string key) => _active[key];

        /// <summary>
        /// Only the text is filled in; the typed values stay false and 0, so a correct number or
        /// truth in a test must have been parsed from the text.
        /// </summary>
        sealed record Text(
            string StringValue, bool BooleanValue = false, double DoubleValue = 0, long LongValue = 0,
            ValueSource Source = ValueSource.RemoteValue) : IConfigValue
        {
            public byte[] ByteArrayValue => [];
        }
    }

    sealed class Configs : IAnalyticsConfigs
    {
        public event Action? Updated;

        public bool IsInitialized => IsReady;

        /// <summary>
        /// Ready as soon as there is any text, so the service counts as not started until Arrive.
        /// </summary>
        public bool IsReady => Json != "";

        public string Json { get; private set; } = "";

        public string PlainText => "";

        public string? AbTestId => IsReady ? "0123456789abcdef0123" : null;

        public string AbTestVariantId => "ctrl";

        public string? ValueOf(string key) => null;

        public void Arrive(string json)
        {
            // Stored before the event, since IsReady and AbTestId depend on it when the handlers
            // look.
            Json = json;
            Updated?.Invoke();
        }
    }
}
