namespace Spindrift.Framework;

/// <summary>Whether the current level is one that a feature is meant for. A feature without a checker takes every level.</summary>
public abstract class TargetLevelChecker : Component
{
    public abstract bool Status { get; }
}
