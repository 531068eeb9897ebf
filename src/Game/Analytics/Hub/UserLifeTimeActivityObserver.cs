/*
 * Raises a game event one frame after the start and again after each interval, so the number of
 * events times the interval approximates play time.
 */
namespace Spindrift.Analytics;

/// <summary>Sends an event at regular intervals, from which play time is calculated.</summary>
public sealed class UserLifeTimeActivityObserver : Component
{
    public const string EventName = "sessionTracking";

    public int intervalMinutes = 1;

    protected override void Start() => Run(Beat());

    IEnumerator Beat()
    {
        yield return null;
        var events = Resolver.Need<GameEventManager>();
        // The arguments and the interval are built once, so changing intervalMinutes later has no
        // effect.
        var args = new DesignEventArgs(EventName, "Timing", intervalMinutes.ToString(StringTools.culture));
        var interval = Wait.RealSeconds(intervalMinutes * TimeUtils.MINUTE_SECONDS);
        while (true)
        {
            events.Notify(events.RegisterGameEvent(EventName), args);
            yield return interval;
        }
    }
}
