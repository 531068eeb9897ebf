/*
 * Asks the server which tournaments are running and starts the matching controllers. Start runs
 * SetUp, which waits for the game's data, initializes the controllers and subscribes to scene
 * loads and stopped tournaments. Both events lead to TryUpdateState, which starts the
 * GetCurrentTournaments routine unless one is still going. That routine hands ids to
 * RunTournament, which leaves controllers that are already on alone.
 */
namespace Spindrift.Leaderboards;

/// <summary>Gives each controller the tournament of its kind, after every scene load and whenever one has stopped.</summary>
public sealed class TournamentsManager : Component, ITournamentsManager
{
    public List<BaseTournamentController> tournamentControllers = [];

    ITournamentsServerApi? serverApi;
    ServerSidePrefs serverPrefs = null!;
    SceneLoaderManager? sceneLoader;
    GameParameters? _parameters;
    /// <summary>
    /// The latest request routine. While it is not done, further updates are dropped rather than
    /// queued.
    /// </summary>
    Routine? activeCoroutine;
    /// <summary>
    /// Kept up to date by LoadParameters, and checked before each request.
    /// </summary>
    bool isNetworkEnabled = true;

    public bool IsInited { get; private set; }

    public IReadOnlyList<BaseTournamentController> TournamentControllers => tournamentControllers;

    /// <summary>The topic by which tournament news is pushed to a time zone.</summary>
    public static string TopicOf(TimeSpan utcOffset) =>
        "newTournament" + Math.Clamp((int)utcOffset.TotalHours, -12, 12).ToString(StringTools.culture);

    public T? GetCurrentTournamentByType<T>() where T : BaseTournamentController => tournamentControllers.OfType<T>().FirstOrDefault();

    public BaseTournamentController? GetCurrentTournamentByEventID(string eventId) =>
        tournamentControllers.Find(c => c.event_id == eventId);

    public BaseTournamentController? GetTournamentByName(string name) => tournamentControllers.Find(c => c.nameOfTournament == name);

    public BaseTournamentController? GetTournamentByTournamentId(string id) => tournamentControllers.Find(c => c.id == id);

    public void TryUpdateState()
    {
        if (IsInited && isNetworkEnabled && activeCoroutine is not { IsDone: false }) activeCoroutine = Run(GetCurrentTournaments());
    }

    /// <summary>Starts a tournament, unless its controller is already running one.</summary>
    public void RunTournament(string eventId, string? id)
    {
        if (GetCurrentTournamentByEventID(eventId) is not { } controller)
        {
            DebugConsole.Log($"Tournament: Couldn't find tournament сontroller with event_id {eventId}");
        }
        else if (!controller.IsOn)
        {
            DebugConsole.Log($"Tournament: controller.Run id {id}");
            controller.Run(id);
        }
    }

    protected override void Start() => Run(SetUp());

    /// <summary>
    /// SetUp may not have come to its end, so the loader and parameters can still be null here.
    /// Removing a handler that was never added does nothing.
    /// </summary>
    protected override void Destroyed()
    {
        sceneLoader?.SceneLoaded -= TryUpdateState;
        _parameters?.OnChanged -= LoadParameters;
        foreach (var controller in tournamentControllers) controller.TournamentStoppedEvent -= OnTournamentStopped;
    }

    /// <summary>Sets the push topic without waiting for the publisher's SDK, which may never load.</summary>
    static void NameTopic()
    {
        // The offset is cut to whole hours and held within 12 either way: +5:30 gives
        // "newTournament5", and +14 gives "newTournament12".
        var topic = TopicOf(DateTimeProvider.Zone.GetUtcOffset(DateTimeProvider.UtcNow));
        // With notifications off, the topic is only handed over, without subscribing to it.
        if (Resolver.Find<GameSettings>() is { NotificationOn: true }) FirebaseProvider.Instance.Subscribe(topic);
        else FirebaseProvider.Instance.AddTopicWithoutSubscribe(topic);
    }

    IEnumerator SetUp()
    {
        // Waits frame by frame, since award names are resolved to products through the loaded
        // models.
        while (Resolver.Find<AbstractGEManager>() is not { HasLoaded: true } entities || !entities.getLevelManager().IsLoaded)
            yield return null;
        // Without a tournament API, SetUp ends here. IsInited stays false, so TryUpdateState never
        // sends a request.
        if ((serverApi = BaseServerApiManager.Find<ITournamentsServerApi>()) is null) yield break;
        (_parameters = Resolver.Need<GameParameters>()).OnChanged += LoadParameters;
        // The event reports later changes only, so the present values are read once by hand.
        LoadParameters();
        (serverPrefs, sceneLoader) = (Resolver.Need<ServerSidePrefs>(), Resolver.Need<SceneLoaderManager>());
        foreach (var controller in tournamentControllers)
        {
            // Controllers must be initialized before IsInited is set below, as from then on
            // TryUpdateState may run them.
            controller.Init(serverPrefs, sceneLoader);
            controller.TournamentStoppedEvent += OnTournamentStopped;
        }
        sceneLoader.SceneLoaded += TryUpdateState;
        NameTopic();
        // Has to precede the call below, which does nothing while this is false.
        IsInited = true;
        TryUpdateState();
    }

    /// <summary>
    /// An offline build overrides the parameter. Switching the parameter on sends no request by
    /// itself; the next scene load or stopped tournament does.
    /// </summary>
    void LoadParameters() =>
        isNetworkEnabled = !CustomBuildSettings.Instance.offlineBuild && _parameters!.GetBool("network", "enableTournaments", true);

    void OnTournamentStopped(BaseTournamentController controller) => TryUpdateState();

    /// <summary>
    /// Requests the running tournaments. One that the player has not finished takes precedence over the current one of its kind.
    /// </summary>
    IEnumerator GetCurrentTournaments()
    {
        while (!serverPrefs.IsInited) yield return null;
        // The wait for the prefs comes first, because unfinished tournaments are looked up after
        // the response.
        var request = new AsyncJsonServerRequest(serverApi!.GetCurrentTournaments);
        yield return request;
        // On an error not even unfinished tournaments are started. The routine then counts as
        // done, so the next event can try again.
        if (request.HasError)
        {
            DebugConsole.Log($"Tournament: Error: {request.Error}");
            yield break;
        }
        // Holds event ids, not tournament ids: the kinds for which an unfinished tournament was
        // chosen.
        HashSet<string> unfinishedIds = [];
        foreach (var controller in tournamentControllers)
        {
            if (controller.IsOn || controller.UnfinishedTournament is not { Length: > 0 } unfinished) continue;
            RunTournament(controller.event_id, unfinished);
            unfinishedIds.Add(controller.event_id);
        }
        // Kinds chosen above are left out, so a current tournament can't displace an unfinished
        // one. Entries without an event id are ignored, and those of an unknown kind are only
        // logged by RunTournament.
        foreach (var running in request.Response!.Childs)
            if (running.TextAt("event_id") is { } eventId && !unfinishedIds.Contains(eventId)) RunTournament(eventId, running.TextAt("id"));
    }
}
