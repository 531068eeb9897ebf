namespace Spindrift.Framework;

/// <summary>Loads the player's progress from the server after a merge. The session finds it in the registry.</summary>
public interface IProgressReloader
{
    /// <summary>
    /// Runs with the new token while the session is <see cref="SessionState.WaitingForSync"/>. The session opens when it ends, even with an
    /// exception.
    /// </summary>
    IEnumerator Reload();
}
