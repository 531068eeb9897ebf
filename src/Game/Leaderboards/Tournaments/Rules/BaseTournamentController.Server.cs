/*
 * Exchanges a tournament's state with the server. GetTournamentInfo asks for the league,
 * OnLeagueUpdate then asks for the tournament's document, and UpdateTournamentInfo applies it and
 * starts, stops or reschedules the tournament. Answers pass through ForThisOne, which drops those
 * meant for another tournament. Points travel separately through SendScoresOnServer and leave
 * PlayersScores only once confirmed. Connect has to find the server interfaces first; while
 * _server is null the requests do nothing.
 */
using System.Globalization;

namespace Spindrift.Leaderboards;

/// <summary>A tournament's requests to the server and how it handles the answers. Failed requests are not repeated automatically.</summary>
public partial class BaseTournamentController
{
    /// <summary>
    /// The Z is quoted and so only a literal character: parsing doesn't take it as a time zone, and
    /// the result has to be marked as UTC afterwards.
    /// </summary>
    public const string DateFormat = "yyyy-MM-dd'T'HH:mm:ss.fff'Z'";

    /// <summary>
    /// Holds the listeners of the static LeagueChanged event in one shared object, so a listener
    /// subscribes once and not to each controller.
    /// </summary>
    sealed class AllKinds
    {
        public Action<string?>? LeagueChanged;
    }

    readonly TournamentTeamStatController teamStatController = new();
    ITournamentsServerApi? _server;
    IAuthorizationServerApi? _session;
    UserInteractionServerApi? _account;
    bool isInternetAvailable = true, _isSending;

    public static event Action<string?>? LeagueChanged
    {
        add => Game.Shared<AllKinds>().LeagueChanged += value;
        remove => Game.Shared<AllKinds>().LeagueChanged -= value;
    }

    /// <summary>Raised with the previous availability.</summary>
    public event Action<bool>? OnInternetStatusChanged;

    /// <summary>
    /// Another name for OnInternetStatusChanged: both have the same list of listeners.
    /// </summary>
    public virtual event Action<bool>? OnValueChanged
    {
        add => OnInternetStatusChanged += value;
        remove => OnInternetStatusChanged -= value;
    }

    /// <summary>Whether the server answered its last ping.</summary>
    public virtual bool Value => isInternetAvailable;

    /// <summary>
    /// Counts the pings that have ended, answered or not. It is not a duration.
    /// </summary>
    public int lastKnownPing { get; private set; }

    /// <summary>The league in which this tournament is played.</summary>
    public string? MyLeague { get; private set; }

    public string? PrevLeague { get; private set; }

    /// <summary>The league to which this tournament leads.</summary>
    public string? NewLeague { get; private set; }

    public LeaderboardStat LeaderboardStat => teamStatController;

    public List<TeamStat> TeamStat => teamStatController.GetTeamStat;

    /// <summary>When the standings were received, in UTC.</summary>
    public DateTime StandingsTime { get; private set; }

    public int MyPlace => teamStatController.MyPlace;

    public int CommamdScoresOnServer => teamStatController.TeamScores;

    /// <summary>
    /// Adds the points that the server has not confirmed yet, so a gain counts for the team at
    /// once.
    /// </summary>
    public int CommandScores => CommamdScoresOnServer + PlayersScores;

    /// <summary>Requests the league, and after it the tournament's document.</summary>
    public virtual void GetTournamentInfo() => GetLeagueInfo();

    public void GetLeagueInfo() => _server?.GetLeagueInfo(ForThisOne<JSONNode>(OnLeagueUpdate), Failed);

    /// <summary>
    /// The settings are requested even if the caller doesn't want them, as long as the controller
    /// isn't initialized or holds none, because without them it can't become initialized.
    /// </summary>
    public void GetTournamentSettings(bool withSettings) => _server?.GetTournamentSettings(
        ForThisOne<JSONNode>(OnGetTournamentInfoSuccess), Failed, id, withSettings || !Inited || Settings.CountOfSettings == 0);

