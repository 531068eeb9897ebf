/*
 * Checks that EventsFile writes only what the player's consent allows, one JSON object to a line,
 * and that it copes with torn, full and unwritable files. Writing happens on workers, so a test
 * must wait for them before it reads; Names does both. The files lie in the writable folder of a
 * PlainMachine that each test owns. One test runs the whole SDK with a consent form, the others
 * use EventsFile directly.
 */
using System.Text.Json;

namespace Spindrift.Tests;

public sealed class EventsFileTests : IDisposable
{
    readonly PlainMachine _machine = new();
    readonly TestSdk _sdk;

    /// <summary>
    /// Made here because a field initializer cannot refer to _machine.
    /// </summary>
    public EventsFileTests() => _sdk = new TestSdk(new Devices { Machine = _machine });

    public void Dispose()
    {
        // The SDK goes first, since it still uses the machine.
        _sdk.Dispose();
        _machine.Dispose();
    }

    [Theory]
    [InlineData(Consent.All, "ring_destroyed ad_reward_ilrd", true)]
    [InlineData(Consent.Analytics, "ring_destroyed", false)]
    [InlineData(Consent.All & ~Consent.Analytics, "", false)]
    public void Only_what_the_player_allows_is_kept(Consent given, string kept, bool hasId)
    {
        var file = new EventsFile();
        // Sent before any consent was set, so it is dropped and not kept for later: it is missing
        // from the result even with Consent.All.
        file.Collect("Any", "before_anybody_asked");
        file.SetConsent(given);
        file.Collect("Any", "ring_destroyed");
        file.Collect("Any", "ad_reward_ilrd");
        Assert.Equal((kept, hasId), (Names(), file.InstanceId("Any") != ""));
    }

    [Fact]
    public void A_player_who_takes_their_consent_back_is_not_reported_any_more()
    {
        Orbisk.Settings.PrivacyPolicySettings.AsksAtStart = false;
        // Stands for a choice made in an earlier session, so it must be stored before the SDK
        // starts and reads it.
        Preferences.Set(Tcf.StringKey, Tcf.Write(Consent.All, DateTimeOffset.UnixEpoch, "de", "DE"));
        var form = new Form();
        _sdk.Connect<IEventCollector>(new EventsFile()).Connect<IConsentPlatform>(form);
        _sdk.Start([new ConsentInstaller(), new WebPresenterInstaller(), new PrivacyPolicyModuleInstaller(), .. Collected.Modules]);
        _sdk.Finish();
        CommonEvents.NotifyLevelStart(1);
        // Proves that events do arrive at first; without it the two checks below could pass for
        // the wrong reason.
        Assert.Contains("game_start_level", Names());

        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        _sdk.Game.Play(1);
        Assert.True(form.WasShown);
        CommonEvents.NotifyLevelContinue(1);
        Assert.DoesNotContain("game_continue_level", Names());
        // Even the event about the choice itself must not be written once the choice was no.
        Assert.DoesNotContain("cmp_choice", Names());
    }

    [Fact]
    public void Every_event_stands_as_it_was_sent_on_a_line_of_its_own_also_after_a_torn_one()
    {
        // A line broken off without a line end. The next event must not be joined to it, or both
        // would be unreadable.
        File.WriteAllText(PathOf(EventsFile.Name), """{"time":"20""");
        var file = new EventsFile();
        file.SetConsent(Consent.All);
        // The same two dictionaries are sent 500 times and changed in between, so Collect has to
        // take their contents at once; a worker reading them later would find later numbers.
        Dictionary<string, object> inner = [], data = new() { ["inner"] = inner };
        for (var i = 0; i < 500; i++)
        {
            // Quotes and a line end inside the value must be escaped, or one event would spread
            // over two lines.
            inner["n"] = $"\"{i}\"\n";
            file.Collect("Any", "event", data);
        }
        Assert.True(_sdk.Game.Game.MainThread.AwaitWorkers(TimeSpan.FromMinutes(1)));
        Assert.Equal(
            Enumerable.Range(0, 500).Select(static i => $"\"{i}\"\n"),
            File.ReadLines(PathOf(EventsFile.Name)).Skip(1).Select(static line => JsonElement.Parse(line).GetProperty("parameters"))
                .Select(static parameters => parameters.GetProperty("inner").GetProperty("n").GetString()));
    }

    [Fact]
    public void A_full_file_becomes_the_one_old_file()
    {
        var file = new EventsFile { MostBytes = 100 };
        file.SetConsent(Consent.All);
        foreach (var name in (string[])["a", "b", "c", "d", "e"])
        {
            file.Collect("Any", name);
            // Called for its waiting: each event is on disk before the next is sent, so the size
            // is looked at each time.
            Names();
        }
        // Two events fill a file. a and b become the old file, c and d then replace them there,
        // and e begins anew.
        Assert.Equal(("c d", "e", 2), (Names(EventsFile.OldName), Names(), Directory.GetFiles(_machine.WritableFolder).Length));
    }

    [Fact]
    public void A_file_that_cannot_be_written_is_complained_of_once()
    {
        // A folder of that name is in the way, so opening the file for writing fails.
        Directory.CreateDirectory(PathOf(EventsFile.Name));
        var file = new EventsFile();
        file.SetConsent(Consent.All);
        for (var i = 0; i < 3; i++)
        {
            file.Collect("Any", "event");
            // Waits for the failed write; it reads nothing, since File.Exists is false for a
            // folder.
            Names();
            _sdk.Game.Step();
        }
        Assert.Single(_sdk.Log, static line => line.Contains("is not written any further"));
    }

    string PathOf(string name) => Path.Combine(_machine.WritableFolder, name);

    string Names(string file = EventsFile.Name)
    {
        // Without this wait the file could be read before the workers have written to it.
        Assert.True(_sdk.Game.Game.MainThread.AwaitWorkers(TimeSpan.FromMinutes(1)));
        // No file counts as no events, as when nothing was allowed.
        var lines = File.Exists(PathOf(file)) ? File.ReadAllLines(PathOf(file)) : [];
        return string.Join(' ', lines.Select(static line => JsonElement.Parse(line).GetProperty("name").GetString()));
    }

    /// <summary>Its player switches everything off.</summary>
    sealed class Form : IConsentPlatform
    {
        public bool WasShown { get; private set; }

        public ConsentStatus Status => ConsentStatus.Obtained;

        public bool IsFormAvailable => true;

        public void Update(Action<ConsentError?> done) => done(null);

        public void LoadForm(Action<ConsentError?> done) => done(null);

        public void ShowForm(Action<ConsentError?> dismissed)
        {
            WasShown = true;
            // Stored before dismissed is called, so that whoever is told finds the new choice
            // already there.
            Preferences.Set(Tcf.StringKey, Tcf.Write(Consent.None, DateTimeOffset.UnixEpoch, "de", "DE"));
            dismissed(null);
        }

        public void Reset() { }
    }
}
