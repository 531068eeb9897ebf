namespace Spindrift.Framework;

/// <summary>Decides whether a feature is used in the current level. Without a checker it is used in all levels.</summary>
public abstract class TargetLevelChecker : Component
{
    public abstract bool Status { get; }
}
