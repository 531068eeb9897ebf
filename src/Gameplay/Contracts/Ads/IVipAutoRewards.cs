namespace Spindrift.Gameplay;

/// <summary>Rewards that are granted without an ad.</summary>
public interface IVipAutoRewards
{
    bool Active { get; }

    /// <summary>True when one was granted for the placement within the last 10 seconds; using it up.</summary>
    bool ConsumeGranted(string placement);

    /// <summary>Whether today's are used up.</summary>
    bool IsLimited(string placement);
}
