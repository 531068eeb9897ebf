namespace Spindrift.Framework;

/// <summary>
/// Loads the game's and the player's data, registers their services, and starts saving. The game must provide "gems.json", its
/// <see cref="DatabaseVersions"/> and its <see cref="LevelModelsCollection"/>.
/// </summary>
public sealed class EntityModelFeature : Feature
{
    SimpleGEManager _entities = null!;

    public override void Init()
    {
        Services.Add(new ModelFactoryProvider()).AddFactory(typeof(ProductModel), Services.Add(new ProductModelFactory([])));
        Services.Add<IGEModulesFactory>(new SimpleGEModulesFactory());
        Services.Add(new PersistentPrefsManager());
        Services.Add(new BaseUserDataBinder());
        Services.Add<AbstractGEManager>(_entities = new SimpleGEManager());
    }

    public override IEnumerator LoadPlayer()
    {
        // Not earlier: the code that syncs reads the parameters when it is created. The level manager is the last to be set, so an attempt
        // that failed in between is repeated whole.
        if (_entities.getLevelManager() is null) _entities.init();

        AbstractGEManager.LoadingEventArgs? outcome = null;
        void Hear(object? sender, AbstractGEManager.LoadingEventArgs e) => outcome = e;
        _entities.loadingEventHandler += Hear;
        _entities.Load();
        while (outcome is null) yield return null;
        _entities.loadingEventHandler -= Hear;
        if (outcome.state != LoadingState.failed) yield break;
        if (FileFaults.IsTold(DBFileNames.GemsJson)) throw new LoadingRefusal(LoadingStage.Damaged);
        throw new IOException("GEManager failed initing:" + outcome.lastErrorMsg);
    }

    public override void AfterPlayer()
    {
        Services.Add((SimpleLevelManager)_entities.getLevelManager());
        Services.Add(new BaseResourcesController(_entities));
    }

    public override void Complete()
    {
        var player = _entities.getUserDataManager();
        player.StopSyncWarning();
        player.StartAutoSync();
        Resolver.Need<BaseResourcesController>().UpdateResourceTimers();
    }
}
