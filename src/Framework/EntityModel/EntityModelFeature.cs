namespace Spindrift.Framework;

/// <summary>
/// The game's data and the player's: reads them, offers their services, and begins saving. The game brings "gems.json", its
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
        // Not before the parameters are there, which whoever syncs reads when it is made.
        if (_entities.getModelManager() is null) _entities.init();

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
