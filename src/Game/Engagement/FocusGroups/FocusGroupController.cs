namespace Spindrift.Engagement;

/// <summary>
/// Moves the player to a test group, as requested by the server at each login or by other code, and reports the current group to the
/// server. Without a server, or after a failed login, the group changes only on this device.
/// </summary>
public sealed class FocusGroupController : IFocusGroupController
{
    readonly Action? _finished;
    readonly CommonFocusGroupsServerApi? _fgApi = BaseServerApiManager.Find<CommonFocusGroupsServerApi>();
    readonly AbstractUserProfileProvider _profile = Resolver.Need<IUserProfileController>().UserProfile;
    bool _offlineMode;
    string? _target;
    int _serverRank;

    /// <param name="finishedCallback">Called after every attempt to change the group, whether or not it succeeded.</param>
    public FocusGroupController(Action? finishedCallback = null)
    {
        _finished = finishedCallback;
        if (BaseServerApiManager.Find<IAuthorizationServerApi>() is not { } session)
        {
            OnAuthLoginFailed();
            return;
        }
        session.LoginSuccessCompletedEvent += (_, answer) => OnAuthLoginSuccess(answer);
        session.LoginFailedCompletedEvent += (_, _) => OnAuthLoginFailed();
    }

    /// <summary>Raised when a group is written to the profile, and before a move to a forced group.</summary>
    public event Action? FocusGroupChanging;

    public event Action? FocusGroupChanged;

    public bool IsLoaded
    {
        get;
        private set => DebugConsole.Log($"FocusGroupController: IsLoaded = {field = value}");
    }

    public bool LoadingInProgress
    {
        get;
        private set => DebugConsole.Log($"FocusGroupController: LoadingInProgress = {field = value}");
    }

    /// <summary>Whether the products of a new group have been requested in this launch.</summary>
    internal bool HasShifted { get; private set; }

    /// <summary>The group that the build or a tester forces; null if there is none.</summary>
    internal static string? Forced => CustomBuildSettings.Instance.forcedFocusGroupId is not -1 and var id ? Text(id) : null;

    /// <summary>Moves the player to another group. Does nothing before the first login has ended, and waits for a running move.</summary>
    public void SwitchFocusGroup(string next)
    {
        DebugConsole.Log($"FocusGroupController::SwitchFocusGroup: {next} IsLoaded = {IsLoaded} loadingInProgress = {LoadingInProgress}");
        if (!int.TryParse(next, StringTools.culture, out var id)) DebugConsole.Log("FocusGroupController::SwitchFocusGroup: malformed id");
        else if (LoadingInProgress && _target != Text(id)) CoroutineRunner.ImmortalInstance?.Run(WaitAndSwitch(next));
        else if (!IsLoaded || LoadingInProgress) return;
        else if (_offlineMode) _profile.SetAfterLoadingCompleted(() => UpdateUserFocusGroup(id, new FocusGroupInfo(id)));
        else LoadFGInfo(id);
    }

    static string Text(int id) => id.ToString(StringTools.culture);

    void OnAuthLoginFailed()
    {
        _offlineMode = true;
        if (!LoadingInProgress && !TrySwitchToForced()) Settle();
    }

    void OnAuthLoginSuccess(JSONNode answer)
    {
        if (LoadingInProgress) return;
        var isNamed = answer.ContainsKey("currentFocusGroup");
        if (isNamed) _serverRank = answer.GetInt("rank", _serverRank);
        if (TrySwitchToForced()) return;
        var prefix = JSON.IsNull(answer, "nextFocusGroup") ? "current" : "next";
        if (isNamed && int.TryParse(answer[prefix + "FocusGroup"].Value, StringTools.culture, out var id))
        {
            Begin(id);
            MoveUserToFocusGroup(id, FocusGroupInfo.FromJson(answer, id, prefix));
            return;
        }
        if (isNamed) Log.Error($"FocusGroupController: the {prefix} group of the login is no number");
        Settle();
    }