    public virtual void SignUpForTournament() => _server?.AddPlayerToTournament(
        ForThisOne<JSONNode>(OnSigningUpSuccess), ForThisOne<ServerApiError>(OnFailedRequestSignUpForTournament), id);

    /// <summary>
    /// Sends the player's points. Only one request runs at a time, or points would count twice; what is earned meanwhile is sent after it.
    /// </summary>
    public void SendScoresOnServer()
    {
        // The amount is fixed at sending. If 30 are sent and 10 more are earned before the answer,
        // 40 - 30 leaves 10 for the next request.
        var sent = PlayersScores;
        if (sent == 0 || _isSending || _server is null) return;
        _isSending = true;
        var (confirmed, failed) = (ForThisOne<JSONNode>(document => OnIncPlayersScoresSuccess(document, sent)), Failed);
        // End wraps the filtered handlers from outside. The flag is thus released even when
        // ForThisOne drops the answer; otherwise no points could be sent again.
        _server.IncPlayersScores(document => End(confirmed, document), error => End(failed, error), id, sent);

        void End<T>(Action<T> tell, T answer)
        {
            // Released before the handler runs, because the success handler itself calls
            // SendScoresOnServer for what is left.
            _isSending = false;
            tell(answer);
        }
    }

    public void SetInternetStatus(bool value)
    {
        lastKnownPing++;
        if (value == isInternetAvailable) return;
        isInternetAvailable = value;
        // The value has just changed, so its opposite is the previous availability that listeners
        // expect.
        Events.Tell(OnInternetStatusChanged, !value);
    }

    public virtual void OnLeagueUpdate(JSONNode answer)
    {
        var (league, after) = (answer.TextAt("league"), answer.TextAt("tournament_id"));
        // Compared with the league known so far, and therefore done before MyLeague is replaced.
        // The new league is passed as the argument.
        if (league != MyLeague) Events.Tell(Game.Shared<AllKinds>().LeagueChanged, league);
        PrevLeague = answer.TextAt("prev_league");
        // If the answer names this tournament as the cause of the change, it was played in the
        // previous league: with "Silver" before and "Gold" now, MyLeague is Silver and NewLeague
        // Gold. With no tournament named both are the current league. If another one is named,
        // NewLeague stays as it was.
        MyLeague = after == id ? PrevLeague : league;
        if (after == id || after is null or "" or "null") NewLeague = league;
        GetTournamentSettings(withSettings: false);
    }

    public virtual void OnGetTournamentInfoSuccess(JSONNode document)
    {
        // A document of another event ends the running tournament before its own data are applied,
        // so the two don't mix.
        if (document.TextAt(nameof(event_id)) != event_id) StopTournamentSilent();
        UpdateTournamentInfo(document);
        // Read after the update, so phase and stage are those of the new document. A player who is
        // in the main phase without having signed up is signed up now.
        if (IsMain && Stage == 0) SignUpForTournament();
    }

    public virtual void UpdateTournamentInfo(JSONNode document)
    {
        if (document is not JSONClass all || !TryOverwriteFields(all)) return;
        if (!DateTime.TryParseExact(all.TextAt("end_date"), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal,
            out var end))
        {
            DebugConsole.Log("Tournament: Couldn't parse data.");
            isInited = false;
            return;
        }
        // Compared before EndOfTournament is overwritten; afterwards the difference would be gone
        // and the timer would keep running to the old end.
        var hasMoved = end != EndOfTournament;
        (EndOfTournament, id, Stage) = (DateTime.SpecifyKind(end, DateTimeKind.Utc), all.TextAt("id") ?? "", all.GetInt("stage", 0));
        teamStatController.UpdateTeamStat(all["team_stat"], _session?.UserId);
        StandingsTime = DateTimeProvider.UtcNow;
        // Not each answer has settings, since a request can leave them out. Those already held
        // then stay in force.
        if (all.ContainsKey("settings")) UpdateSettings(all, all["settings"]);
        if (IsCompleted)
        {
            StopTournament();
            DebugConsole.Log("Tournament: IsCompleted, stopping");
        }
        else if (!Object.ActiveSelf) StartTournament();
        else if (hasMoved && Timer.IsActive) RelaunchTimer();
    }

