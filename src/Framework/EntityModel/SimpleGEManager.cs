/*
 * Wires the game's data sources into its model and user data managers. CreateAllModelProvider
 * joins the sources into one provider that picks a source by model type, and keeps the file
 * storage it creates in udFileStorage. CreateUserDataManager takes its local provider from that
 * same storage, so CreateAllModelProvider must have run first.
 */
namespace Spindrift.Framework;

/// <summary>
/// This game's managers: the economy from "gems.json", the levels from their collection, the player's data from "ud.json".
/// </summary>
public sealed class SimpleGEManager : CommonGEManager
{
    public override string WebGLServerUrl => CustomBuildSettings.Instance.Servers.serverUrl;

    public GEUserDataFileStorage udFileStorage { get; private set; } = null!;

    protected override AbstractModelProvider CreateAllModelProvider()
    {
        udFileStorage = GEModulesFactory.CreateUDFileStorage();
        AbstractModelProvider[] sources =
        [
            GEModulesFactory.CreateGemsJsonModelProvider(DatabaseVersions.Instance!.GemsVersion),
            GEModulesFactory.CreateOfferModelsProvider(),
            GEModulesFactory.CreateLevelModelProvider(),
            udFileStorage.GetPartialModelProvider([typeof(PersistentPrefModel)], [PersistentPrefUserData.UD_TABLE_NAME]),
        ];
        var byType = new Dictionary<Type, AbstractModelProvider>();
        // If two sources support the same type, the later one in the array replaces the earlier,
        // so the order of the array matters.
        foreach (var source in sources)
            foreach (var type in source.SupportedTypes) byType[type] = source;
        return GEModulesFactory.CreateCompositeModelProvider(byType);
    }

    protected override AbstractGEModelManager CreateModelManager(AbstractModelProvider localModelProvider) =>
        new SimpleGEModelManager(geModulesFactory.AllModelTypes, isBuildModelsMap: true, localModelProvider);

    protected override AbstractGEUserDataManager CreateUserDataManager()
    {
        ModificationInfo.AddTypeAndServerType(typeof(OfferModel), "Offers");
        var manager = base.CreateUserDataManager();
        // Comes from the same storage object as the preferences provider, so that both work on one
        // storage.
        manager.LocalModelProvider = udFileStorage.GetUDProvider();
        return manager;
    }

    protected override ILevelManager CreateLevelManager(AbstractGEModelManager mm, AbstractGEUserDataManager ud) =>
        new SimpleLevelManager(mm, ud);
}
