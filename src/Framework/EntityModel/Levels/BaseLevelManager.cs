namespace Spindrift.Framework;

/// <summary>For a game without a campaign: it has only levels that others add.</summary>
public class BaseLevelManager : ILevelManager
{
    protected readonly AbstractGEModelManager modelManager;

    readonly HashSet<IAdditionalLevelsProvider> _additionalLevelsProviders = [];

    /// <summary>Create it before the player's data loads, since it waits for that event.</summary>
    public BaseLevelManager(AbstractGEModelManager modelManager, AbstractGEUserDataManager udManager)
    {
        this.modelManager = modelManager;
        udManager.loadingEventHandler += (_, e) =>
        {
            if (e.State != LoadingState.complete) return;
            OnManagersLoaded();
            IsLoaded = true;
        };
    }

    public event LevelChangedEventDelegate? LevelChangedEvent;

    public bool IsLoaded { get; private set; }

    public virtual int GetUserLevel() => 0;

    public void RegisterAdditionalLevelsProvider(IAdditionalLevelsProvider provider) => _additionalLevelsProviders.Add(provider);

    public virtual int GetAmountAvailableLevels() => _additionalLevelsProviders.Sum(provider => provider.GetTotalAmountLevels());

    /// <summary>Called after each load of the player's data.</summary>
    protected virtual void OnManagersLoaded() { }

    protected void InvokeLevelChangedEvent() => Events.Each(LevelChangedEvent, static listener => listener());
}
