namespace Spindrift.LiveOps;

/// <summary>Animates the lobby's icons together, where the parameters say "commonIconAnim".</summary>
public interface IInGameToLobbyRewardAnimation : ISceneComponent
{
    void AddScenario(string iconName, IScenarioItem scenarioItem);
}

/// <summary>What an event shows. By itself it does so only as a step of the lobby's queue; a tap opens a popup at once.</summary>
public abstract partial class BaseSinglePlayerEvent
{
    /// <summary>Empty for none.</summary>
    public string startEventPopupName = "", mainPopupName = "", winEventPopupName = "", loseEventPopupName = "";

    /// <summary>The names of the steps that wait or run in <see cref="_queue"/>.</summary>
    readonly HashSet<string> _queued = [];

    LobbyIdleScenario? _queue;

    public string MainPopupName => mainPopupName;

    /// <summary>What a tap on its icon does.</summary>
    public virtual void ShowProgressExternal() => OpenMainPopup();

    public virtual void OpenMainPopup()
    {
        OpenEventPopup(mainPopupName, null);
        IsStartPopupShowed = true;
    }

    /// <summary>Queues whatever the run has to show.</summary>
    public virtual bool TryShowProgress()
    {
        if (IsFinished || !IsActive) return false;
        AddSafeIdleScenario(ShowProgress, isOneShot: true, isHighPriority: false);
        return true;
    }

    /// <param name="callback">Once: when it has closed, or cannot open.</param>
    public virtual void OpenEventPopup(string popupName, Action? callback) => OpenPopup(popupName, [this], callback);

    public void OpenEventPopupByScenario(string popupName) =>
        AddSafeIdleScenario(done => OpenEventPopup(popupName, done), isOneShot: true, isHighPriority: false, popupName);

    /// <summary>A step that waits until the event is really activated.</summary>
    /// <inheritdoc cref="AddAsyncIdleScenario"/>
    public bool AddSafeIdleScenario(Action<Action> scenario, bool isOneShot, bool isHighPriority, string? popupName = null) =>
        AddAsyncIdleScenario(scenario, isOneShot, isHighPriority, () => IsReallyActivated, popupName);

    /// <summary>A step that runs whatever has become of the event.</summary>
    /// <inheritdoc cref="AddAsyncIdleScenario"/>
    public bool AddForceIdleScenario(Action<Action> scenario, bool isOneShot, bool isHighPriority, string? popupName = null) =>
        AddAsyncIdleScenario(scenario, isOneShot, isHighPriority, AsyncScenarioItem.alwaysTrue, popupName);

    /// <param name="popupName">Of two steps with one name, the second is dropped while the first has not ended.</param>
    /// <returns>False outside of the lobby. What is queued goes with the lobby.</returns>
    public bool AddAsyncIdleScenario(Action<Action> scenario, bool isOneShot, bool isHighPriority, Func<bool> condition, string? popupName)
    {
        if (S.DI<LobbyIdleScenario>() is not { } queue) return false;
        if (queue != _queue) _queued.Clear();
        _queue = queue;

        var item = new AsyncScenarioItem(condition, scenario, AsyncScenarioItem.alwaysFalse, isOneShot)
        {
            IsPopupScenario = ComesAgain(popupName),
        };
        if (popupName != null && isOneShot)
        {
            if (!_queued.Add(popupName)) return true;
            item.ExecutionFinished += _ => _queued.Remove(popupName);
        }
        queue.AddIdle(item, isHighPriority, popupName);
        return true;
    }

    public bool AddIconAnimationScenario(IScenarioItem scenarioItem)
    {
        var together = Resolver.Find<IInGameToLobbyRewardAnimation>();
        together?.AddScenario(Name, scenarioItem);
        return together != null;
    }

    /// <summary>A step of the lobby's queue, which goes on when it calls back.</summary>
    protected abstract void ShowProgress(Action callback);

    /// <summary>Whether the next lobby would queue the step of this name anew, so that this one may leave it out.</summary>
    protected virtual bool ComesAgain(string? popupName) => true;

    /// <param name="popupName">Empty: the callback comes at once.</param>
    internal static void OpenPopup(string popupName, object?[] args, Action? callback, bool hidePreviousPopup = true)
    {
        if (popupName == "")
        {
            callback?.Invoke();
            return;
        }
        Resolver.Need<IPopupManager>().OpenPopup(
            popupName, popup => popup.ObjectiveInit(args), _ => callback?.Invoke(), hidePreviousPopup: hidePreviousPopup);
    }

    void OnPopupStarted(string name)
    {
        if (name == mainPopupName || name == startEventPopupName) IsStartPopupShowed = true;
    }
}
