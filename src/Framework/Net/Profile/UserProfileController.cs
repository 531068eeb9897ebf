/*
 * Owns the profile's provider and connects it with the recorders that fill the profile. Wake
 * creates the provider and registers the recorders, Init starts loading, and the end of loading
 * initialises the recorders and raises the first events. Before each save the provider calls back
 * into OnSave, so that the recorders can add their data. Server answers take the same way: they
 * update the profile and then save it, while failures are retried after a pause.
 */
namespace Spindrift.Framework;

/// <summary>Gives access to the player's profile, and manages its recorders.</summary>
public sealed class UserProfileController : Singleton<UserProfileController>, IUserProfileController, IFocusGroupProvider
{
    public const float RELOAD_RETRY_INTERVAL = 20;

    /// <summary>
    /// The order of registration is the order in which recorders are initialised and asked to
    /// write.
    /// </summary>
    readonly List<BaseUserProfileInfoController> _userDataControllers = [];
    readonly UserProfileServerStatController _serverStatController = new();
    UserProfileProvider _userProfile = null!;
    /// <summary>
    /// Null until the first notice, so even an empty group id differs from it and is announced
    /// once.
    /// </summary>
    string? _notifiedFocusGroupId;
    Routine? _retry;

    public event Action<IUserProfileController>? DataUpdated, DataSaved;

    /// <summary>Raised once after loading, and later when the group has changed.</summary>
    public event Action<IFocusGroupProvider>? FocusGroupUpdated;

    public AbstractUserProfileProvider UserProfile => _userProfile;

    public AbstractUserProfileProvider userProfile => _userProfile;

    public bool IsInitialized { get; private set; }

    bool IFocusGroupProvider.Initialized => IsInitialized;

    string IFocusGroupProvider.FocusGroupId => _userProfile.FocusGroupId;

    /// <summary>Starts loading the profile.</summary>
    public void Init() => _userProfile.LoadUserProfile();

    public void AddUserDataController(BaseUserProfileInfoController controller)
    {
        _userDataControllers.Add(controller);
        // A recorder added after loading has missed the general initialisation, so it gets its own
        // here. It is subscribed afterwards, so updates raised while it initialises are not passed
        // on.
        if (IsInitialized) controller.Initialize(_userProfile);
        controller.DataUpdated += OnDataControllerUpdated;
    }

    /// <summary>Lets the recorders write data that they have not written yet.</summary>
    public void OnSave()
    {
        foreach (var controller in _userDataControllers) controller.OnSave();
        NotifyOfFocusGroupChange();
    }

    /// <summary>Requests the player's statistics and flags from the server until it succeeds. Does nothing in an offline build.</summary>
    public void ReloadServerInfo()
    {
        if (IsDestroyed) return;
        // Cancels a waiting retry, so that a reload requested meanwhile does not lead to a second
        // request.
        _retry?.Stop();
        // If no such API is found, nothing is sent and no retry is planned.
        BaseServerApiManager.Find<UserInteractionServerApi>()?.GetUserInfoFromServer(OnUserInfoGetSuccess, OnUserInfoGetFail, timeout: -1);
    }

    protected override void Wake()
    {
        base.Wake();
        Services.Add<IUserProfileController>(this);
        Services.Add<IFocusGroupProvider>(this);
        _userProfile = new UserProfileProvider();
        _userProfile.AboutToSave += OnSave;
        _userProfile.UserProfileDataLoaded += UserProfileLoadingComplete;
        _userProfile.UserProfileDataSaved += _ => Events.Tell(DataSaved, this);
        AddUserDataController(new UserProfileSessionInfoController());
        AddUserDataController(Services.Add(new UserProfileLevelInfoController()));
        foreach (var recorder in Features.All.SelectMany(static feature => feature.Recorders)) AddUserDataController(recorder);
        AddUserDataController(_serverStatController);
    }

    void UserProfileLoadingComplete(AbstractUserProfileProvider provider)
    {
        _userProfile.UserProfileDataLoaded -= UserProfileLoadingComplete;
        IsInitialized = true;
        // Goes through a copy, since a recorder may add another one while it initialises, and
        // changing the list would end the loop with an exception. IsInitialized is already true,
        // so AddUserDataController initialises the newcomer itself.
        foreach (var controller in _userDataControllers.ToArray()) controller.Initialize(_userProfile);
        OnDataControllerUpdated(null);
    }

    void OnDataControllerUpdated(BaseUserProfileInfoController? controller)
    {
        if (!IsInitialized) return;
        Events.Tell(DataUpdated, this);
        NotifyOfFocusGroupChange();
    }

    void NotifyOfFocusGroupChange()
    {
        // A new profile is saved before loading is reported complete, which leads here through
        // OnSave; the first check holds the event back until then.
        if (!IsInitialized || _notifiedFocusGroupId == _userProfile.FocusGroupId) return;
        _notifiedFocusGroupId = _userProfile.FocusGroupId;      // before the event, since a listener may save
        Events.Tell(FocusGroupUpdated, this);
    }

    void OnUserInfoGetSuccess(JSONNode info) => _userProfile.SetAfterLoadingCompleted(() =>
    {
        // Must come before the save, so that the new values are in what is written. The save then
        // calls OnSave, which also announces a changed group.
        _serverStatController.UpdateStats(_userProfile, info);
        _userProfile.SaveUserProfile();
    });

    /// <summary>
    /// Plans one more attempt after RELOAD_RETRY_INTERVAL seconds. If that fails too, it ends up
    /// here again, so the attempts go on until one succeeds or the controller is destroyed.
    /// </summary>
    void OnUserInfoGetFail(ServerApiError error)
    {
        _retry?.Stop();
        if (!IsDestroyed) _retry = Run(Retry());

        IEnumerator Retry()
        {
            yield return Wait.RealSeconds(RELOAD_RETRY_INTERVAL);
            ReloadServerInfo();
        }
    }
}
