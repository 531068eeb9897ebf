/*
 * Builds the managers that the base class loads, and can add models later. init must run before
 * Load and AddOrUpdateModels, and its virtual Create methods let subclasses replace single parts.
 * Load resets both managers and then starts the base class's chain. AddOrUpdateModels works beside
 * that chain: it loads the player data of the new models first, merges the models under a lock,
 * and reports through OnModelsUpdated.
 */
namespace Spindrift.Framework;

/// <summary>Creates the managers for the classes given by the registered <see cref="IGEModulesFactory"/>.</summary>
public class CommonGEManager : BaseGEManager
{
    /// <summary>Raised at the end of <see cref="AddOrUpdateModels"/>, with whether it succeeded.</summary>
    public event Action<bool>? OnModelsUpdated;

    public virtual string WebGLServerUrl => "http://localhost";

    protected IGEModulesFactory geModulesFactory { get; private set; } = null!;

    public override void init()
    {
        geModulesFactory = D.I<IGEModulesFactory>() ?? throw new InvalidOperationException("No IGEModulesFactory is registered");
        var models = CreateModelManager(CreateAllModelProvider());
        models.SetResourceNamesToBonusResourceNames(CreateResourceNamesToBonusResourceNamesMap());
        setModelManager(models);
        // CreateUserDataManager reads geModelManager, so the model manager has to be set first.
        // The level manager comes last because it takes both.
        setUserDataManager(CreateUserDataManager());
        levelManager = Services.Add(CreateLevelManager(models, geUserDataManager));
    }

    /// <summary>Starts loading again, even if a load is in progress.</summary>
    public override void Load(string? socialNetworkTag = null)
    {
        // The tag only goes into the log and does not change what is loaded.
        DebugConsole.Log($"GEM: loading for {socialNetworkTag ?? "DEFAULT"}");
        geUserDataManager.resetGEUserDataModels();
        geModelManager.resetGEModels();
        beginLoad();
    }

    /// <summary>Loads the player data of additional models, then adds them to the others.</summary>
    public void AddOrUpdateModels(ModelsByType models)
    {
        // The local keeps the manager used for this request, so that the handler is removed from
        // the same one even if geUserDataManager is replaced meanwhile.
        var userData = geUserDataManager;
        userData.loadingEventHandler += OnUserDataUpdated;
        userData.AddOrUpdateModels(models);

        void OnUserDataUpdated(object? sender, GEUserDataManagerLoadingEventArgs e)
        {
            // The models passed in identify the request. Events of other requests are skipped, and
            // the handler stays attached.
            if (e.RequestId != models) return;
            userData.loadingEventHandler -= OnUserDataUpdated;
            // Merge runs only after a complete load. Otherwise the models stay untouched and
            // listeners get false.
            var isMerged = e.State == LoadingState.complete && Merge(models);
            Events.Tell(OnModelsUpdated, isMerged);
        }
    }

    protected virtual AbstractModelProvider CreateAllModelProvider()
    {
        var driver = new FileModelProviderStorageDriver();
        // DatabaseVersions.Instance must exist by now, since a null here would make init fail.
        driver.init("gems.txt", DatabaseVersions.Instance!.GemsVersion, shouldUpdate: false);
        return geModulesFactory.CreateJsonModelProvider(driver);
    }

    protected virtual AbstractGEModelManager CreateModelManager(AbstractModelProvider localModelProvider) =>
        new BaseGEModelManager(geModulesFactory.AllModelTypes, isBuildModelsMap: true, localModelProvider);

    protected virtual AbstractGEUserDataManager CreateUserDataManager() =>
        new BaseGEUserDataManger(geModelManager, geModulesFactory.ModelTypes, geModulesFactory.UdTypes);

    protected virtual ILevelManager CreateLevelManager(AbstractGEModelManager mm, AbstractGEUserDataManager ud) =>
        new BaseLevelManager(mm, ud);

    bool Merge(ModelsByType models)
    {
        geModelManager.LockModels();
        try
        {
            foreach (var (type, ofType) in models) geModelManager.AddOrUpdateModels(type, ofType, replace: false);
            // Linking waits until the models of all types in this request have been added.
            geModelManager.LinkModels();
            return true;
        }
        catch (Exception e)
        {
            Log.Error("ModelManager not saved models: " + e);
            // Returning false instead of throwing lets OnUserDataUpdated go on to report the
            // result.
            return false;
        }
        finally
        {
            // Runs after success and failure alike, as an exception would otherwise leave the
            // models locked.
            geModelManager.UnlockModels();
        }
    }
}
