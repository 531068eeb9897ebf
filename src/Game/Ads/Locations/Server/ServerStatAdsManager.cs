namespace Spindrift.Ads;

/// <summary>Tells the game server how far this session has come, and keeps its word on each type of ads. Off by default.</summary>
public sealed class ServerStatAdsManager : Component
{
    public const string ADS_PARAMETER_COLLECTION = ServerParameterTypes.Ads, SERVERSTAT_PARAMETER_KEY = "serverStat",
        ENABLED_PARAMETER_KEY = "enabled";

    readonly Dictionary<AdsType, bool?> _currentShowState = [];
    ServerStatAdsServerApi? _serverApi;
    State? _lastRequestedState;
    bool _isActive;

    /// <summary>An answer has come, or the document anew.</summary>
    public event Action? Changed;

    /// <summary>Null while the server has no word on it.</summary>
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

    /// <summary>The first three are of this session.</summary>
    public sealed record State(int levelsPlayed, int rewardedAdsShown, int interstitialAdsShown, int sessionNumber)
    {
        public override int GetHashCode() => rewardedAdsShown << 16 ^ levelsPlayed << 24 ^ interstitialAdsShown << 8 ^ sessionNumber;
    }
}
