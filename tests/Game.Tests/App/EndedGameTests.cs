/*
 * Checks that an event bus can be collected once its game has ended, even though a payload sent
 * through it lives on in a static field.
 */
namespace Spindrift.Tests;

public class EndedGameTests
{
    static readonly Dictionary<string, string> s_payload = new() { ["boostType"] = "Freeze" };

    [Fact]
    public void A_payload_that_all_games_share_does_not_keep_the_events_of_an_ended_one_alive()
    {
        var bus = Played();
        // A weak table lets go in its finalizer, which takes more than one round.
        for (var i = 0; i < 5 && bus.IsAlive; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.False(bus.IsAlive);

        // A method of its own, so that no local of the test still holds the bus while it is being
        // collected.
        static WeakReference Played()
        {
            using var game = TestGame.Start();
            var bus = Services.Add(new VornelEventBus(Services.Add(new GameEventManager())));
            bus.Send("boost", s_payload);
            game.Step();
            return new WeakReference(bus);
        }
    }
}
