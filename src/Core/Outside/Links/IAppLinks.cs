namespace Spindrift.Core;

/// <summary>The links by which the system leads a player into the game.</summary>
public interface IAppLinks
{
    /// <summary>One was followed while the game ran. Main thread.</summary>
    event Action<string>? Activated;

    /// <summary>The one that has opened the game, if any.</summary>
    string? Opening { get; }

    /// <summary>What a phone's store passed along when it installed the game.</summary>
    string InstallReferrer => "";

    /// <summary>A value that a phone has handed over with this launch.</summary>
    string? LaunchExtra(string key) => null;
}
