namespace Spindrift.Engagement;

/// <summary>
/// Moves the player into the test cohort that the server names at each login, or that somebody asks for, and tells the server where
/// the player is. Without a server, and once a login has failed, it moves the player on the device alone.
/// </summary>
public sealed class FocusGroupController : IFocusGroupController
{
    readonly Action? _finished;
    readonly CommonFocusGroupsServerApi? _fgApi = BaseServerApiManager.Find<CommonFocusGroupsServerApi>();
    readonly AbstractUserProfileProvider _profile = Resolver.Need<IUserProfileController>().UserProfile;
    bool _offlineMode;
    string? _target;
    int _serverRank;

    /// <param name="finishedCallback">Hears the end of every attempt, whatever has come of it.</param>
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

    /// <summary>A group is being written into the profile, or a forced one is about to be.</summary>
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

    /// <summary>It has asked for a group's products in this launch.</summary>
    internal bool HasShifted { get; private set; }

    /// <summary>The group that the build or a tester insists on, if any.</summary>
    internal static string? Forced => CustomBuildSettings.Instance.forcedFocusGroupId is not -1 and var id ? Text(id) : null;

    /// <summary>Nothing happens before the first login has ended. During a move it waits for that one.</summary>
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

    /// <summary>When its products do not come, the player is in the group all the same, and the next start fetches them.</summary>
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

    /// <summary>The save is what has the parameters read again.</summary>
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
