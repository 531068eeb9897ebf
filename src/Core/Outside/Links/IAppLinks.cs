namespace Spindrift.Core;

/// <summary>The links by which the system leads a player into the game.</summary>
public interface IAppLinks
{
    /// <summary>One was followed while the game ran. Main thread.</summary>
    event Action<string>? Activated;

    /// <summary>The one that has opened the game, if any.</summary>
    string? Opening { get; }
}
