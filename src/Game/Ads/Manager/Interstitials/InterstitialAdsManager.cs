namespace Spindrift.Ads;

/// <summary>The manners of ads that nobody asked for: whether one may come now, and its show at the location of its occasion.</summary>
public sealed partial class InterstitialAdsManager
{
    public const string LastFreePlayDayKey = "LastFreePlayDay";
    const string Available = "InterstitialAdsManager::IsInterstitialAvailable ", Showing = "InterstitialAdsManager::ShowInterstitial ";

    readonly AdvertisementManager _manager;
    PauseOnPauseTimer? _timer;
    bool _canShowInterstitial = true;
    int _lastInterstitialAskedInSession = -1;

    /// <summary>After the parameters, and before the login whose answer may forbid interstitials.</summary>
    public InterstitialAdsManager(AdvertisementManager manager)
    {
        _manager = manager;
        GetInterstitialParams();
        AdAudience.Document.ChangedEvent += GetInterstitialParams;
        BaseServerApiManager.Find<IAuthorizationServerApi>()?.LoginSuccessCompletedEvent += OnAuthLoginSuccess;
    }

    /// <summary>The pause after an interstitial is over.</summary>
    public event Action? ReadyToShowInterstitialEvent;

    /// <summary>The server's word at the last login.</summary>
    public bool NewInterstitialsAllowed { get; private set; } = true;

    public bool IsInitialized => _profiles.IsInitialized;

    /// <summary>Every pause has passed. Whether an ad is loaded is another question. It logs: not for every frame.</summary>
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

    /// <summary>The first minutes of a session are free of interstitials, until one session of the day has outlasted them.</summary>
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

    /// <summary>Seconds of pause after as many interstitials as this session has had, where the document has a list of them.</summary>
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
    /// Begins when it is first waited for. True when the manager was asked: then, and only then, the callback follows with its answer.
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

    /// <summary>Since the last of them has closed.</summary>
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
