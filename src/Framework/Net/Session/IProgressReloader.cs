namespace Spindrift.Framework;

/// <summary>Takes the player's progress from the server after a merge. The session looks for it in the registry.</summary>
public interface IProgressReloader
{
    /// <summary>
    /// Runs with the new token while the session is <see cref="SessionState.WaitingForSync"/>. The session opens when it ends,
    /// also by throwing.
    /// </summary>
    IEnumerator Reload();
}
