namespace Spindrift.Framework;

/// <summary>
/// The lobby's queue: runs the features' steps one after the other whenever the lobby is idle. Conditions are checked only when the lobby
/// becomes idle, a step is added or the player returns, not every frame.
/// </summary>
public sealed class LobbyIdleScenario(LobbyCycleController cycle) : Component, ISceneComponent, IScenarioPreprocessor
{
    /// <summary>The scene's own steps, in order.</summary>
    public List<IScenarioItem> Items { get; } = [];

    /// <summary>Limits the popups per lobby; null for no limit.</summary>
    public PopupRation? Ration { get; set; }

    readonly List<IScenarioItem> _queue = [];
    readonly List<(IScenarioItem Item, bool IsHighPriority)> _parked = [];

    /// <summary>Steps added with high priority, which are at the front of the queue.</summary>
    readonly HashSet<IScenarioItem> _urgent = [];

    SceneLoaderManager _scenes = null!;
    Routine? _running;
    bool _isActivated, _looksAgain, _hasSeenWindow;

    /// <summary>Whether the player is in the lobby and nothing requires their attention.</summary>
    public bool IsCalm =>
        _scenes is { sceneLoading: false, ActiveSceneType: SceneType.Lobby } && !cycle.IsSomethingHappening
        && !OpenPopups.Current.IsAnyOpen && Resolver.Find<IDialoguesModule>() is not { IsConversationActive: true };

    /// <summary>Adds a step. While the queue is disabled, it waits separately.</summary>
    /// <param name="isHighPriority">Whether to place the step before all normal ones, after others with high priority.</param>
    public void AddIdle(IScenarioItem item, bool isHighPriority = false, string? popupName = null)
    {
        if (popupName != null && !Preprocessor.ProcessByTag(item, popupName)) return;
        if (IsOn) Enqueue(item, isHighPriority);
        else _parked.Add((item, isHighPriority));
    }

    /// <summary>Adds an action, which must call back when it ends.</summary>
    public void AddIdle(Action<Action> action, bool isHighPriority = false) => AddIdle(new AsyncScenarioItem(action), isHighPriority);

    /// <summary>Adds a step before all others; it runs at once if the lobby is idle.</summary>
    public void AddHighPriorityScenario(IScenarioItem item)
    {
        _queue.Insert(0, item);
        _urgent.Add(item);
        _looksAgain = true;
        if (IsOn) Update();
    }

    /// <summary>Checks the conditions again, for a step whose condition has changed while the lobby was idle.</summary>
    public void LookAgain() => _looksAgain = true;

    bool IScenarioPreprocessor.ProcessByTag(IScenarioItem item, string tag) => true;

    IScenarioPreprocessor Preprocessor => S.DI<IScenarioPreprocessor>() ?? this;

    protected override void Wake()
    {
        _scenes = Resolver.Need<SceneLoaderManager>();
        SceneComponentProvider.RegisterComponent(typeof(LobbyIdleScenario), this);
        Ration?.EnterLobby();
    }

    protected override void Enable()
    {
        if (!_isActivated)
            _queue.AddRange(Items.Where(item => item is not ITagNameProvider tagged || Preprocessor.ProcessByTag(item, tagged.TagName)));
        _isActivated = _looksAgain = true;
        foreach (var (item, isHighPriority) in _parked) Enqueue(item, isHighPriority);
        _parked.Clear();
    }

    protected override void Paused(bool paused) => _looksAgain = true;

    protected override void Update()
    {
        _hasSeenWindow |= OpenPopups.Current.IsAnyOpen;
        if (_queue.Count == 0 || _running is { IsDone: false }) return;
        if (!IsCalm)
        {
            _looksAgain = true;
        }
        else if (_looksAgain)
        {
            _looksAgain = false;
            if ((Ration is null ? ScenarioSteps.FirstDue(_queue) : Ration.FirstDue(_queue)) is { } item) _running = Run(Execute(item));
        }
    }

    void Enqueue(IScenarioItem item, bool isHighPriority)
    {
        _queue.Insert(isHighPriority ? _queue.FindLastIndex(_urgent.Contains) + 1 : _queue.Count, item);
        if (isHighPriority) _urgent.Add(item);
        _looksAgain = true;
    }

    IEnumerator Execute(IScenarioItem item)
    {
        var hasFailed = _hasSeenWindow = false;
        cycle.KeepBusy();       // first, as the step may add another one
        yield return ScenarioSteps.Execute(item, () => hasFailed = true);
        if (_hasSeenWindow || OpenPopups.Current.IsAnyOpen) Ration?.NoteWindowOf(item);
        if (hasFailed || !Life.Alive(item) || item.IsRemovable)
        {
            _queue.Remove(item);
            _urgent.Remove(item);
        }
        cycle.KeepBusy();
        _looksAgain = true;
    }
}
