namespace Spindrift.Framework;

/// <summary>Repeats a fetch, with increasing pauses, until the server answers or the time is up.</summary>
static class PatientFetch
{
    const float FirstPause = 1, LongestPause = 8;

    /// <summary>Runs the fetch. One that is still in progress when the time is up continues in the background.</summary>
    public static IEnumerator Run(AbstractGEUserDataManager player, bool fullReload, float seconds, Action? answered = null)
    {
        double until = Time.Real + seconds, next = 0;
        var pause = FirstPause;
        var isAnswered = false;
        while (!isAnswered && Time.Real < until)
        {
            if (player is { IsLoaded: true, IsServerSyncInProgress: false } && Time.Real >= next)
            {
                player.ModificationsFromServerSynced += Hear;
                player.DoModificationsSyncFromServer(fullReload);
            }
            yield return null;
        }

        void Hear(bool isSuccess)
        {
            player.ModificationsFromServerSynced -= Hear;
            (isAnswered, next, pause) = (isSuccess, Time.Real + pause, Math.Min(2 * pause, LongestPause));
            if (isSuccess) answered?.Invoke();
        }
    }
}
