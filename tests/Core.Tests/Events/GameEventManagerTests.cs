/*
 * Checks the event bus: who hears an event, in which order, and what happens when observers or
 * processors send, subscribe, fail or wait in the middle of it. Observers write their name and the
 * event into one shared list, so the list shows the order of delivery. Subscriptions change only
 * with the next frame, and events sent during a delivery or held by a processor queue up, which is
 * why several tests step the game between sending and checking.
 */
using System.Collections;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class GameEventManagerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly GameEventManager _bus = (GameEventManager)ComponentProvider.RegisterInSingleScope(typeof(GameEventManager))!;
    readonly List<string> _told = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The star stands for all events. The note is written before the action runs, so an observer
    /// that throws is still in the list.
    /// </summary>
    Observer Observe(string name, string eventId = "*", Action<string, GameEventsArgs>? does = null)
    {
        var observer = new Observer { Name = name, Told = _told, Does = does };
        _bus.Subscribe(observer, eventId);
        return observer;
    }

    [Fact]
    public void Everybody_has_heard_of_an_event_when_it_has_been_sent()
    {
        // This observer listens to everything and twice to "a". It hears "a" once for the star and
        // once for the name; the second subscription to the same name adds nothing. Star observers
        // come first.
        var both = Observe("both");
        _bus.Subscribe(both, "a");
        _bus.Subscribe(both, "a");
        Observe("a", "a", (_, args) => Assert.Equal(5, args.GetArg("x")));
        Observe("b", "b");
        var args = new GameEventsArgs();
        args.SetArg("x", 5);
        _bus.Notify("a", args);
        Assert.Equal(["both a", "both a", "a a"], _told);
        Assert.True(args.Sended);
        // A name is known as soon as somebody subscribes to it, even if it was never sent.
        Assert.True(_bus.GetEventByName("b") && !_bus.GetEventByName("c"));
    }

    [Fact]
    public void Events_sent_by_observers_wait_for_their_turn()
    {
        _game.Expect("on purpose");
        // The "b" sent from within "a" must wait until all have heard "a", so it comes after
        // "second a". The exception of the second observer is logged and stops neither.
        Observe("first", "a", (_, _) => _bus.Notify("b"));
        Observe("second", "a", (_, _) => throw new InvalidOperationException("on purpose"));
        Observe("third");
        _bus.Notify("a");
        Assert.Equal(["third a", "first a", "second a", "third b"], _told);
        Assert.Equal("InvalidOperationException: on purpose", Assert.Single(_game.Log).Text);
    }

    [Fact]
    public void The_sender_can_be_left_out()
    {
        Observer a = Observe("a", "x"), b = Observe("b", "x");
        // The cast picks the constructor that takes a sender; a is that sender and is left out, so
        // only b hears it.
        _bus.Notify("x", new GameEventsArgs((object)a), doNotNotifyMyself: true);
        Assert.Equal(["b x"], _told);
        // Without the flag the sender hears its own event, and with the flag but no arguments
        // there is no sender to leave out. Both calls reach two observers: 1 + 2 + 2 is 5.
        _bus.Notify("x", new GameEventsArgs((object)b));
        _bus.Notify("x", null, doNotNotifyMyself: true);
        Assert.Equal(5, _told.Count);
    }

    [Fact]
    public void Subscriptions_made_by_observers_count_from_the_next_frame()
    {
        Observer late = new() { Name = "late", Told = _told };
        Observer? leaver = null;
        leaver = Observe("leaver", "a", (_, _) =>
        {
            _bus.Unsubscribe(leaver!, "a");
            _bus.Subscribe(late, "a");
        });
        // Both events fall into one frame, so leaver hears both although it has left during the
        // first, and late hears neither. Late is subscribed twice by this and still hears the next
        // event once.
        _bus.Notify("a");
        _bus.Notify("a");
        Assert.Equal(["leaver a", "leaver a"], _told);
        _game.Step();
        _bus.Notify("a");
        Assert.Equal("late a", _told[^1]);
        Assert.Equal(3, _told.Count);
    }

    [Fact]
    public void Processors_see_events_first_and_may_hold_them()
    {
        _game.Expect("on purpose");
        Observe("a", does: (id, args) => _told.Add($"{args.GetArg("seen")}"));
        _bus.RegisterEventProcessor(new Processor { Frames = 2 });
        // A processor that throws is logged once for each event and does not keep the event from
        // its observers.
        _bus.RegisterEventProcessor(new Processor { Fails = true });
        _bus.Notify("x");
        _bus.Notify("y");
        Assert.Empty(_told);
        // Events are processed one at a time: x takes two frames, and only then do the two frames
        // of y begin.
        _game.Step(2);
        Assert.Equal(["a x", "x"], _told);
        _game.Step(2);
        Assert.Equal(["a x", "x", "a y", "y"], _told);
        Assert.Equal(2, _game.Log.Count);
        _bus.Notify("z");
        _game.Step(2);
        Assert.Equal("z", _told[^1]);
    }

    [Fact]
    public void What_observers_put_into_an_event_without_arguments_stays_there()
    {
        GameEventsArgs? kept = null;
        // The first observer keeps and fills the arguments of an event sent without any. If the
        // bus used the same object again for "b", the x would show up there.
        Observe("keeps", "a", (_, args) => (kept = args).SetArg("x", 1));
        Observe("looks", "b", (_, args) => Assert.Null(args.GetArg("x")));
        _bus.Notify("a");
        _bus.Notify("b");
        // A failed assertion in an observer is caught by the bus and logged, so only the empty log
        // proves that it held.
        Assert.Empty(_game.Log);
        Assert.Equal(1, kept!.args["x"]);
    }

    [Fact]
    public void An_event_from_another_thread_is_delivered_on_the_main_one()
    {
        _game.Expect("not in GThread");
        var main = Environment.CurrentManagedThreadId;
        Observe("a", does: (_, _) => Assert.Equal(main, Environment.CurrentManagedThreadId));
        HardTaskManager.runHardTask(_ =>
        {
            _bus.Notify("x");
            return null;
        });
        // The worker only hands the event over; it is delivered while the main thread finishes the
        // work.
        _game.Finish();
        Assert.Equal(["a x"], _told);
        Assert.Equal("Received event x not in GThread", Assert.Single(_game.Log).Text);
    }

    [Fact]
    public void An_event_without_arguments_leaves_no_garbage()
    {
        // Five observers listen to the name and five to the star, so both ways of delivery are
        // measured. They have no list to write to and allocate nothing themselves.
        for (var i = 0; i < 10; i++) _bus.Subscribe(new Observer(), i % 2 == 0 ? "x" : "*");
        Assert.Equal(0, Garbage.Of(() => _bus.Notify("x")));
    }

    [Fact]
    public void One_object_can_listen_with_several_functions()
    {
        var handler = new ObserverEventHandler();
        // A handler is deleted by its delegate, so this one is kept in a variable. Deleting it
        // again finds nothing and gives false.
        Action<GameEventsArgs> first = _ => _told.Add("first");
        handler.AddEventHandler("a", _bus, first);
        handler.AddEventHandler("a", _bus, _ => _told.Add("second"));
        handler.AddEventHandler("b", _bus, _ => _told.Add("b"));
        _bus.Notify("a");
        Assert.True(handler.DeleteEventHandler("a", first));
        Assert.False(handler.DeleteEventHandler("a", first));
        _bus.Notify("a");
        handler.DeleteAllEventHandlers("a");
        _bus.Notify("a");
        _bus.Notify("b");
        Assert.Equal(["first", "second", "second", "b"], _told);
    }

    sealed class Observer : IGameEventObserver
    {
        public string Name = "";
        public List<string>? Told;
        public Action<string, GameEventsArgs>? Does;

        public void OnNext(string eventId, GameEventsArgs gameEventArgs)
        {
            Told?.Add($"{Name} {eventId}");
            Does?.Invoke(eventId, gameEventArgs);
        }
    }

    sealed class Processor : IGameEventProcessor
    {
        public int Frames;
        public bool Fails;

        /// <summary>
        /// This is no iterator itself, so the exception comes from the call and not from the first
        /// move. Wait is one, and sets "seen" only when the bus begins to move it.
        /// </summary>
        public IEnumerator ProcessEvent(string eventId, GameEventsArgs eventArgs)
        {
            if (Fails) throw new InvalidOperationException("on purpose");
            return Wait(eventId, eventArgs);
        }

        IEnumerator Wait(string eventId, GameEventsArgs args)
        {
            args.SetArg("seen", eventId);
            for (var i = 0; i < Frames; i++) yield return null;
        }
    }
}
