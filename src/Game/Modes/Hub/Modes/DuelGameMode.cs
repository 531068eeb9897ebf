namespace Spindrift.Modes;

/// <summary>The duel in the list of modes. It is never free, and is marked while today's ticket for an ad is available.</summary>
public sealed class DuelGameMode : IGameMode
{
    public bool IsVisible => Resolver.Find<IDuelUnlockGate>() is { IsUnlocked: true };

    public bool IsFreeEntry => false;

    public bool HasNotification => DuelAdTicket.CanWatch;

    public int UnlockRuns => DuelBridge.UnlockRuns;
}
