/*
 * Copies saved values from a previous store into the bound IDataSaver. A caller hands over the old
 * store with SetPreviousDataSaver, asks ShouldMigrateData, calls one Migrate method per key and
 * ends with FinishedDataMigration, which records the version so that the same one is not copied
 * again. The current store is resolved at each use, so an IDataSaver must be bound by then.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Copies values from the store of an earlier version, key by key and once per version.</summary>
public interface IDataServiceMigration
{
    void SetPreviousDataSaver(IDataSaver previousDataSaver);

    bool ShouldMigrateData(string savesVersion);

    void MigrateInt(string prefsKey);

    void MigrateFloat(string prefsKey);

    void MigrateBool(string prefsKey);

    void MigrateString(string prefsKey);

    void MigrateDateTime(string prefsKey);

    void MigrateCustomType(string prefsKey);

    void FinishedDataMigration(string savesVersion);
}

sealed class DefaultDataServiceMigrator : IDataServiceMigration
{
    const string LastMigrationVersionKey = "LastDataMigrationVersion";

    IDataSaver? _previous;

    static IDataSaver Saver => Orbisk.ServiceLocator.Resolve<IDataSaver>()!;

    public void SetPreviousDataSaver(IDataSaver previousDataSaver) => _previous = previousDataSaver;

    /// <summary>
    /// False without a previous store or when both stores have the same class; otherwise true until
    /// savesVersion is the recorded one.
    /// </summary>
    public bool ShouldMigrateData(string savesVersion) => _previous != null && _previous.GetType() != Saver.GetType()
        && (!Saver.HasKey(LastMigrationVersionKey) || Saver.GetString(LastMigrationVersionKey) != savesVersion);

    public void MigrateInt(string prefsKey) => Migrate(prefsKey, from => Saver.SetInt(prefsKey, from.GetInt(prefsKey)));

    public void MigrateFloat(string prefsKey) => Migrate(prefsKey, from => Saver.SetFloat(prefsKey, from.GetFloat(prefsKey)));

    public void MigrateBool(string prefsKey) => Migrate(prefsKey, from => Saver.SetBool(prefsKey, from.GetBool(prefsKey)));

    public void MigrateString(string prefsKey) => Migrate(prefsKey, from => Saver.SetString(prefsKey, from.GetString(prefsKey)));

    /// <summary>
    /// A date that is present but cannot be read is stored as the Unix epoch.
    /// </summary>
    public void MigrateDateTime(string prefsKey) =>
        Migrate(prefsKey, from => Saver.SetDate(prefsKey, from.GetDate(prefsKey, DateTime.UnixEpoch)));

    public void MigrateCustomType(string prefsKey) => MigrateString(prefsKey);

    public void FinishedDataMigration(string savesVersion) => Saver.SetString(LastMigrationVersionKey, savesVersion, forceSave: true);

    void Migrate(string key, Action<IDataSaver> copy)
    {
        // A key missing from the old store leaves the new store's value untouched.
        if (_previous?.HasKey(key) == true) copy(_previous);
    }
}