    protected virtual void UpdateSubTargets(JSONNode document) { }

    protected virtual void OnSigningUpSuccess(JSONNode document)
    {
        // Points collected before the player signed up are sent now that the server accepts them
        // for this tournament.
        SendScoresOnServer();
        UpdateTournamentInfo(document);
    }

    /// <summary>Handles a failed request. The status "I'm a teapot" means that the tournament is over.</summary>
    protected virtual void OnFailedRequest(ServerApiError error)
    {
        if (error.Description == BaseServerApi.IAmATeapotServerApiError.Description) StopTournamentSilent();
        else DebugConsole.Log($"Tournament: Request Failed : {error}");
    }

    protected virtual void OnFailedRequestSignUpForTournament(ServerApiError error) { }

    protected override void Enable()
    {
        // Subscribes only for an initialized tournament, while Disable removes the handlers
        // regardless; removing one that was not added has no effect.
        if (!isInited) return;
        _sceneLoader.SceneLoaded += OnSceneLoaded;
        _session?.LoginSuccessCompletedEvent += OnLoginSuccessCompleted;
        _account?.UserInfoChanged += GetTournamentInfo;
    }

    protected override void Disable()
    {
        _sceneLoader?.SceneLoaded -= OnSceneLoaded;
        _session?.LoginSuccessCompletedEvent -= OnLoginSuccessCompleted;
        _account?.UserInfoChanged -= GetTournamentInfo;
    }

    /// <summary>
    /// Creates a new filter at each reading, bound to the id of that moment. It has to be read when
    /// a request is sent and must not be stored for later ones.
    /// </summary>
    Action<ServerApiError> Failed => ForThisOne<ServerApiError>(OnFailedRequest);

    /// <summary>
    /// Null for a missing text, for one that isn't a whole number, such as "12.5", and for one
    /// outside the range of int. Callers can thus tell an invalid or absent value from 0.
    /// </summary>
    static int? NumberAt(JSONNode node, string key) => int.TryParse(node.TextAt(key), CultureInfo.InvariantCulture, out var n) ? n : null;

    /// <summary>Ignores an answer that arrives after its tournament has stopped: it would restart that one or end the next.</summary>
    Action<T> ForThisOne<T>(Action<T> take)
    {
        // The id at the time of the request. It is compared when the answer arrives, by which time
        // the controller may hold another tournament.
        var asked = id;
        return answer =>
        {
            if (asked == id && id != lastStoppedTournamentId) take(answer);
        };
    }

    void Connect()
    {
        (_server, _account) = (BaseServerApiManager.Find<ITournamentsServerApi>(), BaseServerApiManager.Find<UserInteractionServerApi>());
        _session = BaseServerApiManager.Find<IAuthorizationServerApi>();
        // Tied to this call and not to Enable, so the connection is followed even while the
        // tournament's object is inactive.
        _session?.PingSuccessCompletedEvent += OnAuthPingSuccess;
        _session?.PingFailedCompletedEvent += OnAuthPingFailed;
    }

    void OnAuthPingSuccess(IAuthorizationServerApi api, JSONNode answer) => SetInternetStatus(true);

    void OnAuthPingFailed(IAuthorizationServerApi api, ServerApiError error) => SetInternetStatus(false);

    /// <summary>Stops the tournament after a login, since it may be another player. The manager's next check starts it again.</summary>
    void OnLoginSuccessCompleted(IAuthorizationServerApi api, JSONNode answer)
    {
        isInited = false;
        // Empty settings make the next GetTournamentSettings ask for them again.
        Settings.Clear();
        Timer.EndCount();
        // Deactivating comes before ReLogin, so listeners find the tournament already stopped.
        Object.ActiveSelf = false;
        Events.Tell(ReLogin);
    }