    bool TrySwitchToForced()
    {
        if (Forced is not { } forced) return false;
        Events.Tell(FocusGroupChanging);
        IsLoaded = true;
        SwitchFocusGroup(forced);
        return true;
    }

    IEnumerator WaitAndSwitch(string next)
    {
        while (LoadingInProgress) yield return null;
        DebugConsole.Log($"FocusGroupController::WaitAndSwitch: {next} wait complete");
        SwitchFocusGroup(next);
    }

    void LoadFGInfo(int id)
    {
        Begin(id);
        if (_fgApi is null) Settle();
        else _fgApi.GetFocusGroupInfo(Text(id), info => MoveUserToFocusGroup(id, FocusGroupInfo.FromJson(info, id, "")), _ => Settle());
    }

    void MoveUserToFocusGroup(int id, FocusGroupInfo info) => _profile.SetAfterLoadingCompleted(() =>
    {
        var canSwitchQuests = info.questsFocusGroup == _profile.FocusGroup.questsFocusGroup || _profile.QuestFocusGroupChangeAllowed;
        var isKnownToBuild = info.questsFocusGroup <= CustomBuildSettings.Instance.maxFocusGroupId;
        if (Text(id) == _profile.FocusGroupId) SaveFocusGroupParameters(id, info);
        else if (!canSwitchQuests || !isKnownToBuild) Report(_profile.FocusGroupId);
        else
        {
            ProcessFocusGroupShift(id, info);
            return;
        }
        Settle();
    });

    /// <summary>Moves the player to a group. If its products cannot be loaded, the next start requests them again.</summary>
    void ProcessFocusGroupShift(int id, FocusGroupInfo info)
    {
        if (info.productsFocusGroup == _profile.FocusGroup.productsFocusGroup)
        {
            UpdateUserFocusGroup(id, info);
            return;
        }
        SaveFocusGroupParameters(id, info);
        HasShifted = true;
        if (_fgApi is null) Settle();
        else _fgApi.GetFocusGroupProducts(Text(id), OnFocusGroupReceived, _ => Settle());

        void OnFocusGroupReceived(JSONNode data)
        {
            if (JSON.IsNull(data, "products")) Settle();
            else CoroutineRunner.ImmortalInstance?.Run(KeptProducts.Take(data, info.productsFocusGroup, OnFinished));
        }

        void OnFinished(bool isUpdated, bool isSaved)
        {
            DebugConsole.Log($"FocusGroupController: Finished updating focus group data, result: {isUpdated}");
            if (isUpdated) DebugConsole.Log($"FocusGroupController: Finished saving models, result: {isSaved}");
            if (isSaved) UpdateUserFocusGroup(id, info);
            else Settle();
        }
    }

    void UpdateUserFocusGroup(int id, FocusGroupInfo info)
    {
        (IsLoaded, LoadingInProgress) = (true, false);
        SaveFocusGroupParameters(id, info);
        Events.Tell(FocusGroupChanged);
        Events.Tell(_finished);
    }

    /// <summary>Saves the group in the profile. Saving also makes the game parameters load again.</summary>
    void SaveFocusGroupParameters(int id, FocusGroupInfo info)
    {
        DebugConsole.Log($"FocusGroupController: SaveFocusGroupParameters, id = {id}");
        (_profile.FocusGroup, _profile.FocusGroupId) = (info, Text(id));
        Events.Tell(FocusGroupChanging);
        _profile.MaximalWonLevel = Math.Max(_profile.MaximalWonLevel, _serverRank);
        _profile.SaveUserProfile();
        Report(Text(id));
    }

    void Report(string id) => _fgApi?.UpdateUserFocusGroupId(id, successCallback: null, failCallback: null);

    void Begin(int id) => (_target, IsLoaded, LoadingInProgress) = (Text(id), false, true);

    void Settle()
    {
        (IsLoaded, LoadingInProgress) = (true, false);
        Events.Tell(_finished);
    }
}
