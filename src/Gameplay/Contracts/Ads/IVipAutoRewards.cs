namespace Spindrift.Gameplay;

/// <summary>Grants VIP players rewards without an ad.</summary>
public interface IVipAutoRewards
{
    bool Active { get; }

    /// <summary>Whether a reward was granted for the placement within the last 10 seconds. Asking uses it up.</summary>
    bool ConsumeGranted(string placement);

    /// <summary>Whether today's rewards for the placement are used up.</summary>
    bool IsLimited(string placement);
}
