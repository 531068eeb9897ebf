namespace Spindrift.Meta;

/// <summary>Where the workshop's prizes stand. Its prices are among the upgrades.</summary>
public sealed class WorkshopTuning
{
    /// <summary>For each prize, the sum of both upgrade levels that reaches it.</summary>
    [AtLeast(1)] public int[] prizeLevels = [3, 6, 9, 13, 17, 21, 25, 30, 35, 40, 45, 50, 56, 62, 69, 76];

    public static WorkshopTuning Current => Tuning.Of<WorkshopTuning>("workshop");
}
