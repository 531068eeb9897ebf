/*
 * Keeps track of the running leaderboards and of finished timed boards whose reward is still open.
 * SetUp waits for the level data, reads the parameters and starts a fetch, which is repeated when
 * a scene loads and the lobby is active. A fetch stores the running ids and end dates, compares
 * each running timed board with the id remembered in the prefs, and may load the finished board to
 * find the player's place. While that place is above 0, GetLeaderboard returns the finished board;
 * ResetEstimatedLeaderboard ends this by remembering the running id.
 */
using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>
/// The names must match the server's "type" text letter for letter, or the board is skipped.
/// </summary>
public enum LeaderboardType
{
    global = 0,
    country = 1,
    timed = 2,
    timed_country = 3,
}

/// <summary>
/// The names go into server requests, pref keys and the check of modifications, so renaming one
/// also loses the remembered board.
/// </summary>
public enum LeaderboardKind
{
    sorrel = 0,
    point = 1,
    level = 2,
}

/// <summary>
/// Loads the server's active boards. When a timed board is replaced by the next of its kind, the old one is shown until its reward has been
/// dealt with.
/// </summary>
public sealed class LeaderboardController : Component, IModificationFilter
{
    public const string StatusPref = "restyle_profile";
    const string TimedKey = "leaderboard_timed", TutorialKey = "leaderboardIconTutor", Block = "leaderboards";

    public int limitPlayersInLeaderBoard = 1000, levelStartFrom = 5;

    /// <summary>Names of products, first place first.</summary>
    public List<string> rewards = [];
    public List<string> prefsForStatus = [StatusPref];

    /// <summary>
    /// A fetch overwrites entries but removes none, so a board missing from an answer keeps its
    /// last id and end date.
    /// </summary>
    readonly Dictionary<(LeaderboardType, LeaderboardKind), string> activeLeaderboards = [];
    readonly Dictionary<(LeaderboardType, LeaderboardKind), DateTime> leaderboardsTimers = [];
    readonly Dictionary<LeaderboardKind, int> rewardPlaces = [];
    /// <summary>
    /// IsActive sets both flags, but GetLeaderboard can raise the network flag alone, so boards can
    /// be loaded while the feature still counts as off.
    /// </summary>
    bool isPublicActive, isNetworkActive;
    LeaderboardServerApi? _server;
    GameParameters? _parameters;
    SceneLoaderManager? _scenes;
    Routine? _fetch;

    public event Action? SomethingChanged;

    public bool IsActive
    {
        get => isPublicActive;
        set => isPublicActive = isNetworkActive = value;
    }

    public string? Geo { get; private set; }

    /// <summary>Whether the list of active boards has been requested once.</summary>
    public bool IsInited { get; private set; }

    public bool TutorialWasShown
    {
        get => Prefs.GetInt(TutorialKey, 0) == 1;
        set => Prefs.SetInt(TutorialKey, value ? 1 : 0);
    }

    public bool ShowIcon => Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel() >= levelStartFrom;

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    static LeaderboardKind[] Kinds => Enum.GetValues<LeaderboardKind>();

    public static bool TryGetTypeByName(string? text, out LeaderboardType type) => TryNamed(text, out type);

    public static bool TryGetKindByName(string? text, out LeaderboardKind kind) => TryNamed(text, out kind);

    public string GetLastTimedLeaderBoardName(LeaderboardKind kind) => Prefs.Get(KeyOf(kind)) ?? "";

    public void SetLastTimedLeaderBoardName(LeaderboardKind kind, string id) => Prefs.Set(KeyOf(kind), id);

    /// <summary>The player's place in the finished timed board if it earns a reward; else 0.</summary>
    public int GetRewardPlace(LeaderboardKind kind) => rewardPlaces.GetValueOrDefault(kind);

    /// <summary>
    /// Places start at 1 and the list at 0, so place 1 takes rewards[0]. Place 0 or one past the
    /// end gives a null name instead of an exception.
    /// </summary>
    public ProductModel? GetRewardByPlace(int place) => Products.Named(rewards.ElementAtOrDefault(place - 1));

    /// <summary>
    /// A board without a known end counts as never ending.
    /// </summary>
    public DateTime GetEndDate(LeaderboardType type, LeaderboardKind kind) =>
        leaderboardsTimers.GetValueOrDefault((type, kind), DateTime.MaxValue);

    public void UpdateCurrentLeaderboards()
    {
        // Before SetUp has found the scene manager the comparison with null is false, so early
        // calls do nothing.
        if (isNetworkActive && _scenes?.ActiveSceneType == SceneType.Lobby) Fetch();
    }

