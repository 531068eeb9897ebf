namespace Spindrift.Dormant;

/// <summary>
/// Fetches the player's data until the server has answered, however long that takes, and tells the player why they have to wait.
/// </summary>
public sealed class WaitForSyncOperation : IAwaitable
{
    /// <summary>Seconds after which the first and the second warning appear.</summary>
    public const float LONG_SYNC_WARNING_TIME = 15, TOO_LONG_SYNC_WARNING_TIME = 40;

    public IEnumerator Do()
    {
        var waiting = new CoroutineTask(Wait);
        waiting.MoveNext();     // starts the fetch at once, even if nothing waits for it
        return waiting;
    }

    static IEnumerator Wait()
    {
        var entities = D.I<AbstractGEManager>();
        if (entities?.getUserDataManager() is not { } player)
        {
            DebugConsole.LogConsoleOnly(entities is null ? "Failed to get geManager" : "Failed to get udManager", LogLevel.Error);
            yield break;
        }
        var warnings = CoroutineRunner.ImmortalInstance?.Run(Warn(player));
        yield return PatientFetch.Run(player, fullReload: false, float.PositiveInfinity);
        warnings?.Stop();
        player.StopSyncWarning();
    }

    static IEnumerator Warn(AbstractGEUserDataManager player)
    {
        yield return Engine.Wait.RealSeconds(LONG_SYNC_WARNING_TIME);
        player.ShowSyncWarning();
        yield return Engine.Wait.RealSeconds(TOO_LONG_SYNC_WARNING_TIME - LONG_SYNC_WARNING_TIME);
        player.ShowSyncWarning(Localization.Get("sync_slow"));
    }
}
