/*
 * Checks that wiping the progress leaves nothing behind for the next player, even when writes are
 * still queued or the wipe itself is cut short. The class acts as the database layer too: Open
 * remembers the path and returns the same object, and Run leaves real files on disk for the first
 * test to look for. The other two tests keep their files in memory and hand them from one launch
 * to the next.
 */
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Engagement;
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
        // So many writes are queued that some are likely to be pending when the files are deleted.
        // Finish then ends the game before the folder is searched.
        for (var i = 0; i < 1000; i++) database.BeginExecuteNonQuery("write");
        ClearProgress.DeleteProgressFilesAcrossPaths();
        game.Finish();
        // Shows that the database was really opened through this class. Without that, an empty
        // folder would prove nothing.
        Assert.EndsWith(DBFileNames.Gems, _path);
        Assert.Empty(Directory.GetFiles(machine.WritableFolder, "*.sqlite*"));
    }

    [Fact]
    public void The_next_player_gets_neither_the_reminders_nor_the_products_of_the_last()
    {
        var files = new MemoryStorage();
        using (var last = new TestReminders(files: files))
        {
            // Due in three days, so it is still ahead when the next player starts and would show
            // up if it survived.
            last.House.Schedule(new(777, LocalNotification.CHANNEL_NAME, "Chest", "It waits", last.Clock.GetUtcNow().AddDays(3)));
            Saving.Now();
            files.Write(RelevantNotificationsStorage.FileName, "[]");
            var products = FileUtils.GetSandBoxPathToFile("focus_group_products.json");
            FileUtils.Instance.WriteAllText(products, "{}");
            ClearProgressAction.Execute();
            Assert.False(files.Exists(RelevantNotificationsStorage.FileName) || FileUtils.Instance.FileExists(products));
        }
        // Starts on the same files after the last player's game has been disposed, so something
        // written back while that game closed would be noticed too.
        using var next = new TestReminders(files: files);
        Assert.DoesNotContain(next.House.Scheduled, static reminder => reminder.Id == 777);
    }

    [Fact]
    public void A_wipe_that_is_cut_short_is_never_taken_for_damage()
    {
        var files = new MemoryStorage();
        Launch(files, static () => Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Coins, 70, save: true));
        var kills = new Kills(files, afterEveryOperation: true);
        // Only the wipe runs on the recording storage, so the states looked at below are those
        // that its own file operations leave behind. The app must start from each of them.
        using (TestGame.Start(new Devices { Storage = kills.Storage })) ClearProgressAction.Execute();
        kills.LookAtEach(static (left, _) => Launch(left, static () => { }));

        static void Launch(MemoryStorage files, Action then)
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new SpindriftApp().BeginAndLoad());
            then();
        }
    }

    IDatabaseConnection IDatabases.Open(string path)
    {
        _path = path;
        return this;
    }

    (string[] Columns, List<object?[]> Rows) IDatabaseConnection.Run(string sql, IReadOnlyList<object?> values)
    {
        // AppendAllText creates a missing file, so a write that comes after the deletion would
        // bring the database or its journal back.
        File.AppendAllText(_path, sql);
        File.AppendAllText(_path + BaseSqliteDatabase.JournalEnding, sql);
        return ([], []);
    }

    void IDisposable.Dispose() { }
}
