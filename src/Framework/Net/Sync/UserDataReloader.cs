namespace Spindrift.Framework;

/// <summary>
/// Takes all of the player's progress from the server anew. Nothing changes until the answer is there; levels and what is not sent
/// yet stay.
/// </summary>
public sealed class UserDataReloader : IProgressReloader
{
    public const float GiveUpSeconds = 30;

    const string DueKey = "progressReloadDue";

    /// <summary>A reload is needed and has not succeeded yet. It holds from launch to launch.</summary>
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

    /// <summary>Also when it has given up, and the player goes on with what there is.</summary>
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
