/*
 * Divides the events registered so far by the frame time summed since the first one.
 */
namespace Spindrift.DebugTools;

/// <summary>Shows the events a second since the first one.</summary>
public sealed class EventCounter : Component
{
    public required Label textCounter;
    public int totalEvents;
    public float totalTime, averageEventsPerSecond;

    public static EventCounter? Instance => Trial.Latest<EventCounter>().Live();

    public void RegisterEvent() => totalEvents++;

    protected override void Wake() => Trial.Latest<EventCounter>() = this;

    protected override void Update()
    {
        // Without events the check stops before adding time. A sum of zero never reaches the
        // division. 6 events in 4 seconds show 1.50.
        if (totalEvents == 0 || (totalTime += Time.Delta) <= 0) return;
        textCounter.Text = (averageEventsPerSecond = totalEvents / totalTime).Written("0.00");
    }
}
