namespace Spindrift.Framework;

/// <summary>Forwards requests to the manager of the active scope. A duel always runs at normal speed.</summary>
public sealed class SceneScopedTimeScaleManager : ITimeScaleManager
{
    public const string DuelScope = "Duel";

    readonly ITimeScaleManager _defaultManager;
    readonly Dictionary<string, ITimeScaleManager> _overrides = [];
    readonly Dictionary<object, ITimeScaleManager> _owners = [];
    string? _activeSceneName;

    public SceneScopedTimeScaleManager(ITimeScaleManager defaultManager)
    {
        _defaultManager = defaultManager;
        Game.Current.Scenes.ActiveChanged += _ => AfterSceneChange();
    }

    ITimeScaleManager Active => _overrides.GetValueOrDefault(_activeSceneName ?? "") ?? _defaultManager;

    public void RegisterOverride(string sceneName, ITimeScaleManager manager) => _overrides[sceneName] = manager;

    /// <summary>Handles the event that the duel's level has been built.</summary>
    public void OnDuelConstructed() => SetActiveScene(DuelScope);

    /// <summary>Handles the event that the duel has been decided.</summary>
    public void OnDuelResolved() => SetActiveScene(null);

    /// <summary>Activates the manager of a scope; null for the default one, whose earlier requests then apply again.</summary>
    public void SetActiveScene(string? sceneName)
    {
        var before = Active;
        _activeSceneName = sceneName;
        HoldNormalSpeed();
        if (Active != _defaultManager || before == _defaultManager) return;
        _defaultManager.Set(this, 1);           // any request makes the manager recalculate its scale
        _defaultManager.Remove(this);
    }

    public void Set(object? source, float scale)
    {
        if (source != null)
        {
            if (_owners.TryGetValue(source, out var owner) && owner != Active) Withdraw(source, owner);
            _owners[source] = Active;
        }
        Active.Set(source, scale);
    }

    public void Remove(object? source)
    {
        if (source != null && _owners.Remove(source, out var owner) && owner != Active) Withdraw(source, owner);
        else Active.Remove(source);
    }

    void Withdraw(object source, ITimeScaleManager inactive)
    {
        inactive.Remove(source);
        HoldNormalSpeed();
    }

    void HoldNormalSpeed()
    {
        if (Active != _defaultManager) Time.Scale = 1;
    }

    void AfterSceneChange()
    {
        foreach (var source in _owners.Keys)
            if (!Life.Alive(source)) _owners.Remove(source);
        HoldNormalSpeed();
    }
}
