namespace Spindrift.Modes;

/// <summary>
/// Creates the manager of either kind of dungeon and the flow that shows its runs, and registers the manager as a service.
/// </summary>
public static class DungeonInstaller
{
    public static DungeonManager Install(ServerJsonParametersManager parameters, AbstractGEManager entities)
    {
        var manager = Services.Add(new DungeonManager(parameters, entities.getLevelManager(), Resolver.Find<PersistentPrefsManager>()));
        Services.Add<IDungeonLauncher>(manager);
        new DungeonRunFlow(manager).Listen();
        return manager;
    }

    public static DungeonMapManager InstallMap(ServerJsonParametersManager parameters, AbstractGEManager entities)
    {
        var manager = Services.Add(
            new DungeonMapManager(parameters, entities.getLevelManager(), Resolver.Find<PersistentPrefsManager>(), new CardsPerkCatalog()));
        new DungeonMapFlow(manager).Listen();
        return manager;
    }
}
