namespace Spindrift.Framework;

/// <summary>
/// The lobby's queue: features step up one after the other, whenever nothing else happens. Conditions are asked when the lobby has
/// become calm, a step has come, or the player is back; never in every frame.
/// </summary>
public sealed class LobbyIdleScenario(LobbyCycleController cycle) : Component, ISceneComponent, IScenarioPreprocessor
{
    /// <summary>The steps that the scene brings, first to last.</summary>
    public List<IScenarioItem> Items { get; } = [];

    /// <summary>Without one every step that is due has its turn in this lobby.</summary>
    public PopupRation? Ration { get; set; }

    readonly List<IScenarioItem> _queue = [];
    readonly List<(IScenarioItem Item, bool IsHighPriority)> _parked = [];

    /// <summary>Those that came with high priority and stand at the front.</summary>
    readonly HashSet<IScenarioItem> _urgent = [];

    SceneLoaderManager _scenes = null!;
    Routine? _running;
    bool _isActivated, _looksAgain, _hasSeenWindow;

    /// <summary>The player is in the lobby, and nothing asks for their attention.</summary>
    public bool IsCalm =>
        _scenes is { sceneLoading: false, ActiveSceneType: SceneType.Lobby } && !cycle.IsSomethingHappening
        && !OpenPopups.Current.IsAnyOpen && Resolver.Find<IDialoguesModule>() is not { IsConversationActive: true };

    /// <summary>While the queue is disabled the step waits at its side.</summary>
    /// <param name="isHighPriority">Behind the others of its kind, and before all the rest.</param>
    public void AddIdle(IScenarioItem item, bool isHighPriority = false, string? popupName = null)
    {
        if (popupName != null && !Preprocessor.ProcessByTag(item, popupName)) return;
        if (IsOn) Enqueue(item, isHighPriority);
        else _parked.Add((item, isHighPriority));
    }

    /// <summary>An action that ends by calling back.</summary>
    public void AddIdle(Action<Action> action, bool isHighPriority = false) => AddIdle(new AsyncScenarioItem(action), isHighPriority);

    /// <summary>Before all others, and at once where the lobby is calm.</summary>
    public void AddHighPriorityScenario(IScenarioItem item)
    {
        _queue.Insert(0, item);
        _urgent.Add(item);
        _looksAgain = true;
        if (IsOn) Update();
    }

    /// <summary>For a step whose condition has changed while nothing happened.</summary>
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
        cycle.KeepBusy();       // the step itself may add another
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
