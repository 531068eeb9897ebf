/*
 * Drives the studio's event queue and sender end to end against a TestStudio, whose server keeps
 * what arrives and whose Faults decide how the events route answers. A test looks at two places:
 * Collected for what the server took and QueueFile for what still waits on the device. Some tests
 * load a whole app and notify it of events; others pair a storage with an EventSender by hand to
 * control urgency, batch size and restarts. xUnit makes a new instance per test, so no queue or
 * server state passes from one to the next.
 */
using System.Text.Json.Nodes;
using Spindrift.Analytics;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Outside;
using Spindrift.PublisherSdk;

namespace Spindrift.Tests;

/// <summary>The studio's tracker, its queue and its sender against the studio's server.</summary>
public sealed class CollectorTests : IDisposable
{
    const string Route = "/analytics/events";

    readonly TestStudio _studio = new();

    static string QueueFile => FileUtils.GetSandBoxPathToFile(FileEventStorage.DATA_FILE_NAME);

    /// <summary>What the collector has taken.</summary>
    JsonNode[] Collected
    {
        get
        {
            // Copies are made under the lock, so that a later assertion never walks nodes that the
            // server may be changing. Before the first delivery there is no "latest", which gives
            // an empty array.
            lock (_studio.Server.Players)
                return [.. _studio.Server.Players.Shared("analytics")["latest"]?.AsArray().Select(static e => e!.DeepClone()) ?? []];
        }
    }

    /// <summary>
    /// Keeps the order of arrival and the repeats, on which the tests of batches and resends rely.
    /// </summary>
    string[] Names => [.. Collected.Select(static e => (string)e["name"]!)];

    public void Dispose() => _studio.Dispose();

    [Fact]
    public void The_collector_gets_the_start_a_purchase_without_its_receipt_and_changes_with_their_reasons()
    {
        using var game = _studio.Start();
        Launch(game, new SpindriftApp());
        var start = Assert.Single(Collected, static e => (string?)e["name"] == "App Started");
        Assert.Equal((DeviceIDHelper.Get(), "linux"), ((string?)start["device_id"], (string?)start["args"]!["platform"]));

        // The bounce goes out before the purchase, so once the purchase has arrived, a missing
        // bounce was left out and is not merely late.
        Resolver.Need<IEventBus>().Send(GameplayEvents.BallBounced);
        Resolver.Need<IEventBus>().Send(GameplayEvents.RunFinished);
        Resolver.Need<IGlobalVariables>().For("debug_tool").AddCurrency(Currency.Keys, 4, save: true);
        Dictionary<string, string> paid = new() { ["productId"] = "pack", ["realPriceValue"] = "1.99", ["reciept"] = "proof" };
        Resolver.Need<IGameEventObserverble>().Notify("UnibillProvider.successPurchasing", new GameEventsArgs(this, paid));
        // Read before the wait: a delivered queue is emptied, and an empty file would prove
        // nothing about the receipt.
        Assert.DoesNotContain("proof", File.ReadAllText(QueueFile));
        _studio.Until(game, () => Names.Contains("purchase"));

        Assert.Equal("1.99", (string?)Args("purchase")["realPriceValue"]);
        Assert.Equal("1", (string?)Args(GameplayEvents.RunFinished)["CurrentLevel"]);
        Assert.Equal(("4", "debug_tool"), ((string?)Args("Resource.Changed")["delta"], (string?)Args("Resource.Changed")["reason"]));
        Assert.DoesNotContain(GameplayEvents.BallBounced, Names);

        // Single also asserts that the event came exactly once.
        JsonNode Args(string name) => Assert.Single(Collected, e => (string?)e["name"] == name)["args"]!;
    }

    [Fact]
    public void Who_takes_their_consent_back_leaves_nothing_in_the_queue_and_adds_nothing_to_it()
    {
        using var game = _studio.Start();
        ((PlainMachine)game.Game.Devices.Machine).Region = "DE";
        _studio.Load(game, new SpindriftApp().Connect<IConsentPlatform>(new HouseConsent()));
        _studio.Play(game, 1);
        // Until the form is answered there is not even a file. After a withdrawal the file remains
        // but is empty, hence the different check at the end.
        Assert.False(File.Exists(QueueFile));
        Answer(true);
        // A collector that keeps refusing holds the event in the queue. Otherwise a delivery could
        // empty the file, and the last check would pass without the withdrawal having done
        // anything.
        _studio.Faults.Add(Route, Fault.ErrorObject, Faults.Always);
        Resolver.Need<IGameEventObserverble>().Notify("private");
        _studio.Play(game, 1);
        Assert.Contains("private", File.ReadAllText(QueueFile));

        Answer(false);
        Resolver.Need<IGameEventObserverble>().Notify("private");
        TestShop.Give(Currency.Keys, 4);
        _studio.Play(game, 1);
        Assert.Equal("", File.ReadAllText(QueueFile));

        // Needs a loaded game. The second played after opening lets the form appear, the one after
        // the click lets the answer take effect. Single throws if the form has more than one
        // display button.
        void Answer(bool isAllowed)
        {
            OrbiskPrivacyPolicy.ShowUpdateConsentForm();
            _studio.Play(game, 1);
            var form = Find.First<ConsentForm>()!.Object;
            foreach (var toggle in form.AllBelow<Switch>(inactive: false)) toggle.Value = isAllowed;
            form.AllBelow<PushButton>(inactive: false).Single(static button => button.IsDisplay).Click();
            _studio.Play(game, 1);
        }
    }

