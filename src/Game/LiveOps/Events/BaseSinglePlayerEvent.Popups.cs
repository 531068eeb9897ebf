namespace Spindrift.LiveOps;

/// <summary>Animates all lobby icons together, if the parameter "commonIconAnim" is set.</summary>
public interface IInGameToLobbyRewardAnimation : ISceneComponent
{
    void AddScenario(string iconName, IScenarioItem scenarioItem);
}

/// <summary>An event's popups. They open by themselves only as steps of the lobby's queue; after a tap they open at once.</summary>
public abstract partial class BaseSinglePlayerEvent
{
    /// <summary>Names of the event's popups; empty if there is none.</summary>
    public string startEventPopupName = "", mainPopupName = "", winEventPopupName = "", loseEventPopupName = "";

    /// <summary>Names of the steps that wait or run in <see cref="_queue"/>.</summary>
    readonly HashSet<string> _queued = [];

    LobbyIdleScenario? _queue;

    public string MainPopupName => mainPopupName;

    /// <summary>Called when the event's icon is tapped.</summary>
    public virtual void ShowProgressExternal() => OpenMainPopup();

    public virtual void OpenMainPopup()
    {
        OpenEventPopup(mainPopupName, null);
        IsStartPopupShowed = true;
    }

    /// <summary>Queues everything that the run has to show. Returns false if none is running.</summary>
    public virtual bool TryShowProgress()
    {
        if (IsFinished || !IsActive) return false;
        AddSafeIdleScenario(ShowProgress, isOneShot: true, isHighPriority: false);
        return true;
    }

    /// <param name="callback">Called once, when the popup has closed or cannot open.</param>
    public virtual void OpenEventPopup(string popupName, Action? callback) => OpenPopup(popupName, [this], callback);

    public void OpenEventPopupByScenario(string popupName) =>
        AddSafeIdleScenario(done => OpenEventPopup(popupName, done), isOneShot: true, isHighPriority: false, popupName);

    /// <summary>Queues a step that waits until the event is fully activated.</summary>
    /// <inheritdoc cref="AddAsyncIdleScenario"/>
    public bool AddSafeIdleScenario(Action<Action> scenario, bool isOneShot, bool isHighPriority, string? popupName = null) =>
        AddAsyncIdleScenario(scenario, isOneShot, isHighPriority, () => IsReallyActivated, popupName);

    /// <summary>Queues a step that runs regardless of the event's state.</summary>
    /// <inheritdoc cref="AddAsyncIdleScenario"/>
    public bool AddForceIdleScenario(Action<Action> scenario, bool isOneShot, bool isHighPriority, string? popupName = null) =>
        AddAsyncIdleScenario(scenario, isOneShot, isHighPriority, AsyncScenarioItem.alwaysTrue, popupName);

    /// <param name="popupName">If a step of this name is still waiting or running, the new one is dropped.</param>
    /// <returns>False outside the lobby. Queued steps end with the lobby.</returns>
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

    /// <summary>Shows the event's progress as a step of the lobby's queue, which continues at the callback.</summary>
    protected abstract void ShowProgress(Action callback);

    /// <summary>Whether the next lobby will queue this step again, so that it can be skipped in this one.</summary>
    protected virtual bool ComesAgain(string? popupName) => true;

    /// <param name="popupName">The popup to open. If empty, the callback is called at once.</param>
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
