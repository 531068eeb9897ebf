/*
 * Polls the machine's network state every frame and raises an event when it differs from the
 * stored value. The first value is taken on waking, without an event.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Whether the machine has a network. Stand-ins that need none should not ask.</summary>
public interface IInternetReachabilityService
{
    event Action<bool>? InternetReachabilityChanged;

    bool InternetReachability { get; }
}

sealed class InternetReachabilityService : Component, IInternetReachabilityService
{
    public event Action<bool>? InternetReachabilityChanged;

    public bool InternetReachability { get; private set; }

    protected override void Wake() => InternetReachability = Game.Devices.Machine.IsOnline;

    protected override void Update()
    {
        if (Game.Devices.Machine.IsOnline == InternetReachability) return;
        // The two values differ here, so flipping the stored one yields the current state.
        InternetReachability = !InternetReachability;
        Events.Tell(InternetReachabilityChanged, InternetReachability);
    }
}
