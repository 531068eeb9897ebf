namespace Spindrift.Dormant;

/// <summary>One object for each database file of the running game. Any thread may ask.</summary>
public sealed class SqliteDatabaseManager
{
    readonly Dictionary<string, ISqliteDatabase> _databases = [];

    public SqliteDatabaseManager() => ProgressWipeGuard.FilesReleased += CloseAllDatabases;

    public static SqliteDatabaseManager Instance => Game.Shared<SqliteDatabaseManager>();

    /// <summary>Opens nothing yet. A name that leads out of the player's files throws.</summary>
    public ISqliteDatabase GetDatabase(string name)
    {
        lock (_databases)
            return _databases.TryGetValue(name, out var database) ? database : _databases[name] = new BaseSqliteDatabase(name);
    }

    public void ForbidDatabaseRecopying(string name) => GetDatabase(name).SetRecopyMode(false);

    /// <summary>Afterwards their files can be deleted.</summary>
    public void CloseAllDatabases()
    {
        ISqliteDatabase[] all;
        lock (_databases)
        {
            all = [.. _databases.Values];
            _databases.Clear();
        }
        foreach (var database in all) database.Close();
    }
}