    public void UpdateParameters()
    {
        // Without the block the current values stay, and they also serve as defaults for keys it
        // lacks.
        if (_parameters?.Data[Block] is not { } block) return;
        levelStartFrom = block.GetInt("levelShowFrom", levelStartFrom);
        if (block.HasKey("active")) IsActive = block.GetBool("active", IsActive);
    }

    /// <summary>Loads a board. The routine's last value is the <see cref="LeaderboardStat"/>, if there is one.</summary>
    public IEnumerator GetLeaderboard(LeaderboardType type, LeaderboardKind kind)
    {
        // A request for a board switches the network on by itself and waits for the fetch, because
        // the ids needed below come from it.
        if (!isNetworkActive && _server != null)
        {
            isNetworkActive = true;
            Fetch();
            while (_fetch is { IsDone: false }) yield return null;
        }
        if (!activeLeaderboards.TryGetValue((type, kind), out var id))
        {
            // The braces are literal: the message is logged exactly like this.
            DebugConsole.Log("Trying to access to leaderboard {type}, which doesn't exist");
            yield break;
        }
        // An open reward redirects the request to the remembered finished board.
        if (GetRewardPlace(kind) > 0) id = GetLastTimedLeaderBoardName(kind);
        if (id != "") yield return GetLeaderboard(id, withStatuses: kind != LeaderboardKind.sorrel);
    }

    /// <inheritdoc cref="GetLeaderboard(LeaderboardType, LeaderboardKind)"/>
    public IEnumerator GetLeaderboard(string id, bool withStatuses)
    {
        // Stays null if Load does not report a board, so the routine's last value is then null.
        LeaderboardStat? board = null;
        yield return Load(id, withStatuses, loaded => board = loaded);
        yield return board;
    }

    /// <summary>Marks the finished board's reward as dealt with, so that the running board is shown.</summary>
    public void ResetEstimatedLeaderboard(LeaderboardKind kind)
    {
        // Once the running id is the remembered one, the next check finds no change and opens no
        // reward.
        if (activeLeaderboards.TryGetValue((LeaderboardType.timed, kind), out var id)) SetLastTimedLeaderBoardName(kind, id);
        rewardPlaces[kind] = 0;
    }

    public void TryResetEstimatedLeaderboard()
    {
        // Kinds with an open reward are left out, as resetting them would forget the finished
        // board before the player has dealt with it.
        var unrewarded = Array.FindAll(Kinds, kind => GetRewardPlace(kind) == 0);
        foreach (var kind in unrewarded) ResetEstimatedLeaderboard(kind);
        if (unrewarded.Length > 0) Events.Tell(SomethingChanged);
    }

    public void SendTutorialEvent(bool isStarted, int step)
    {
        var args = new GameEventsArgs(this);
        args.SetArg("name", "leaderboardTutorial");
        args.SetArg("step", step);
        if (!isStarted) args.SetArg("skip", false);
        D.I<IGameEventObserverble>()?.Notify(isStarted ? "game_tutorial_show" : "game_tutorial_close", args, doNotNotifyMyself: true);
    }

    /// <summary>Whether a modification may be applied: while the boards are off, those that count only there are not.</summary>
    public bool IsApplicable(UDModification modification) =>
        isPublicActive || modification.model_name_id != nameof(LeaderboardKind.sorrel);

    protected override void Start() => Run(SetUp());

    protected override void Destroyed()
    {
        // Either field can still be null if the object is destroyed before SetUp has got that far.
        _scenes?.SceneLoaded -= UpdateCurrentLeaderboards;
        _parameters?.OnChanged -= UpdateParameters;
    }

    /// <summary>
    /// Enum.TryParse also accepts numbers: "2" would parse as timed. Comparing the name with the
    /// text rejects that, as well as padded text; null fails in TryParse.
    /// </summary>
    static bool TryNamed<T>(string? text, out T value) where T : struct, Enum =>
        Enum.TryParse(text, out value) && Enum.GetName(value) == text;

    /// <summary>
    /// The sorrel kind uses the bare key "leaderboard_timed", while point uses
    /// "leaderboard_timed_point".
    /// </summary>
    static string KeyOf(LeaderboardKind kind) => kind == LeaderboardKind.sorrel ? TimedKey : $"{TimedKey}_{kind}";

