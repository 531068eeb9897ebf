namespace Spindrift.Modes;

/// <summary>A mode as the lobby's list sees it. One whose feature is absent is never visible.</summary>
public interface IGameMode
{
    /// <summary>It exists and is unlocked.</summary>
    bool IsVisible { get; }

    bool IsFreeEntry { get; }

    bool HasNotification { get; }

    /// <summary>The runs of the campaign after which it opens.</summary>
    int UnlockRuns { get; }
}