    void OnIncPlayersScoresSuccess(JSONNode document, int sent)
    {
        // Subtracted before the new standings are applied. CommandScores adds both numbers, and
        // the confirmed points would otherwise be counted twice for a moment.
        PlayersScores -= sent;
        UpdateTournamentInfo(document);
        InvokeSomethingChanged();
        // Sends what was earned during the request. This repeats until nothing is left, since
        // sending 0 points does nothing.
        if (IsMain) SendScoresOnServer();
    }

    void UpdateSettings(JSONNode document, JSONNode settings)
    {
        // The awards of all leagues are stored under this name.
        if (!settings.ContainsKey("Gold"))
        {
            isInited = false;
            return;
        }
        var awards = settings["Gold"];
        if (awards.ContainsKey("total-award")) Settings.UpdateTotalAwards(awards["total-award"]);
        if (awards.ContainsKey("qualify-award")) Settings.UpdateStagesAwards(awards["qualify-award"]);
        UpdateSubTargets(document);
        UpdateConditions(settings["conditions"] as JSONClass ?? []);
        DebugConsole.Log($"Tournament: Current stage: {Stage}");
        // Set before the listeners are told, so that they already find an initialized tournament.
        isInited = true;
        TournamentInitedAction();
    }

    void UpdateConditions(JSONNode conditions)
    {
        // A missing duration keeps its value, while the level limits fall back to defaults. With
        // levelShowFrom 20 and no announcement level both are 20, with 15 for the announcement
        // they are 20 and 15, and with neither they are 0. levelsTillEnd changes only if
        // levelShowFrom is given.
        requiredTimeTillEndInMinutes = conditions.GetInt(nameof(requiredTimeTillEndInMinutes), requiredTimeTillEndInMinutes);
        questShowFrom = conditions.TextAt(nameof(questShowFrom));
        var from = NumberAt(conditions, nameof(levelShowFrom));
        (levelShowFrom, announceLevelShowFrom) = (from ?? 0, NumberAt(conditions, nameof(announceLevelShowFrom)) ?? from ?? 0);
        if (from != null) levelsTillEnd = conditions.GetInt(nameof(levelsTillEnd), 0);
    }

    /// <summary>
    /// Applies all settings of a document, or none if one is invalid. The event's kind is never overwritten, or one wrong document would
    /// detach it from its tournaments for good.
    /// </summary>
    bool TryOverwriteFields(JSONClass document)
    {
        // The checks are done before the first assignment, which is what makes it all or nothing.
        // A missing key is valid and keeps the present value; one that is there but isn't a whole
        // number rejects the document.
        string[] numbers = [nameof(rewardRubicon), nameof(requiredTimeTillEndInMinutes), nameof(durationOfCountingInMinutes)];
        var bundles = document[nameof(assetBundleNameList)] as JSONArray;
        if (Array.Exists(numbers, key => document.ContainsKey(key) && NumberAt(document, key) is null)) return false;
        if (bundles is null && document.ContainsKey(nameof(assetBundleNameList))) return false;

        rewardRubicon = document.GetInt(nameof(rewardRubicon), rewardRubicon);
        requiredTimeTillEndInMinutes = document.GetInt(nameof(requiredTimeTillEndInMinutes), requiredTimeTillEndInMinutes);
        durationOfCountingInMinutes = document.GetInt(nameof(durationOfCountingInMinutes), durationOfCountingInMinutes);
        if (bundles != null)
        {
            // The list is replaced, not extended, so bundles that the server no longer names
            // disappear.
            assetBundleNameList.Clear();
            assetBundleNameList.AddRange(bundles.Childs.Select(static name => name.Value));
        }
        tournament_prefix = document.TextAt(nameof(tournament_prefix)) ?? tournament_prefix;
        nameOfTournament = document.TextAt(nameof(nameOfTournament)) ?? nameOfTournament;
        OverwriteScreenNames(document);
        return true;
    }
}
