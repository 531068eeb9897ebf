namespace Spindrift.Modes;

/// <summary>Never free; it is marked while today's ticket can be had for an ad.</summary>
public sealed class DuelGameMode : IGameMode
{
    public bool IsVisible => Resolver.Find<IDuelUnlockGate>() is { IsUnlocked: true };

    public bool IsFreeEntry => false;

    public bool HasNotification => DuelAdTicket.CanWatch;

    public int UnlockRuns => DuelBridge.UnlockRuns;
}
