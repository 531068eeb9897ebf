namespace Spindrift.Framework;

/// <summary>
/// Logs what the player does and, with a server, brings this device up to date at each launch. The start waits a few seconds for
/// that at most; what takes longer arrives behind the game.
/// </summary>
public sealed class SyncFeature : Feature
{
    public const float WarningSeconds = 2, CatchUpSeconds = 5;

    /// <summary>The persistent preference from which the server learns how many levels are completed: levels do not travel.</summary>
    public const string RankKey = "rank";

    IAuthorizationServerApi? _session;
    BaseBrokenUserDataChecker _checker = null!;

    /// <summary>The preferences know of nothing that was logged or received: it is the first launch, or they were lost.</summary>
    bool _hasNoIDs;

    static AbstractGEUserDataManager Player => Resolver.Need<AbstractGEManager>().getUserDataManager();

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Greater(RankKey)];

    public override void Init()
    {
        _hasNoIDs = !Preferences.Has(ModificationsSyncConstants.NEXT_MODIFICATION_ID_KEY)
            && !Preferences.Has(ModificationsSyncConstants.LATEST_APPLIED_MODS);
        _session = BaseServerApiManager.Find<IAuthorizationServerApi>();
        _checker = Services.Add(new BaseBrokenUserDataChecker(_session, Resolver.Need<AbstractGEManager>()));
        if (_session != null) Services.Add<IProgressReloader>(new UserDataReloader());
    }

    public override void AfterParameters() => Services.Add<IModificationsSyncController>(new ModificationsSyncController());

    public override void AfterPlayer()
    {
        if (_session is null) return;

        // With the player's file but without its ids, all that it holds would come as news and be added again.
        var file = Resolver.Need<SimpleGEManager>().udFileStorage;
        if (file.WasLost || file.WasStored && _hasNoIDs) UserDataReloader.IsDue = true;
        _checker.LevelManager.LevelChangedEvent += TellRank;
    }

    public override IEnumerator? Fetch() => _session is null ? null : WaitForNews(_session);

    public override void Complete()
    {
        if (_session != null) Services.Add(new OtherDevices(_session, Player));
    }

    IEnumerator WaitForNews(IAuthorizationServerApi session)
    {
        var (player, network) = (Player, Game.Current.Devices.Network);
        var begun = network.Now;
        bool hasEnded = false, isWarned = false;
        player.ModificationsFromServerSynced += End;
        if (session.CurrentSessionState == SessionState.Opened) BeginFetch();
        else session.LoginSuccessCompletedEvent += FetchLate;

        // The login has had its seconds already, and a server that has said no is not waited for again.
        while (!hasEnded && network.Now - begun < CatchUpSeconds
            && session.CurrentSessionState is SessionState.Opened or SessionState.WaitingForSync)
        {
            if (!isWarned && (isWarned = network.Now - begun > WarningSeconds)) player.ShowSyncWarning();
            yield return null;
        }
        player.ModificationsFromServerSynced -= End;

        void End(bool isAnswered) => hasEnded = true;
    }

    void FetchLate(IAuthorizationServerApi session, JSONNode answer)
    {
        session.LoginSuccessCompletedEvent -= FetchLate;
        BeginFetch();
    }

    void BeginFetch()
    {
        if (UserDataReloader.IsDue || _checker.ReadyToCheck && _checker.CheckProgressLoadNecessity()) new UserDataReloader().Reload();
        else Player.DoModificationsSyncFromServer(fullReload: false);
    }

    void TellRank()
    {
        var (prefs, completed) = (Resolver.Need<PersistentPrefsManager>(), _checker.LevelManager.GetUserLevel() - 1);
        if (completed > prefs.GetInt(RankKey, 0)) prefs.SetInt(RankKey, completed);
    }
}