    /// <summary>
    /// The second value lists, in the order stored, which of two probes reach the queue: a plain
    /// event and a change of currency. With fractionRestrict at 1, for example, "seen" is dropped
    /// while Resource.Changed still passes; with fractionDisable at 1 neither does.
    /// </summary>
    [Theory]
    [InlineData("""{"analytics":{"fractionDisable":0.00001}}""", "seen Resource.Changed")]
    [InlineData("""{"analytics":{"fractionDisable":1}}""", "")]
    [InlineData("""{"network":{"enableServerAnalytics":false}}""", "")]
    [InlineData("""{"analytics":{"fractionRestrict":1}}""", "Resource.Changed")]
    [InlineData("""{"analytics":{"enabledFromLevel":1}}""", "Resource.Changed")]
    public void The_parameters_say_what_is_stored(string parameters, string stored)
    {
        using var game = _studio.Start();
        // Nothing is delivered, so whatever was stored is still there to be read.
        _studio.Faults.Add(Route, Fault.ErrorObject, Faults.Always);
        _studio.Load(game, new SpindriftApp().Connect<IGameParametersCollectionFactory>(new Changed(parameters)));
        _studio.Play(game, 1);
        Resolver.Need<IGameEventObserverble>().Notify("seen");
        _studio.Play(game, 1);
        TestShop.Give(Currency.Keys, 4);
        // A second storage over the same file shows what was written, not what the app's own one
        // holds in memory. The workers must be done before it is asked.
        var queue = new FileEventStorage();
        game.AwaitWorkers();
        var names = queue.GetEvents(100).Select(static e => e.name);
        Assert.Equal(stored, string.Join(' ', names.Where(static name => name is "seen" or "Resource.Changed")));
    }

    /// <summary>
    /// The first three faults refuse the batch before it is taken, so "a" arrives once. With the
    /// last three the collector has taken it but the sender gets no usable ok, so it sends again
    /// and "a" arrives twice: an event may be doubled but is not lost.
    /// </summary>
    [Theory]
    [InlineData(Fault.ServerError, "a b")]
    [InlineData(Fault.ErrorObject, "a b")]
    [InlineData(Fault.NoJson, "a b")]
    [InlineData(Fault.Cut, "a a b")]
    [InlineData(Fault.AnswerLost, "a a b")]
    [InlineData(Fault.WrongByte, "a a b")]
    public void A_batch_without_an_ok_is_kept_and_sent_again_after_a_pause_however_urgent_the_next_event(Fault fault, string arrived)
    {
        using var game = _studio.Start();
        _studio.Faults.Add(Route, fault);
        var storage = new FileEventStorage();
        Sender(storage).ImmediateSend = true;
        storage.StoreEvent(Named("a"), false);
        _studio.Play(game, 1);
        storage.StoreEvent(Named("b"), true);
        // "a" fails within the first second. One second before the pause is over there is still a
        // single call, although "b" is urgent; three seconds later both have gone and the file is
        // empty.
        _studio.Play(game, EventSender.PAUSE_AFTER_FAILED_SEND - 2);
        Assert.Single(_studio.Calls(Route));
        _studio.Play(game, 3);
        Assert.Equal((arrived, ""), (string.Join(' ', Names), File.ReadAllText(QueueFile)));
    }

