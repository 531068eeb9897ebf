namespace Spindrift.Framework;

/// <summary>
/// Loads all of the player's progress from the server again. Nothing changes until the answer has arrived; levels and unsent changes are
/// kept.
/// </summary>
public sealed class UserDataReloader : IProgressReloader
{
    public const float GiveUpSeconds = 30;

    const string DueKey = "progressReloadDue";

    /// <summary>Whether a reload is needed and has not succeeded yet. Stored between launches.</summary>
    public static bool IsDue
    {
        get => Preferences.Has(DueKey);
        set
        {
            if (value) Preferences.Set(DueKey, 1);
            else Preferences.Delete(DueKey);
            Preferences.Save();
        }
    }

    /// <summary>Whether the reload has ended, even if it gave up and the player continues with the existing progress.</summary>
    public bool IsReloadComplete { get; private set; }

    public void Reload() => CoroutineRunner.ImmortalInstance?.Run(DoReload());

    IEnumerator IProgressReloader.Reload() => DoReload();

    IEnumerator DoReload()
    {
        (IsReloadComplete, IsDue) = (false, true);
        var entities = Resolver.Need<AbstractGEManager>();
        while (entities.getUserDataManager() is null) yield return null;
        yield return PatientFetch.Run(entities.getUserDataManager(), fullReload: true, GiveUpSeconds, static () => IsDue = false);
        IsReloadComplete = true;
    }
}