    IEnumerator SetUp()
    {
        while (Resolver.Find<AbstractGEManager>()?.getLevelManager() is not { IsLoaded: true }) yield return null;
        if ((_server = BaseServerApiManager.Find<LeaderboardServerApi>()) is null) yield break;
        (_parameters = Resolver.Need<GameParameters>()).OnChanged += UpdateParameters;
        // Must run before the first update below, because the parameters may switch the boards on,
        // and without that nothing is fetched.
        UpdateParameters();
        (Resolver.Need<ModelFactoryProvider>().GetModelFactory(typeof(ProductModel)) as ProductModelFactory)?.AddModificationFilter(this);
        (_scenes = Resolver.Need<SceneLoaderManager>()).SceneLoaded += UpdateCurrentLeaderboards;
        ReadGeo();
        UpdateCurrentLeaderboards();
    }

    void ReadGeo() => Geo = Resolver.Find<IUserProfileController>()?.UserProfile is { ModelLoaded: true } profile ? profile.Geo : null;

    void Fetch()
    {
        ReadGeo();
        // A fetch still running is kept, so two never write to the dictionaries at once.
        if (_fetch is not { IsDone: false }) _fetch = Run(GetCurrentLeaderboards());
    }

    IEnumerator GetCurrentLeaderboards()
    {
        foreach (var kind in Kinds)
        {
            // The server knows the sorrel kind as "default" and the others by their enum names.
            var request = _server!.GetActiveLeaderboards(kind == LeaderboardKind.sorrel ? "default" : $"{kind}");
            yield return request;
            if (request.HasError) DebugConsole.Log($"Leaderboard {kind}: Error: {request.Error} ");
            // A failed request is only logged; a missing response counts as an empty list, and the
            // next kind is still asked for.
            foreach (var board in request.Response?.Childs ?? [])
            {
                if (!TryGetTypeByName(board.TextAt("type"), out var type)) continue;
                activeLeaderboards[(type, kind)] = board.TextAt("id") ?? "";
                leaderboardsTimers[(type, kind)] = board["end_date"].AsDateTime;
            }
        }
        // Has to finish before the reset, which replaces the remembered id of kinds whose place is
        // 0; the other way round, the finished board's id would be lost.
        yield return CheckEstimatedLeaderboards();
        TryResetEstimatedLeaderboard();
        IsInited = true;
    }

    IEnumerator CheckEstimatedLeaderboards()
    {
        foreach (var kind in Kinds)
        {
            rewardPlaces[kind] = 0;
            var last = GetLastTimedLeaderBoardName(kind);
            // Only a changed board needs a look: with "A" remembered and "B" running, "A" is
            // loaded, and place 3 of 10 rewards is stored as 3. Nothing remembered, nothing
            // running or the same id leaves the place at 0.
            if (last == "" || !activeLeaderboards.TryGetValue((LeaderboardType.timed, kind), out var running) || running == last) continue;
            LeaderboardStat? finished = null;
            yield return Load(last, withStatuses: kind != LeaderboardKind.sorrel, loaded => finished = loaded);
            if (finished is null || finished.MyPlace > rewards.Count) yield break;
            rewardPlaces[kind] = finished.MyPlace;
        }
    }

    /// <summary>
    /// Hands the board over through the callback, as an iterator cannot have out parameters.
    /// Without a server or after an error the callback is not called, so callers keep their null.
    /// </summary>
    IEnumerator Load(string id, bool withStatuses, Action<LeaderboardStat> loaded)
    {
        if (_server is null) yield break;
        var request = _server.GetLeaderboard(id, limitPlayersInLeaderBoard);
        yield return request;
        if (request.HasError)
        {
            DebugConsole.Log($"Leaderboard: Error: {request.Error}");
            yield break;
        }
        var board = new LeaderboardStat();
        board.UpdateTeamStat(request.Response, _server.UserdID);
        if (withStatuses && BaseServerApiManager.Find<UserInteractionServerApi>() is { } accounts)
        {
            // The variable is reused, so the check below looks at the answer about the users, not
            // at the board's.
            yield return request = new AsyncJsonServerRequest((ok, fail) => accounts.GetUsersInfo(
                ok, fail, new() { ids = [.. board.LeaderboardData.Select(static row => row.id)], prefs = [.. prefsForStatus] }));
            if (request.Response is not { Count: > 0 } answer) yield break;
            // The statuses may come wrapped in "users" or as the answer itself.
            board.AddStatuses(answer.ContainsKey("users") ? answer["users"] : answer);
        }
        loaded(board);
    }
}
