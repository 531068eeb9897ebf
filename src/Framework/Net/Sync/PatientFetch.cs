namespace Spindrift.Framework;

/// <summary>Fetches again and again, with pauses that grow, until the server has answered or the time is up.</summary>
static class PatientFetch
{
    const float FirstPause = 1, LongestPause = 8;

    /// <summary>A fetch that is under way when the time is up goes on by itself.</summary>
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
