/*
 * Fits an SQLite database into the request flow of the file driver. init must come first, as it
 * sets the file and the migrations; the first ReadFile runs these and then passes on the database,
 * and WriteInFile executes the statements it is given. Work on the database ends in callbacks, so
 * each path, failures included, has to reach its closing call: EndReading, EndWriting,
 * BreakWriteInFile or EndClearing.
 */
namespace Spindrift.Dormant;

/// <summary>
/// Stores data in a database, which starts as a copy of the packaged one. Loading returns the database itself; saving takes a list of
/// statements.
/// </summary>
public class SQLiteModelProviderStorageDriver : FileModelProviderStorageDriver
{
    const string TableNames = "select tbl_name from sqlite_master where type = 'table'";

    /// <summary>
    /// Set by init and emptied by the first ReadFile.
    /// </summary>
    ConditionActionQueue? _migrations;

    public override bool IsBinaryFile => true;

    /// <summary>
    /// Looked up again at each use, so no reference is kept to a database that DeleteOldFile has
    /// closed.
    /// </summary>
    ISqliteDatabase Database => SqliteDatabaseManager.Instance.GetDatabase(FileName);

    /// <param name="someMigrations">Migrations to run before the first load.</param>
    public void init(string fileName, int fileVersion, bool shouldUpdate, ConditionActionQueue? someMigrations)
    {
        _migrations = someMigrations;
        init(fileName, fileVersion, shouldUpdate);
    }

    /// <summary>Deletes the rows of every table.</summary>
    public override void clearStorage() => RegistrateRequest(() => Database.BeginExecuteQuery(TableNames, tables =>
    {
        // Clearing takes two trips to the database: one for the table names, one for the deletions
        // built from them. A failure at any step skips the rest and goes to EndClearing.
        if (tables is null) EndClearing("can not get table names");
        else if (Emptying(tables) is not { } statements) EndClearing("sqlite error");
        else Database.BeginExecuteNonQuery(statements, isDone => EndClearing(isDone ? null : "sqlite error"));
    }));

    protected override void DeleteOldFile(string dstFile)
    {
        // The connection is closed before the file is replaced. The journal must go too, because
        // SQLite could otherwise apply the old file's journal to a new database of the same name.
        Database.Close();
        FileUtils.Instance.SafeDelete(dstFile + BaseSqliteDatabase.JournalEnding);
    }

    protected override void ReadFile()
    {
        // Exchange takes the migrations and clears the field in one step, so a later read cannot
        // run them again.
        if (Interlocked.Exchange(ref _migrations, null) is not { } migrations)
        {
            EndReading(Database);
            return;
        }
        migrations.ExecutionComplete += OnMigrated;
        migrations.ExecuteActionQueue();

        void OnMigrated(IConditionActionQueue queue)
        {
            // Only now is the database passed on, so that models are loaded from migrated tables.
            migrations.ExecutionComplete -= OnMigrated;
            migrations.Dispose();
            EndReading(Database);
        }
    }

    protected override void WriteInFile(object content)
    {
        if (content is IReadOnlyList<SqlStatement> statements)
        {
            // Held in a local so that the callback receives the database on which the statements
            // ran, not the result of a new lookup.
            var database = Database;
            database.BeginExecuteNonQuery(statements, isDone => onExecuteNonQueryCompleteEvent(database, isDone));
            return;
        }
        Log.Error($"WriteInFile({FileName}): EXCEPTION:{content.GetType().Name} is no list of statements");
        BreakWriteInFile();
    }

    protected virtual void onExecuteNonQueryCompleteEvent(ISqliteDatabase db, bool isSuccess) => EndWriting(isSuccess);

    static List<SqlStatement>? Emptying(DataTable tables)
    {
        try
        {
            // The spread runs the lazy Select inside the try, so an ArgumentException from any row
            // is caught below. The resulting null lets clearStorage report an error and complete
            // its request.
            return [.. tables.Rows.Select(static row => $"delete from {SqlStatement.Name(row.Text("tbl_name")!)}")];
        }
        catch (ArgumentException e)
        {
            Log.Exception(e);
            return null;
        }
    }

    /// <summary>
    /// A null message means success. Both outcomes complete the request, after the result has been
    /// reported.
    /// </summary>
    void EndClearing(string? errorMsg)
    {
        OnStorageCleared(errorMsg);
        OnRequestComplete();
    }
}

/// <summary>Keeps using the file name it had first, even if later builds pass another.</summary>
public sealed class UserData_SQLite_StorageDriver : SQLiteModelProviderStorageDriver
{
    const string NameKey = "UDDatabaseFileName";

    /// <summary>
    /// Worked out on first use and then kept in the backing field. The base name must be set by
    /// then, since GetDbFileName may store it for good.
    /// </summary>
    public override string FileName => field ??= GetDbFileName();

    /// <param name="fileName2">Ignored.</param>
    public void init(string fileName, int fileVersion, string? fileName2, ConditionActionQueue? someMigrations = null) =>
        init(fileName, fileVersion, shouldUpdate: false, someMigrations);

    string GetDbFileName()
    {
        // If "a.db" is stored, a build that passes "b.db" still uses "a.db". If nothing is stored,
        // "b.db" is used and remembered.
        var name = Preferences.GetText(NameKey, "") is { Length: > 0 } stored ? stored : base.FileName;
        Preferences.Set(NameKey, name);
        return name;
    }
}
