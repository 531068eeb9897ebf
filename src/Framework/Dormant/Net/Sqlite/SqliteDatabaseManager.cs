namespace Spindrift.Dormant;

/// <summary>Holds one object for each database file of the running game. Safe on any thread.</summary>
public sealed class SqliteDatabaseManager
{
    readonly Dictionary<string, ISqliteDatabase> _databases = [];

    public SqliteDatabaseManager() => ProgressWipeGuard.FilesReleased += CloseAllDatabases;

    public static SqliteDatabaseManager Instance => Game.Shared<SqliteDatabaseManager>();

    /// <summary>Returns a database without opening it yet. Throws if the name leads outside the player's folder.</summary>
    public ISqliteDatabase GetDatabase(string name)
    {
        lock (_databases)
            return _databases.TryGetValue(name, out var database) ? database : _databases[name] = new BaseSqliteDatabase(name);
    }

    public void ForbidDatabaseRecopying(string name) => GetDatabase(name).SetRecopyMode(false);

    /// <summary>Closes all databases, so that their files can be deleted.</summary>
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
