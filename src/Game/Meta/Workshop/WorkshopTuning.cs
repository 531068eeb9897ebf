namespace Spindrift.Meta;

/// <summary>The levels at which the workshop grants prizes. Its prices are part of the upgrade tables.</summary>
public sealed class WorkshopTuning
{
    /// <summary>For each prize, the sum of both upgrade levels that unlocks it.</summary>
    [AtLeast(1)] public int[] prizeLevels = [3, 6, 9, 13, 17, 21, 25, 30, 35, 40, 45, 50, 56, 62, 69, 76];

    public static WorkshopTuning Current => Tuning.Of<WorkshopTuning>("workshop");
}
