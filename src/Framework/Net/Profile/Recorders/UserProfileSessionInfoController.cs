namespace Spindrift.Framework;

/// <summary>Records visits: one begins with every start of the game, and after half an hour in which it did not run.</summary>
public sealed class UserProfileSessionInfoController : BaseUserProfileInfoController
{
    /// <summary>Seconds.</summary>
    public const int NEW_SESSION_GAP = 1800;

    UserSessionModel? _sessionModel;
    int _lastTime = TimeUtils.GetUnixTimeStamp();

    public UserProfileSessionInfoController()
    {
        Services.Add(this);
        CurrentSessionID = NextId();
        CoroutineRunner.ImmortalInstance?.Run(Watch());
    }

    /// <summary>Set by whoever keeps the resources; null from it means that there is no such resource.</summary>
    public Func<long?>? Lives { get; set; }

    /// <summary>Set by whoever knows the name of the level in play.</summary>
    public Func<string?>? LevelInPlay { get; set; }

    /// <summary>What records of ads are stamped with.</summary>
    public int CurrentSessionID { get; private set; }

    /// <summary>Null until the profile is loaded.</summary>
    public UserSessionModel? CurrentSession
    {
        get
        {
            CheckNewSession();
            return _sessionModel;
        }
    }

    public override void Initialize(UserProfileProvider profileProvider)
    {
        base.Initialize(profileProvider);
        D.I<AppStateListener>()?.onApplicationPauseEvent += isPaused =>
        {
            if (!isPaused) CheckNewSession();
        };
        StartNewSession();
    }

    public override void OnSave()
    {
        if (_sessionModel is not { } session) return;
        session.ExitSceneName = Game.Current.Scenes.Active;
        session.EndTime = DateTimeProvider.Now;
        session.LifeCount = Lives?.Invoke() ?? session.LifeCount;
        session.ExitLevel = LevelInPlay?.Invoke() ?? session.ExitLevel;
    }

    public void CheckNewSession()
    {
        var last = _lastTime;
        _lastTime = TimeUtils.GetUnixTimeStamp();
        if ((long)_lastTime - last >= NEW_SESSION_GAP) StartNewSession();
    }

    public void StartNewSession()
    {
        if (UserProfile is not { } profile) return;
        if (_sessionModel != null) CurrentSessionID = NextId();
        while (profile.SessionModels.Exists(earlier => earlier.LocalID == CurrentSessionID)) CurrentSessionID = NextId();
        profile.AddSession(_sessionModel = new UserSessionModel { StartTime = DateTimeProvider.Now, LocalID = CurrentSessionID });
        if (profile.AppInstallDate == default) profile.AppInstallDate = DateTimeProvider.Now;
    }

    /// <summary>Dice of its own: drawing from the game's would change how a seed plays.</summary>
    int NextId() => new Random(DateTimeProvider.UtcNow.Ticks.GetHashCode() + CurrentSessionID).Next();

    IEnumerator Watch()
    {
        var second = Wait.RealSeconds(1);
        while (true)
        {
            yield return second;
            CheckNewSession();
        }
    }
}
