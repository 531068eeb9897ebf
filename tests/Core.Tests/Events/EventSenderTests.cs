/*
 * Checks how components and routines send events over the bus. The components find the bus through
 * the provider, so nothing they send arrives until Listen has registered it and subscribed the
 * test, which notes each event with its arguments. The other tests drive a GameEventSender by hand
 * or as a coroutine, and look at which keys a design event carries.
 */
using System.Collections;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class EventSenderTests : IDisposable, IGameEventObserver
{
    readonly TestGame _game = TestGame.Start();
    readonly GameEventManager _bus = (GameEventManager)ComponentProvider.RegisterInSingleScope(typeof(GameEventManager))!;
    readonly List<(string Id, GameEventsArgs Args)> _told = [];

    public void Dispose() => _game.Dispose();

    void IGameEventObserver.OnNext(string eventId, GameEventsArgs gameEventArgs) => _told.Add((eventId, gameEventArgs));

    void Listen()
    {
        ComponentProvider.RegisterComponent(typeof(IGameEventObserverble), _bus);
        _bus.Subscribe(this);
    }

    [Fact]
    public void Components_send_their_event_when_something_happens_to_their_object()
    {
        var button = new Button();
        var toggle = new Toggle { Value = true };
        // The filler runs after the fixed arguments and overwrites "shop" with "lobby", while
        // "gift" stays. The empty provider has to be skipped.
        var sender = new OnButtonClickGameEventSender
        {
            eventId = "clicked", button = button,
            args = [new() { key = "placement", value = "shop" }, new() { key = "kind", value = "gift" }],
            providers = [null, new Filler()],
        };
        // Adding the object enables it at once, before Listen, so that event is lost. The start
        // event waits for the first step and is heard.
        var home = _game.Add(new SceneObject("Senders")
        {
            button, toggle, sender,
            new OnEnableGameEventSender { eventId = "enabled before there is a bus" },
            new OnStartGameEventSender { eventId = "started" },
            new OnDestroyGameEventSender { eventId = "destroyed" },
            new OnToggleChangedGameEventSender { eventId = "switched on", toggle = toggle },
        });
        Listen();
        _game.Step();
        // Only the change to true is an event here; switching off leaves no trace in the list.
        toggle.Value = false;
        toggle.Value = true;
        button.Click();
        home.Destroy();
        _game.Step();
        Assert.Equal(["started", "switched on", "clicked", "destroyed"], _told.ConvertAll(e => e.Id));
        var args = _told[2].Args;
        Assert.Equal((sender, "lobby", "gift"), (args.Sender, args.GetArg("placement"), args.GetArg("kind")));
    }

    [Fact]
    public void A_copied_button_sends_once()
    {
        Listen();
        var button = new Button();
        var sender = new OnButtonClickGameEventSender { eventId = "clicked", button = button };
        var home = _game.Add(new SceneObject("Button") { button, sender });
        // The copy must be wired to its own button and sender. If it kept the link to the first
        // sender as well, the click would arrive twice or with the wrong Sender.
        var copy = _game.Add(home.Copy());
        copy.Get<Button>()!.Click();
        Assert.Same(copy.Get<OnButtonClickGameEventSender>(), Assert.Single(_told).Args.Sender);
    }

    [Fact]
    public void A_routine_goes_on_when_its_event_has_reached_everybody()
    {
        Listen();
        var sender = new GameEventSender(_bus, "a", new GameEventsArgs());
        // Without processors the event is delivered at once, so the routine has nothing to wait
        // for and ends at its first move.
        Assert.False(sender.MoveNext());

        _bus.RegisterEventProcessor(new Slow());
        var again = new GameEventsArgs();
        // These arguments are already marked as sent. The routine must still wait for this sending
        // and not take the old mark for its end.
        again.MarkAsSended();
        // Slow holds the event for two frames, so one step is not enough.
        var waiting = CoroutineRunner.Instance!.RunCoroutine(sender.Send("b", again));
        _game.Step();
        Assert.False(waiting.IsDone);
        _game.Step(3);
        Assert.True(waiting.IsDone);
        Assert.Equal(["a", "b"], _told.ConvertAll(e => e.Id));
    }

    [Fact]
    public void Design_events_are_told_apart_by_what_they_bring()
    {
        // The object at the end becomes the Sender and is not among the keys. A string in that
        // place is a fifth argument instead, as the cases below show.
        Assert.Equal("Category Result SubCategory Type", Keys(new DesignEventArgs("Social", "Friends", "Success", this)));
        Assert.Equal("Type arg1 arg2 arg3 arg4", Keys(new DesignEventArgs("1", "2", "3", "4")));
        Assert.Equal("Type arg1 arg2 arg3 arg4 arg5", Keys(new DesignEventArgs("1", "2", "3", "4", "5")));
        Assert.Same(this, new DesignEventArgs("1", "2", "3", "4", this).Sender);

        // Ordinal order puts capitals before small letters, hence Type before arg1.
        static string Keys(GameEventsArgs args) => string.Join(' ', args.args.Keys.Order(StringComparer.Ordinal));
    }

    sealed class Filler : GameEventArgsFiller
    {
        public override void FillParameters(GameEventsArgs gameEventArgs) => gameEventArgs.SetArg("placement", "lobby");
    }

    sealed class Slow : IGameEventProcessor
    {
        public IEnumerator ProcessEvent(string eventId, GameEventsArgs eventArgs)
        {
            yield return null;
            yield return null;
        }
    }
}
