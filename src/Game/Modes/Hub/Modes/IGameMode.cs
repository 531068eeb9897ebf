namespace Spindrift.Modes;

/// <summary>A mode in the lobby's list. It is never visible if its feature is missing.</summary>
public interface IGameMode
{
    /// <summary>Whether the mode exists and is unlocked.</summary>
    bool IsVisible { get; }

    bool IsFreeEntry { get; }

    bool HasNotification { get; }

    /// <summary>How many campaign runs unlock the mode.</summary>
    int UnlockRuns { get; }
}
