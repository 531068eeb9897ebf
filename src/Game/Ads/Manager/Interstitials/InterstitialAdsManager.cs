namespace Spindrift.Ads;

/// <summary>Decides whether an interstitial may be shown now, and shows it at the location for its occasion.</summary>
public sealed partial class InterstitialAdsManager
{
    public const string LastFreePlayDayKey = "LastFreePlayDay";
    const string Available = "InterstitialAdsManager::IsInterstitialAvailable ", Showing = "InterstitialAdsManager::ShowInterstitial ";

    readonly AdvertisementManager _manager;
    PauseOnPauseTimer? _timer;
    bool _canShowInterstitial = true;
    int _lastInterstitialAskedInSession = -1;

    /// <summary>Create it after the parameters are loaded and before the login, whose answer may forbid interstitials.</summary>
    public InterstitialAdsManager(AdvertisementManager manager)
    {
        _manager = manager;
        GetInterstitialParams();
        AdAudience.Document.ChangedEvent += GetInterstitialParams;
        BaseServerApiManager.Find<IAuthorizationServerApi>()?.LoginSuccessCompletedEvent += OnAuthLoginSuccess;
    }

    /// <summary>Raised when the pause after an interstitial is over.</summary>
    public event Action? ReadyToShowInterstitialEvent;

    /// <summary>Whether the server allowed interstitials at the last login.</summary>
    public bool NewInterstitialsAllowed { get; private set; } = true;

    public bool IsInitialized => _profiles.IsInitialized;

    /// <summary>Whether every pause is over. It does not check for a loaded ad. Not for every frame: it logs.</summary>
    public bool IsInterstitialAvailable
    {
        get
        {
            var isAllowed = _manager.IsShowInterstitialAdsAllowed;
            DebugConsole.Log($"{Available}{_canShowInterstitial} {NewInterstitialsAllowed} {isAllowed}");
            if (!_canShowInterstitial || !NewInterstitialsAllowed || !isAllowed) return false;
            if (IsFreePlayTime) return Refuse(Available + "IsFreePlayTime = true");
            if (Time.Real <= PauseAfterAppStart) return Refuse(Available + "PauseAfterAppStart not passed yet");
            var ads = new AdQuery { Session = AdAudience.Session, Since = DateTime.MinValue };
            if (_dynamicTimeoutValues.Length > 0) return SecondsAfter(ads) >= GetCurrentDynamicTimeout();
            if (SecondsAfter(ads with { At = _locations }) < PauseAfterInterstitial)
                return Refuse(Available + "PauseAfterInterstitial not passed yet");
            return SecondsAfter(ads with { NotAt = _locations }) >= PauseAfterRewarded
                || Refuse(Available + "PauseAfterRewarded not passed yet");
        }
    }

    /// <summary>
    /// Whether the session is still in its first minutes without interstitials. They end for the day once a session has outlasted them.
    /// </summary>
    public bool IsFreePlayTime
    {
        get
        {
            var day = Profile.InstallDay();
            if (FreePlayPerDay == 0 || day < FreePlayFromDay) return false;
            var prefs = Resolver.Need<PersistentPrefsManager>();
            if (prefs.GetInt(LastFreePlayDayKey, -1) >= day) return false;
            if ((int)(DateTimeProvider.Now - Profile.CurrentSession.StartTime).TotalMinutes < FreePlayPerDay) return true;
            prefs.SetInt(LastFreePlayDayKey, day);
            return false;
        }
    }

    AbstractUserProfileProvider Profile => _profiles.UserProfile;

    bool ShouldAsk => _askMode == InterstitialAskBeforeShowMode.Always
        || _askMode == InterstitialAskBeforeShowMode.FirstInSession && _lastInterstitialAskedInSession != AdAudience.Session;

    /// <summary>Seconds to pause, by the number of interstitials in this session, if the document lists such pauses.</summary>
    public int GetCurrentDynamicTimeout()
    {
        var shown = new AdQuery { Session = AdAudience.Session, At = _locations }.Count(Profile.AdvertisementModels);
        var nth = Math.Min(shown, _dynamicTimeoutValues.Length);
        return nth == 0 ? 0 : _dynamicTimeoutValues[nth - 1];
    }

    /// <inheritdoc cref="ShowInterstitial"/>
    public CoroutineTask<bool> TryShowInterstitial(InterstitialType type, Action? onIntShown = null) =>
        type == InterstitialType.Forced || IsInterstitialAvailable
            ? ShowInterstitial(type, onIntShown)
            : CoroutineTask<bool>.FromResult(false);

    /// <summary>
    /// Shows an interstitial once the task is awaited. It returns true if the manager was asked for one; only then is the callback called.
    /// </summary>
    public CoroutineTask<bool> ShowInterstitial(InterstitialType type, Action? onIntShown = null)
    {
        if (Resolver.Find<IDialoguesModule>()?.IsConversationActive == true) return Refused("active dialogue");
        var location = GetLocation(type);
        return _manager.IsInterstitialAdAvailable(location) ? new(() => AskAndShow(location, onIntShown)) : Refused("manager fail");
    }

    static bool Refuse(string why)
    {
        DebugConsole.Log(why);
        return false;
    }

    static CoroutineTask<bool> Refused(string why) => CoroutineTask<bool>.FromResult(Refuse(Showing + why));

    /// <summary>Seconds since the last matching ad closed.</summary>
    double SecondsAfter(AdQuery ads)
    {
        ads.Count(Profile.AdvertisementModels, out var last);
        if (last is null) return double.PositiveInfinity;
        var now = DateTimeProvider.Now;
        return (now - (last.CloseTime > last.ShowTime && last.CloseTime <= now ? last.CloseTime : last.ShowTime)).TotalSeconds;
    }

    IEnumerator AskAndShow(string location, Action? onIntShown)
    {
        if (ShouldAsk)
        {
            yield return Popups.OpenAndWait(_askPopupName);
            _lastInterstitialAskedInSession = AdAudience.Session;
            if (!_manager.IsInterstitialAdAvailable(location))
            {
                yield return Refused("manager not available after popup");
                yield break;
            }
        }
        _canShowInterstitial = false;
        _manager.ShowAds(location, OnShowFinished + onIntShown);
        yield return CoroutineTask<bool>.FromResult(true);
    }

    void OnShowFinished()
    {
        if (_timer is null) (_timer = PauseOnPauseTimer.CreateTimer()).TimeOutEvent += OnTimeout;
        _timer.BeginCount(PauseAfterInterstitial);
    }

    void OnTimeout(ITimer timer)
    {
        _canShowInterstitial = true;
        Events.Tell(ReadyToShowInterstitialEvent);
    }

    void OnAuthLoginSuccess(IAuthorizationServerApi session, JSONNode answer)
    {
        if (!JSON.IsNull(answer, "showInterstitials")) NewInterstitialsAllowed = answer["showInterstitials"].AsBool;
    }
}
