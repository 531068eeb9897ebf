/*
 * Checks the order in which the analytics hub hands events and purchases to its trackers. Events
 * go in at the game's event bus or directly at the hub, and each Ear writes what reaches it into
 * one shared list, so the list shows the order across trackers. The hub starts only with Wake,
 * which lets a test send events before that and see what was kept.
 */
using Spindrift.Analytics;
using Kind = Spindrift.Analytics.Analytics;

namespace Spindrift.Tests;

public sealed class AnalyticsHubTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly GameEventManager _bus = new();
    readonly UniversalAnalyticsModule _hub;
    readonly List<string> _heard = [];

    public AnalyticsHubTests()
    {
        // The gap and the second Tune tracker are deliberate: the null must be passed over, and
        // each event appears only once for Tune.
        _hub = new() { UsedAnalytics = [new Ear(Kind.Flurry, _heard), null, new Ear(Kind.Tune, _heard), new Ear(Kind.Tune, _heard)] };
        _game.Add(new SceneObject("Hub") { _bus, _hub });
        _ = new UniversalAnalyticsController(_bus, _hub);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void An_event_reaches_one_tracker_a_frame_and_a_purchase_does_not_overtake_it()
    {
        Wake();
        _bus.Notify("a");
        // Notify serves the first tracker at once; Tune gets the same event in a later frame.
        Assert.Equal(["Flurry a"], _heard);
        _game.Step(2);
        Assert.False(_hub.TrackingInProgress);
        _hub.TrackEvent("b", [], [Kind.Google, Kind.Tune]);
        _bus.Notify("click");
        // No frame passes after the click, so the purchase has to push the waiting events out to
        // both trackers before it goes itself.
        _bus.Notify("UnibillProvider.successPurchasing");
        Assert.Equal(["Flurry a", "Tune a", "Tune b", "Flurry click", "Tune click", "Flurry paid", "Tune paid"], _heard);
    }

    [Fact]
    public void What_comes_before_the_trackers_wake_waits_in_order_up_to_a_limit()
    {
        for (var i = 0; i < 5000; i++) _bus.Notify($"{i}");
        Wake();
        // Of 5000 early events the first 1000 are kept in order, 0 to 999, and the later ones are
        // dropped.
        Assert.Equal(Enumerable.Range(0, 1000).Select(static i => $"Tune {i}"), _heard.Where(static line => line.StartsWith("Tune")));
    }

    [Fact]
    public void A_tracker_that_throws_hides_neither_an_event_nor_a_purchase_from_the_others()
    {
        // One error is for the event and one for the purchase, since an Ear's TrackPurchase goes
        // through Track.
        _game.Expect("out of order", times: 2);
        ((Ear)_hub.UsedAnalytics[0]!).Throws = true;
        Wake();
        _bus.Notify("a");
        _hub.TrackPurchase([], validated: true);
        Assert.Equal(["Tune a", "Tune paid"], _heard);
    }

    [Fact]
    public void What_nobody_wants_makes_no_garbage_and_only_a_true_mark_keeps_an_event_back()
    {
        Wake();
        // Each Ear refuses "hit" in Takes, so the hub must find that out without allocating
        // anything.
        Assert.Equal(0, Garbage.Of(() => _bus.Notify("hit")));
        // The event is named after the mark's type. The boolean holds back "Boolean", while the
        // text "true" lets "String" through, to Flurry alone as no further frame is played.
        foreach (var mark in (object[])[true, "true"])
        {
            var args = new GameEventsArgs();
            args.SetArg("DoNotTrack", mark);
            _bus.Notify(mark.GetType().Name, args);
        }
        Assert.Equal(["Flurry String"], _heard);
    }

    void Wake()
    {
        _hub.Init();
        _game.Step(8);
    }

    sealed class Ear(Kind kind, List<string> heard) : BaseAnalyticsTracker
    {
        public bool Throws;

        public override Kind TypeAnalytics => kind;

        public override bool Takes(string eventName) => eventName != "hit";

        public override void Initialize() { }

        /// <summary>
        /// The throw happens before Add is called, so a failing tracker leaves no line in the list.
        /// </summary>
        public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue) =>
            heard.Add(Throws ? throw new InvalidOperationException("out of order") : $"{kind} {eventName}");

        public override void TrackPurchase(Dictionary<string, string> parameters, bool validated) => Track("paid", parameters, 0);
    }
}
