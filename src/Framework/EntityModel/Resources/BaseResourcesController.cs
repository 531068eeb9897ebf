using ValueChangeType = Spindrift.Framework.GEUDFieldNumeric.ValueChangeType;

namespace Spindrift.Framework;

/// <summary>
/// Reads and changes currencies and other resources by name. It keeps them refilling, and corrects values beyond their limits with
/// modifications that are logged like any other.
/// </summary>
public class BaseResourcesController
{
    protected readonly AbstractGEModelManager modelManager;
    protected readonly Dictionary<string, bool> skillAvailabilityOverrides = [];

    readonly List<ResourceTimer> _timers = [];
    readonly AppStateListener? _appState = D.I<AppStateListener>();
    AbstractGEUserDataManager _userData = null!;

    /// <summary>The data it listens to; after a reload the models have new objects.</summary>
    ResourceUserData[] _watched = [];
    Routine? _infiniteWatch;

    /// <summary>How many modification lists are being applied, nested in each other.</summary>
    int _applying;
    bool _isClamping;

    public BaseResourcesController(AbstractGEManager geManager)
    {
        modelManager = geManager.getModelManager();
        geManager.setUserDataManagerEventHandler += (_, next) =>
        {
            Unbind();
            Bind(next);
        };
        Bind(geManager.getUserDataManager());
    }

    /// <summary>Raised when the timers have been replaced.</summary>
    public event Action? OnTimersChanged;

    /// <summary>All resources; empty until the player's data has loaded.</summary>
    public ResourceModel[] Resources { get; private set; } = [];

    public List<ResourceTimer> ResourceTimers => [.. _timers];

    public ResourceModel? GetResourceByName(string resourceName) => modelManager.Named<ResourceModel>(resourceName);

    /// <summary>
    /// Changes a resource. Returns false if the delta is 0 or the resource does not exist. Spending is not limited by the balance.
    /// </summary>
    /// <param name="sync">Whether to request a save.</param>
    public bool IncreaseResourceValue(string resourceName, long delta = 1, bool sync = true) =>
        delta != 0 && GetResourceByName(resourceName)?.ResourceUserData is { } data && Change(data, delta, sync);

    public bool SetResourceValue(string resourceName, long value, bool sync = true) =>
        GetResourceByName(resourceName)?.ResourceUserData is { } data && Change(data, GEUDFieldNumeric.Sum(value, -data.Value), sync);

    public ResourceTimer? GetTimer(ResourceModel? resourceModel) =>
        _timers.Find(timer => ReferenceEquals(timer.ResourceUserData.Model, resourceModel));

    public ResourceTimer? GetTimer(string resourceName) => GetTimer(GetResourceByName(resourceName));

    public void UpdateResourceTimers()
    {
        foreach (var timer in _timers) timer.EndCount();
        _timers.Clear();
        foreach (var resource in modelManager.All<ResourceModel>())
        {
            if (resource.ResourceUserData is not { } data) continue;
            if (data.CheckForTimeTravel() is { } correction) _userData.applayUDModification(correction);
            var timer = new ResourceTimer(_userData, data, new NotScriptletTimer { EndsWhenSetBack = true }, _appState);
            _timers.Add(timer);
            timer.BeginCount();
        }
        Events.Tell(OnTimersChanged);
    }

    public void SetSkillAvailabilityOverride(string resourceName, bool value) => skillAvailabilityOverrides[resourceName] = value;

    public void RemoveSkillAvailabilityOverride(string resourceName) => skillAvailabilityOverrides.Remove(resourceName);

    public virtual bool IsSkillAvailable(ResourceModel resource) => skillAvailabilityOverrides.GetValueOrDefault(resource.Name, true);

    public bool IsSkillAvailable(string resourceName) => GetResourceByName(resourceName) is { } resource && IsSkillAvailable(resource);

    public virtual bool CanResourceBeDoubled(string name) => false;

    bool Change(ResourceUserData data, long delta, bool sync)
    {
        _userData.applayUDModifications(data.CreateModificationByValue(delta), sync);
        return true;
    }

    void Bind(AbstractGEUserDataManager manager)
    {
        (_userData, _applying) = (manager, 0);
        manager.ApplyModificationsStarted += OnApplyStarted;
        manager.ApplyModificationsEnded += OnApplyEnded;
        manager.loadingEventHandler += OnLoading;
        manager.ModificationsFromServerSynced += OnFetched;
        if (manager.IsLoaded) OnLoaded();
    }

    void Unbind()
    {
        _userData.ApplyModificationsStarted -= OnApplyStarted;
        _userData.ApplyModificationsEnded -= OnApplyEnded;
        _userData.loadingEventHandler -= OnLoading;
        _userData.ModificationsFromServerSynced -= OnFetched;
    }

    void OnLoading(object? sender, GEUserDataManagerLoadingEventArgs e)
    {
        if (e.State == LoadingState.complete) OnLoaded();
    }

    void OnLoaded()
    {
        foreach (var data in _watched)
        {
            data.ValueChangedEvent -= OnChanged;
            data.MaxValueChangedEvent -= OnChanged;
        }
        Resources = [.. modelManager.All<ResourceModel>()];
        _watched = [.. Resources.Select(resource => resource.ResourceUserData).OfType<ResourceUserData>()];
        foreach (var data in _watched)
        {
            data.ValueChangedEvent += OnChanged;
            data.MaxValueChangedEvent += OnChanged;
        }
        UpdateResourceTimers();
        _infiniteWatch?.Stop();
        _infiniteWatch = CoroutineRunner.ImmortalInstance?.RunCoroutine(TrackInfinitedChanges(_watched));
    }

    void OnChanged(long previous, ValueChangeType type) => TryClampResources();

    /// <summary>Corrects the values after a fetch, as two devices may have spent the same coins or filled the same stock.</summary>
    void OnFetched(bool isAnswered) => TryClampResources();

    void OnApplyStarted()
    {
        if (_applying++ > 0) return;
        foreach (var timer in _timers) timer.Pause();
    }

    void OnApplyEnded()
    {
        _applying = Math.Max(0, _applying - 1);
        if (_applying > 0) return;
        for (var i = 0; i < _timers.Count; i++) _timers[i].Resume();
        TryClampResources();
    }

    void TryClampResources()
    {
        // If a preprocessor removes a correction, it must not be repeated endlessly.
        if (_applying > 0 || _isClamping || !_userData.IsLoaded || _userData.IsServerSyncInProgress) return;
        _isClamping = true;
        try
        {
            foreach (var data in _watched)
            {
                var allowed = GEUDFieldNumeric.Clamp(data.Value, data.MinValue, data.MaxValue);
                if (allowed != data.Value && !data.IsInfinited) Change(data, allowed - data.Value, sync: true);
            }
        }
        finally
        {
            _isClamping = false;
        }
    }

    /// <summary>Watches for the end of unlimited periods, which changes no data and raises no event.</summary>
    IEnumerator TrackInfinitedChanges(ResourceUserData[] watched)
    {
        var wasInfinite = Array.ConvertAll(watched, data => data.IsInfinited);
        var second = Wait.RealSeconds(1);
        while (true)
        {
            yield return second;
            for (var i = 0; i < watched.Length; i++)
            {
                if (watched[i].IsInfinited == wasInfinite[i]) continue;
                wasInfinite[i] = !wasInfinite[i];
                TryClampResources();
            }
        }
    }
}
