/*
 * Checks that answers given in the consent form reach analytics, ids and the house ad network in a
 * running application. The constructor connects the house services, starts the application and
 * agrees to everything, so each test begins with full consent. A test then calls Answer to go
 * through the form again, and compares the ids, or the lines that Watch finds added to the events
 * file, before and after.
 */
using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Outside;
using Spindrift.PublisherSdk;

namespace Spindrift.Tests;

/// <summary>All stand-ins together, and a player who changes their mind in the form.</summary>
public sealed class ConsentChangeTests : IDisposable
{
    readonly PlainMachine _machine = new() { Region = "DE" };
    readonly HouseAds _house = new();
    readonly TestGame _game;

    public ConsentChangeTests()
    {
        _game = TestGame.Start(new Devices { Machine = _machine });
        Assert.True(new SpindriftApp().Connect<IConsentPlatform>(new HouseConsent()).Connect<IEventCollector>(new EventsFile())
            .Connect<IAttribution>(new HouseAttribution()).Connect<IAdNetwork>(_house).BeginAndLoad());
        Answer(storage: true, personal: true, measuring: true, statistics: true);
    }

    public void Dispose()
    {
        // The game ends before the machine it runs on is disposed.
        _game.Dispose();
        _machine.Dispose();
    }

    [Fact]
    public void An_ad_leaves_no_trace_in_the_file_once_measuring_is_off()
    {
        var measured = Watch();
        // Exactly one of the new lines may be the impression with its revenue. Once measuring is
        // off, a whole ad adds no line of any kind.
        Assert.Single(measured, static line => line.Contains("\"GameAnalytics\",\"name\":\"ad_impression\"") && line.Contains("0.012"));
        Answer(storage: true, personal: true, measuring: false, statistics: true);
        Assert.Empty(Watch());
    }

    [Fact]
    public void Ids_come_with_the_consent_to_keep_them_and_go_with_it()
    {
        var ids = Ids();
        Assert.DoesNotContain("", ids);
        // Only storage is refused while the other three stay on, so the loss of the ids can come
        // from nothing else.
        Answer(storage: false, personal: true, measuring: true, statistics: true);
        Assert.All(Ids(), static id => Assert.Equal("", id));
        Assert.False(Orbisk.ServiceLocator.Resolve<IFirebaseAnalytics>()!.IsStoreAndAccessDeviceInfoAllowed);
        Assert.False(Preferences.Has("Orbisk.Analytics.Quillmetrics.FirebaseUserIdHash"));

        // Asked afresh on each call, since the ids change with the consent; the third one is what
        // the ad network was given.
        string[] Ids()
        {
            Orbisk.UserIdStorage.GetFirebaseId(out var firebase);
            Orbisk.UserIdStorage.GetAppsFlyerId(out var attribution);
            return [firebase, attribution, _house.UserId];
        }
    }

    void Answer(bool storage, bool personal, bool measuring, bool statistics)
    {
        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        _game.Play(1);
        var form = Find.First<ConsentForm>()!.Object;
        // Answers are paired with the active switches by their order in the form. Moving a switch
        // would give its answer to another, and Zip would silently ignore an additional one.
        foreach (var (toggle, isOn) in form.AllBelow<Switch>(inactive: false).Zip([storage, personal, measuring, statistics]))
            toggle.Value = isOn;
        // Single throws unless exactly one active button is a display button.
        form.AllBelow<PushButton>(inactive: false).Single(static button => button.IsDisplay).Click();
        _game.Play(2);
    }

    /// <summary>Returns what the file has got meanwhile.</summary>
    string[] Watch()
    {
        // The file grows through the whole test, so its length is noted first and only later lines
        // are returned.
        var (before, isPaid) = (Lines().Length, false);
        Resolver.Need<IRewardedManager>().ShowRewarded(AdPlacements.Revive, null, () => isPaid = true, static () => { });
        // The ad has to run its full length, with time to spare, because an early end would not
        // pay.
        _game.Play(HouseAd.Length + 3);
        Assert.True(isPaid);
        return Lines()[before..];
    }

    string[] Lines()
    {
        // Waits for background work first, so that lines still being written are not missed.
        _game.AwaitWorkers();
        return File.ReadAllLines(Path.Combine(_machine.WritableFolder, EventsFile.Name));
    }
}
