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

    static AbstractGEUserDataManager Player => Resolver.Need<AbstractGEManager>().getUserDataManager();

    public override void Init()
    {
        _session = BaseServerApiManager.Find<IAuthorizationServerApi>();
        _checker = Services.Add(new BaseBrokenUserDataChecker(_session, Resolver.Need<AbstractGEManager>()));
        if (_session != null) Services.Add<IProgressReloader>(new UserDataReloader());
    }

    public override void AfterParameters() => Services.Add<IModificationsSyncController>(new ModificationsSyncController());

    public override void AfterPlayer()
    {
        if (_session is null) return;
        if (Resolver.Need<SimpleGEManager>().udFileStorage.WasDamaged) UserDataReloader.IsDue = true;
        _checker.LevelManager.LevelChangedEvent += TellRank;
    }

    public override IEnumerator? CatchUp() => _session is null ? null : WaitForNews(_session);

    IEnumerator WaitForNews(IAuthorizationServerApi session)
    {
        var (player, network) = (Player, Game.Current.Devices.Network);
        var begun = network.Now;
        bool hasEnded = false, isWarned = false;
        player.ModificationsFromServerSynced += End;
        if (session.CurrentSessionState == SessionState.Opened) Fetch();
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
        Fetch();
    }

    void Fetch()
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
