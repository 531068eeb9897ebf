using Spindrift.Level;
using Spindrift.Shop;
using Win = Spindrift.Core.WinScenarioEvents.Win;

namespace Spindrift.Analytics;

/// <summary>Base of trackers, which translate game events for one analytics service.</summary>
public abstract class BaseAnalyticsTracker : Component
{
    public const int TUTORIAL_COMPLETE_LEVEL_NUMBER = 5;

    /// <summary>Seconds. A run that started more recently is the present attempt, not an earlier one.</summary>
    public const int LEVEL_START_ATTEMPT_GAP = 5;

    public string serverParametersKey = ServerParameterTypes.Parameters;

    readonly List<ResourceWatch> _watches = [];

    public abstract Analytics TypeAnalytics { get; }

    protected GameParameters gameParameters { get; private set; } = null!;

    /// <summary>Sends events to the services, subject to the player's consent. Null if the game was started without one.</summary>
    protected static IEventCollector? Collector => Resolver.Find<IEventCollector>();

    protected static bool IsRelease => CustomBuildSettings.Instance.DebugModelSettings == DebugModel.Settings.release;

    protected static AbstractUserProfileProvider? Profile =>
        Resolver.Find<IUserProfileController>() is { IsInitialized: true, UserProfile: { ModelLoaded: true } profile } ? profile : null;

    static IAuthorizationServerApi? Session => BaseServerApiManager.Find<IAuthorizationServerApi>();

    /// <summary>
    /// Whether <see cref="Track"/> needs this event. Called at every hit, even before <see cref="Initialize"/>, so it must not allocate.
    /// </summary>
    public virtual bool Takes(string eventName) => true;

    public virtual void Initialize()
    {
        gameParameters = new GameParameters(serverParametersKey);
        Run(TrackFG());
        if (Session is not { } session) return;
        session.UserIdChanged += OnUserIdChanged;
        OnUserIdChanged(session);
    }

    public abstract void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue);

    public abstract void TrackPurchase(Dictionary<string, string> parameters, bool validated);

    /// <summary>Tells the watched resources the reason for their next change.</summary>
    public virtual void HintResourceChange(string reason, float timeout)
    {
        foreach (var watch in _watches) watch.NotifyOfPurchase(reason, timeout);
    }

    public void OnFGChanged() => Run(TrackFG());

    public static bool TryGetValidValues(Dictionary<string, string> paramObjects, out int levelNumber, out bool isMainSeason)
    {
        (levelNumber, isMainSeason) = (-1, false);
        if (!int.TryParse(Param(paramObjects, Win.Args.lvlTitle), out var level)) return false;
        levelNumber = level;
        return bool.TryParse(Param(paramObjects, Win.Args.isMainSeason), out isMainSeason);
    }

    public static bool CheckLevelCompletion(string eventName, Dictionary<string, string> paramObjects, out int levelNum)
    {
        levelNum = -1;
        return eventName == Win.name && TryGetValidValues(paramObjects, out levelNum, out var isMainSeason) && isMainSeason;
    }

    public static bool CheckTutorialCompletion(string eventName, Dictionary<string, string> paramObjects) =>
        CheckLevelCompletion(eventName, paramObjects, out var level) && level == TUTORIAL_COMPLETE_LEVEL_NUMBER;

    public static bool CheckRetentionDayN(int day) => Profile != null && day == SecondsFromInstall() / TimeUtils.DAY_SECONDS;

    public static long SecondsFromInstall() =>
        Profile is { } profile ? (long)(DateTimeProvider.UtcNow - DateTimeProvider.ToUniversal(profile.AppInstallDate)).TotalSeconds : 0;

    /// <summary>Number of the present attempt at the level, from 1; null outside a level.</summary>
    public static int? GetLevelAttempt()
    {
        if (Resolver.Find<SceneLoaderManager>()?.ActiveSceneType != SceneType.InGame) return null;
        if (Resolver.Find<LobbyToInGamePasser>()?.InGameModel is not { } level || Profile is not { } profile) return null;
        var before = DateTimeProvider.UtcNow.AddSeconds(-LEVEL_START_ATTEMPT_GAP);
        return profile.LevelModels.Count(run => run.Level == level.LevelNumber && DateTimeProvider.ToUniversal(run.StartTime) < before) + 1;
    }

    protected virtual IEnumerator DoTrackFG(string id)
    {
        yield return null;
    }

    protected virtual IEnumerator StoreUserId(string? userId)
    {
        yield return null;
    }

    /// <summary>The value of a key; empty if it is missing.</summary>
    protected static string Param(Dictionary<string, string> values, string key) => values.GetValueOrDefault(key) ?? "";

    protected static bool IsAdditionalInterestingEvent(string eventName) =>
        eventName is "clan_ask_lives" or "clan_first_message" or "clan_help" or "clan_login";

    protected static bool CheckRealCurrency(Dictionary<string, string> values) =>
        Resolver.Find<BillingManager>()?.ShouldHaveRealPrice(Param(values, PurchaseEvents.Args.productName)) == true;

    /// <summary>Watches resources once the player's data is loaded and synchronized. Unknown names are skipped.</summary>
    protected void Watch(IEnumerable<string> resources, Func<ResourceModel, ResourceWatch> begin)
    {
        Run(Waiting());

        IEnumerator Waiting()
        {
            while (Resolver.Find<AbstractGEManager>()?.getUserDataManager() is not { IsLoaded: true, IsServerSyncInProgress: false })
                yield return null;
            foreach (var name in resources)
                if (Resolver.Need<BaseResourcesController>().GetResourceByName(name) is { } resource) _watches.Add(begin(resource));
        }
    }

    protected IEnumerator WaitForGameParameters()
    {
        while (!gameParameters.IsLoaded) yield return null;
    }

    void OnUserIdChanged(IAuthorizationServerApi session) => Run(StoreUserId(session.UserId));

    /// <summary>Reports the player's test group. Online it waits for the session to open, since the server may change the group.</summary>
    IEnumerator TrackFG()
    {
        while (Profile is null) yield return null;
        while (!CustomBuildSettings.Instance.offlineBuild && Session?.CurrentSessionState != SessionState.Opened) yield return null;
        yield return DoTrackFG(Profile.FocusGroupId);
    }
}
