/*
 * Decides from a game event's values whether its pair is reported.
 */
namespace Spindrift.Analytics;

public abstract class QuillmetricsTrackerItemUseCondition
{
    public abstract bool CanUse(Dictionary<string, string> values);
}
