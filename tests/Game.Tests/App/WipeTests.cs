using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class WipeTests : IDatabases, IDatabaseConnection
{
    string _path = "";

    [Fact]
    public void A_database_that_is_still_being_written_does_not_outlive_the_wipe()
    {
        var machine = new PlainMachine();
        using var game = TestGame.Start(new Devices
        {
            Machine = machine, Storage = new FileStorage(machine.WritableFolder), Databases = this,
        });
        var database = SqliteDatabaseManager.Instance.GetDatabase(DBFileNames.Gems);
        for (var i = 0; i < 1000; i++) database.BeginExecuteNonQuery("write");
        ClearProgress.DeleteProgressFilesAcrossPaths();
        game.Finish();
        Assert.EndsWith(DBFileNames.Gems, _path);
        Assert.Empty(Directory.GetFiles(machine.WritableFolder, "*.sqlite*"));
    }

    IDatabaseConnection IDatabases.Open(string path)
    {
        _path = path;
        return this;
    }

    (string[] Columns, List<object?[]> Rows) IDatabaseConnection.Run(string sql, IReadOnlyList<object?> values)
    {
        File.AppendAllText(_path, sql);
        File.AppendAllText(_path + BaseSqliteDatabase.JournalEnding, sql);
        return ([], []);
    }

    void IDisposable.Dispose() { }
}
