namespace Spindrift.Ads;

/// <summary>
/// Reports the session's progress to the game server, which can answer for each type whether to show ads. Off by default.
/// </summary>
public sealed class ServerStatAdsManager : Component
{
    public const string ADS_PARAMETER_COLLECTION = ServerParameterTypes.Ads, SERVERSTAT_PARAMETER_KEY = "serverStat",
        ENABLED_PARAMETER_KEY = "enabled";

    readonly Dictionary<AdsType, bool?> _currentShowState = [];
    ServerStatAdsServerApi? _serverApi;
    State? _lastRequestedState;
    bool _isActive;

    /// <summary>Raised when the server has answered and when the document has been reloaded.</summary>
    public event Action? Changed;

    /// <summary>The server's answer for a type of ads; null when there is none.</summary>
    public bool? ShouldShow(AdsType type) => _isActive ? _currentShowState.GetValueOrDefault(type) : null;

    public void SetupParameters()
    {
        _isActive = AdAudience.Document.Data[SERVERSTAT_PARAMETER_KEY].GetBool(ENABLED_PARAMETER_KEY, false);
        Events.Tell(Changed);
    }

    public void OnUserProfileUpdated(IUserProfileController controller)
    {
        if (!_isActive) return;
        var (profile, breaks) = (controller.UserProfile, Resolver.Need<AdvertisementManager>().InterstitialPlacements);
        var ads = new AdQuery { Session = AdAudience.Session };
        var current = new State(
            profile.LevelsInCurrentSession, (ads with { NotAt = breaks }).Count(profile.AdvertisementModels),
            (ads with { At = breaks }).Count(profile.AdvertisementModels), profile.SessionModels.Count);
        if (current != _lastRequestedState) Run(RequestStateUpdate(current));
    }

    protected override void Wake()
    {
        SetupParameters();
        AdAudience.Document.ChangedEvent += SetupParameters;
        Resolver.Need<IUserProfileController>().DataUpdated += OnUserProfileUpdated;
    }

    IEnumerator RequestStateUpdate(State current)
    {
        if (BaseServerApiManager.Find<IAuthorizationServerApi>() is not { } session) yield break;
        _serverApi ??= new(session, Resolver.Need<IServerApiManager>().HostUrl);
        var request = _serverApi.RequestStateInfo(current);
        yield return request;
        if (request.HasError)
        {
            DebugConsole.Log($"Error updating ServerStatAds: {request.Error}");
        }
        else if (request.Response is JSONClass answer)
        {
            _currentShowState[AdsType.Rewarded] = JSON.IsNull(answer, "r") ? null : answer["r"].AsBool;
            _currentShowState[AdsType.Interstitial] = JSON.IsNull(answer, "i") ? null : answer["i"].AsBool;
            _lastRequestedState = current;
            Events.Tell(Changed);
        }
        else
        {
            DebugConsole.Log($"Error parsing ServerStatAds: {request.Response} is no object");
        }
    }

    /// <summary>What is reported to the server. The first three numbers count this session only.</summary>
    public sealed record State(int levelsPlayed, int rewardedAdsShown, int interstitialAdsShown, int sessionNumber)
    {
        public override int GetHashCode() => rewardedAdsShown << 16 ^ levelsPlayed << 24 ^ interstitialAdsShown << 8 ^ sessionNumber;
    }
}
