/*
 * Counts down to the next daily refresh, then empties the collected lives, raises RefreshEvent,
 * stores the time and starts over. The wait is computed from the stored time of the last refresh,
 * so a refresh missed while the game was closed gives a wait of 0 and is made up once. Loading the
 * lobby or returning from a pause starts the countdown, and a pause stops it.
 */
namespace Spindrift.LiveOps;

/// <summary>Empties the collected lives once a day at a local hour. Missed days count as one.</summary>
public sealed class BonusRefresher
{
    public const string LastRefreshKey = "lastBonusRefreshTimeStamp";

    readonly NextReset _reset;
    readonly NotScriptletTimer timer = new();
    readonly SceneLoaderManager sceneLoaderManager = Resolver.Need<SceneLoaderManager>();
    readonly PersistentPrefsManager prefsManager = Resolver.Need<PersistentPrefsManager>();

    public BonusRefresher(int refreshHour)
    {
        _reset = new NextReset(refreshHour);
        timer.TimeOutEvent += OnTimeOut;
        Resolver.Need<AppStateListener>().onApplicationPauseEvent += OnPause;
        sceneLoaderManager.SceneLoaded += OnSceneLoaded;
    }

    public event Action? RefreshEvent;

    /// <summary>Time of the last refresh in Unix seconds. The first launch counts as one.</summary>
    public int LastRefreshTimeStamp
    {
        get
        {
            // Reading stores the current time if there is none yet, so a new player's first
            // refresh comes at the next reset hour and not at once.
            if (!prefsManager.HasKey(LastRefreshKey)) SaveLastRefreshTime();
            return prefsManager.GetClaimTime(LastRefreshKey);
        }
    }

    public DateTime LastRefreshDateTime => DateTimeProvider.ToLocal(TimeUtils.UnixTimeStamp2DateTime(LastRefreshTimeStamp));

    public DateTime NextRefreshDateTime => _reset.After(LastRefreshDateTime);

    /// <summary>Seconds until the next refresh; 0 once it is due.</summary>
    public int SecondsTillNextRefresh => int.CreateSaturating(Math.Ceiling(_reset.SecondsUntilDue(LastRefreshDateTime)));

    public void SaveLastRefreshTime() => prefsManager.SetInt(LastRefreshKey, TimeUtils.GetUnixTimeStamp());

    public void StartTimer() => timer.BeginCount(SecondsTillNextRefresh);

    public void StopTimer() => timer.EndCount();

    void OnSceneLoaded()
    {
        // Loading another scene starts nothing, but does not stop a countdown that is already
        // running.
        if (sceneLoaderManager.ActiveSceneType == SceneType.Lobby) StartTimer();
    }

    void OnPause(bool isPause)
    {
        // The reset hour may pass during a pause, so the wait is computed anew instead of resuming
        // the old one.
        if (isPause) StopTimer();
        else StartTimer();
    }

    void OnTimeOut(ITimer ended)
    {
        var resources = Resolver.Need<BaseResourcesController>();
        // The whole count is taken off by adding its negative: 3 lives get -3. A missing resource
        // or a count of 0 is skipped.
        if (resources.GetResourceByName(GEM.Resources.CollectableLifeResourceName) is { ResourceUserData.Value: not 0 and var count } lives)
            resources.IncreaseResourceValue(lives.Name, -count);
        Events.Tell(RefreshEvent);
        // Must come before StartTimer, which would otherwise find the old refresh still due and
        // count down from 0 again. Listeners of RefreshEvent have run by now, so they still saw
        // the previous time.
        SaveLastRefreshTime();
        StartTimer();
    }
}
