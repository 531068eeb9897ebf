namespace Spindrift.Framework;

/// <summary>Records sessions. A new one begins at each launch, and after a pause of half an hour.</summary>
public sealed class UserProfileSessionInfoController : BaseUserProfileInfoController
{
    /// <summary>Seconds of pause after which a new session begins.</summary>
    public const int NEW_SESSION_GAP = 1800;

    UserSessionModel? _sessionModel;
    int _lastTime = TimeUtils.GetUnixTimeStamp();

    public UserProfileSessionInfoController()
    {
        Services.Add(this);
        CurrentSessionID = NextId();
        CoroutineRunner.ImmortalInstance?.Run(Watch());
    }

    /// <summary>Returns the player's lives, or null if the game has none. Set by the code that manages resources.</summary>
    public Func<long?>? Lives { get; set; }

    /// <summary>Returns the name of the current level. Set by the code that knows it.</summary>
    public Func<string?>? LevelInPlay { get; set; }

    /// <summary>The id that links records of ads to this session.</summary>
    public int CurrentSessionID { get; private set; }

    /// <summary>The current session; null until the profile has loaded.</summary>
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

    /// <summary>Creates a session id. It does not use the game's random numbers, which would change the game for a given seed.</summary>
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
