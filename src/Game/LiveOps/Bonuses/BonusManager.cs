using Spindrift.Lobby;

namespace Spindrift.LiveOps;

public enum BonusesEnabledState
{
    unreliable = 0,
    enabled = 1,
    disabled = 2,
}

public delegate void BonusModelChangedHanlder(BonusModel newModel, BonusModel? prevModel);

/// <summary>
/// Owns the login bonuses: creates their models from the parameters "bonuses", decides whether the player has any, and opens popups.
/// </summary>
public sealed class BonusManager : Component
{
    const string EnabledKey = "BonusesEnabled", Never = "2037-01-01 00:00:00";

    public BonusController[] controllers = [];

    readonly Dictionary<string, BonusModel> bonusModels = [];

    /// <summary>Controllers that have a model, in the order of the parameters.</summary>
    List<BonusController> bonusControllers = [];

    readonly HashSet<object> modelsUpdateLockObjects = [];

    /// <summary>For each kind of bonus, the lobby queue in which its popup waits or is open.</summary>
    readonly Dictionary<string, LobbyIdleScenario> _queued = [];

    BonusesEnabledState bonusesEnabled;

    public event BonusModelChangedHanlder? BonusModelChanged;

    /// <summary>Raised with the name of a claimed bonus, even if a popup claims it for a model that was replaced meanwhile.</summary>
    public event Action<string>? BonusReceived;

    public bool BonusesEnabled => bonusesEnabled == BonusesEnabledState.enabled;

    public bool IsModelsUpdateLocked => modelsUpdateLockObjects.Count > 0;

    static GameParameters Parameters => Resolver.Need<GameParameters>();

    public BonusModel? GetBonusModel(string bonusName) => bonusModels.GetValueOrDefault(bonusName);

    public void LockModelsUpdate(object lockObject) => modelsUpdateLockObjects.Add(lockObject);

    public void UnlockModelsUpdate(object lockObject) => modelsUpdateLockObjects.Remove(lockObject);

    public bool IsBonusAvailable(out string modelName)
    {
        modelName = bonusControllers.Find(static controller => controller.IsBonusAvailable)?.TypeName ?? "";
        return modelName != "";
    }

    /// <summary>Shows the first available bonus. Calls back once it has closed, or at once if there is none.</summary>
    public void TryShowPopup(Action? callback)
    {
        if (BonusesEnabled && IsBonusAvailable(out var name)) OpenBonusPopup(name, onCloseAction: _ => callback?.Invoke());
        else callback?.Invoke();
    }

    /// <inheritdoc cref="OpenBonusPopup(BonusModel?, Action{Popup}?, Action{Popup?}?, Action{string}?)"/>
    public void OpenBonusPopup(
        string bonusName, Action<Popup>? onOpenAction = null, Action<Popup?>? onCloseAction = null, Action<string>? onAbortAction = null) =>
        OpenBonusPopup(GetBonusModel(bonusName), onOpenAction, onCloseAction, onAbortAction);

    /// <summary>Opens a bonus's popup. Without a model, or while bonuses are off, nothing happens and no callback is called.</summary>
    public void OpenBonusPopup(
        BonusModel? bonusModel, Action<Popup>? onOpenAction = null, Action<Popup?>? onCloseAction = null,
        Action<string>? onAbortAction = null)
    {
        if (!BonusesEnabled || bonusModel is null) return;
        Resolver.Need<IPopupManager>().OpenPopup(bonusModel.PopupName, Opened, onCloseAction, onAbortAction);

        void Opened(Popup popup)
        {
            if (popup is not BonusPopup bonusPopup) return;
            bonusPopup.Init(bonusModel);
            onOpenAction?.Invoke(popup);
        }
    }

    /// <summary>
    /// Queues a bonus's popup for when the lobby is idle, if the bonus is still available then. Repeated calls queue it once.
    /// </summary>
    internal void QueuePopup(string bonusName, bool isHighPriority, Action<Popup>? opened = null, Action? closed = null)
    {
        if (GetBonusModel(bonusName) is not { needToShowPopup: true } model) return;
        if (Resolver.Find<LobbyIdleScenario>() is not { } queue || _queued.GetValueOrDefault(bonusName) == queue) return;
        _queued[bonusName] = queue;
        queue.AddIdle(new AsyncScenarioItem(Open) { IsPopupScenario = true }, isHighPriority, model.PopupName);

        void Open(Action done)
        {
            var waits = BonusesEnabled && GetBonusModel(bonusName) is { userData.IsAvailable: true };
            if (waits) OpenBonusPopup(bonusName, opened, _ => Finish(closed), _ => Finish(null));
            else Finish(null);

            void Finish(Action? then)
            {
                _queued.Remove(bonusName);
                Events.Tell(then);
                done();
            }
        }
    }

    internal void TellReceived(string bonusName) => Events.Tell(BonusReceived, bonusName);

    internal void OnLobbyStarted()
    {
        _queued.Clear();
        if (!BonusesEnabled) return;
        foreach (var controller in bonusControllers) controller.OnSceneReadyToShow();
    }

    /// <summary>Applies the parameters "bonuses". Empty ones change nothing.</summary>
    public void Apply(GameParametersCollection parameters)
    {
        if (parameters.Count == 0) return;
        var hideWhenNotAvailable = parameters.GetBool("hideUnavailable", false);
        var lastInstall = parameters.GetDateTime("hideForInstallsAfter", Never);
        ChangeModels(parameters["bonusModels"]);
        var prefs = Resolver.Need<PersistentPrefsManager>();
        var isEnabled = prefs.GetInt(EnabledKey) == 1 || bonusModels.Values.Any(static model => model.userData.LastTimeStamp >= 1)
            || lastInstall > Resolver.Need<IUserProfileController>().UserProfile!.AppInstallDate;
        bonusesEnabled = isEnabled ? BonusesEnabledState.enabled : BonusesEnabledState.disabled;
        prefs.SetInt(EnabledKey, isEnabled ? 1 : 0);
        foreach (var controller in controllers)
            controller.SetBonusState(isEnabled && bonusControllers.Contains(controller), hideWhenNotAvailable);
    }

    /// <summary>Creates the models. New kinds replace all others, or a player who changes cohorts would get two bonuses a day.</summary>
    internal void ChangeModels(GameParametersCollection entries)
    {
        List<BonusController> brought = [];
        foreach (var entry in entries.Items())
        {
            foreach (var controller in controllers)
            {
                if (controller.TypeName != entry.GetString("type", "")) continue;
                var model = controller.GetModel(entry["parameters"]);
                if (!controller.IsControllerAvailable || !model.IsModelAvailable) continue;
                brought.Add(controller);
                var previous = GetBonusModel(model.Name);
                bonusModels[model.Name] = model;
                Events.Each(BonusModelChanged, listener => listener(model, previous));
            }
        }
        if (brought.Count == 0) return;
        foreach (var gone in bonusControllers.Except(brought)) bonusModels.Remove(gone.TypeName);
        bonusControllers = [.. brought.Distinct()];
    }

    protected override void Start()
    {
        foreach (var controller in controllers) Object.Add(controller);
        Run(Begin());
    }

    protected override void Destroyed() => Resolver.Find<GameParameters>()?.OnChanged -= OnGameParametersChanged;

    IEnumerator Begin()
    {
        while (IsModelsUpdateLocked || Resolver.Find<IUserProfileController>() is not { IsInitialized: true } || !Parameters.IsLoaded)
            yield return null;
        Parameters.OnChanged += OnGameParametersChanged;
        OnGameParametersChanged();
    }

    void OnGameParametersChanged() => Apply(Parameters.Data["bonuses"]);
}
