/*
 * Puts an event bus into a game, subscribes ten observers that do nothing, and divides what a
 * thousand notifications allocate by their number. Since the observers are empty, the bytes are
 * those of the delivery.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Bench;

/// <summary>Bytes that one event without arguments allocates on its way to ten observers.</summary>
sealed class EventDelivery() : Figure("events.deliver", "bytes")
{
    const int Observers = 10, Events = 1000;

    protected override double Round()
    {
        using var game = NewGame();
        var bus = new GameEventManager();
        game.Root.Add(new SceneObject("Bus") { bus });
        for (var i = 0; i < Observers; i++) bus.Subscribe(new Observer(), "event");
        // Whatever the first delivery sets up once is left out of the count.
        bus.Notify("event");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Events; i++) bus.Notify("event");
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Events;
    }

    sealed class Observer : IGameEventObserver
    {
        public void OnNext(string eventId, GameEventsArgs gameEventArgs) { }
    }
}