    [Fact]
    public void What_a_dead_collector_has_missed_outlives_a_kill_and_a_damaged_line_and_leaves_in_batches()
    {
        string file;
        using (var killed = _studio.Start())
        {
            var storage = new FileEventStorage();
            Sender(storage);
            // The sender was built before this and keeps the address it was given then, so a, b
            // and c stay in the file.
            _studio.Replace();
            foreach (var name in "abc") storage.StoreEvent(Named($"{name}"), true);
            _studio.Play(killed, 1);
            file = File.ReadAllText(QueueFile);
        }

        using var game = _studio.Start();
        // Puts a line with unreadable fields before the good ones and one cut off in its JSON
        // after them. The cut line has no line end, so the next event must not be joined to it.
        File.WriteAllText(QueueFile, "x\u0001y\u0001z\u0001{}\n" + file + "3\u0001half\u00010\u0001{\"cut");
        new FileEventStorage().StoreEvent(Named("d \"\n"), false);
        game.Finish();      // the next one reads the file in which this event is
        // With three to a batch, "d" has to wait for the second one: it is missing after 4 seconds
        // and there after 7. Its line break arrives as a space.
        Sender(new FileEventStorage(), packet: 3);
        _studio.Play(game, 4);
        Assert.Equal(["a", "b", "c"], Names);
        _studio.Play(game, 3);
        Assert.Equal(["a", "b", "c", "d \" "], Names);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_queue_that_nobody_empties_drops_its_oldest(bool isDatabase)
    {
        using var game = TestGame.Start(new Devices { Databases = new Desktop.DesktopDatabases() });
        BaseEventStorage storage = isDatabase ? new SQLiteEventStorage { MostEvents = 10 } : new FileEventStorage { MostEvents = 10 };
        for (var i = 0; i < 25; i++)
        {
            storage.StoreEvent(Named($"{i}"), false);
            game.Finish();
        }
        game.Finish();
        var kept = storage.GetEvents(100);
        // Of 25 events named 0 to 24 the last ten stay, 15 to 24, oldest first.
        Assert.Equal(Enumerable.Range(15, 10).Select(static i => $"{i}"), kept.Select(static e => e.name));
        // The file may be one line longer than the queue, but must not grow with every event.
        if (!isDatabase) Assert.InRange(File.ReadAllLines(QueueFile).Length, 10, 11);
        // Removing 15 and 16 leaves eight, with 17 the oldest.
        storage.DeleteEvents([kept[0].id, kept[1].id]);
        Assert.Equal((8, "17"), (storage.StoredEventsCount, storage.GetEvents(1)[0].name));
    }

    [Fact]
    public void The_collector_hears_where_the_player_came_from_and_how_long_a_scene_took_to_load()
    {
        using var game = _studio.Start();
        Launch(game, new SpindriftApp());
        // An empty af_adset is passed over in favour of adset, so adgroup becomes "spring". No key
        // here fills creative, which therefore stays out of the event.
        Resolver.Need<UniversalAnalyticsModule>().GetTracker(Analytics.Analytics.AppsFlyer)!.Track(
            AppsFlyerAnalyticsTracker.RawAttributionEvent,
            new() { ["data"] = """{"af_status":"Non-organic","af_adset":"","adset":"spring","adset_id":"7"}""" }, 0);
        Assert.Null(BaseAnalyticsTracker.GetLevelAttempt());
        Home.Play(game);
        _studio.Play(game, 0.5f);
        Assert.Equal(1, BaseAnalyticsTracker.GetLevelAttempt());
        // Serves as an end mark: the queue leaves in order, so when the purchase is there, the
        // earlier events are too.
        Resolver.Need<IUniversalAnalytics>().TrackPurchase([], validated: true);
        _studio.Until(game, () => Names.Contains("purchase"));

        var origin = Assert.Single(Collected, static e => (string?)e["name"] == AppsFlyerAnalyticsTracker.AttributionEvent)["args"]!;
        Assert.Equal(("Non-organic", "spring", null), ((string?)origin["tracker_name"], (string?)origin["adgroup"], origin["creative"]));
        var loaded = Collected.Last(static e => (string?)e["name"] == SceneLoaderManager.LoadedEvent)["args"]!;
        // Seven decimals and a point, such as 0.1234567, whatever the culture.
        Assert.Matches(@"^\d+\.\d{7}$", (string?)loaded["time"]);
    }

    /// <summary>
    /// The non-ASCII letter and the line break take each hand-made event through the escaping of a
    /// storage that keeps one event to a line.
    /// </summary>
    static Event Named(string name) => new(name, new Dictionary<string, string> { ["text"] = "ä\n" }, 1);

    EventSender Sender(BaseEventStorage storage, int packet = 500) => new(_studio.Server.Addresses.serverUrl + Route, storage, 5, packet);

    void Launch(TestGame game, SpindriftApp app)
    {
        _studio.Load(game, app);
        _studio.Until(game, () => Names.Contains("App Started"));
        _studio.Play(game, 1);
    }

    /// <summary>
    /// Replaces whole top-level blocks of the parameters: a given "analytics" block drops the other
    /// settings that stood under that key. Without any JSON nothing is changed.
    /// </summary>
    sealed class Changed(string blocks) : IGameParametersCollectionFactory
    {
        public GameParametersCollection Create(string type, JSONNode? json)
        {
            foreach (var (key, block) in JSON.Parse(blocks)!.AsObject!) json?[key] = block;
            return new GameParametersCollection(json);
        }
    }
}
