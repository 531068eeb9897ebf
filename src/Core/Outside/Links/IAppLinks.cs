namespace Spindrift.Core;

/// <summary>Links by which the system opens the game.</summary>
public interface IAppLinks
{
    /// <summary>Raised when a link is followed while the game runs. Main thread.</summary>
    event Action<string>? Activated;

    /// <summary>The link that has opened the game, or null.</summary>
    string? Opening { get; }

    /// <summary>Data that a phone's store passed on when it installed the game.</summary>
    string InstallReferrer => "";

    /// <summary>A value that a phone has passed to this launch, or null.</summary>
    string? LaunchExtra(string key) => null;
}
