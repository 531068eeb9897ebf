/*
 * Checks the log of modifications that SQLiteModificationsStorage keeps in a database. Open builds
 * a store whose two callbacks turn its reports into lines in _heard, so the order and grouping of
 * answers can be compared as text. A test queues writes, deletions and reads, and Game.Finish then
 * lets the answers arrive.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ModificationTableTests : DatabaseTest
{
    readonly List<string> _heard = [];

    static UDModification Coins(int delta, int time = 100)
    {
        var modification = Household.Add("gold", delta);
        modification.applyTime = time;
        return modification;
    }

    SQLiteModificationsStorage Open() => new(
        "me", records => _heard.Add(string.Join(' ', records.Select(static r => $"{r.id}:{r.model_name}:{r.field_value}{r.field_delta}"))),
        ids => _heard.Add($"deleted {string.Join(' ', ids)}"));

    [Fact]
    public void A_read_comes_after_all_that_waits_and_in_the_order_of_the_ids()
    {
        var store = Open();
        store.StoreModifications([Coins(1), Coins(2), Coins(3, time: 200)], flush: false);
        // This read is asked for before the deletions, yet it answers after them and includes the
        // later string. Ids start at 0, so the coins take 0 to 2 and the string 3. The two
        // deletions are reported as one.
        store.GetStoredModifications(-1);
        store.DeleteModificationsFromStorage([0]);
        store.DeleteModificationsFromStorage([1]);
        store.StoreModification(UDModification.createStringUDModification(typeof(PersistentPrefModel), null, "it's", "data", "A"), false);
        Game.Finish();
        Assert.Equal(["deleted 0 1", "2:gold:3 3:it's:A"], _heard);
        Assert.Equal(3, store.GetLastestAppliedIDs()["me"]);
    }

    [Fact]
    public void The_next_launch_finds_the_log_and_repeats_no_id_even_when_the_count_is_lost()
    {
        Open().StoreModifications([.. Enumerable.Range(0, 12).Select(static i => Coins(i))], flush: false);
        Launch();
        Preferences.DeleteAll();
        var store = Open();
        store.StoreModification(Coins(99), flush: false);
        store.GetStoredModifications(-1);
        Game.Finish();
        // The first read gave 10 of the 13 records. With 0 to 10 deleted, the second gives 11 and
        // 12, and id 12 shows that numbering went on from the log although the preferences were
        // emptied.
        store.DeleteModificationsFromStorage([.. Enumerable.Range(0, 11)]);
        store.GetStoredModifications(-1);
        Game.Finish();
        Assert.Equal((10, "11:gold:11 12:gold:99"), (_heard[0].Split(' ').Length, _heard[2]));

        store.StoreModifications([Coins(1)], flush: false);
        store.StoreModifications([Coins(2)], flush: false);
        store.DeleteAllModificationsFromStorage();
        store.GetStoredModifications(-1);
        Game.Finish();
        Assert.Equal("", _heard[3]);
    }

    [Fact]
    public void What_a_full_disk_has_refused_is_written_with_the_next_even_into_a_damaged_file()
    {
        Game.Expect("refused", times: 1);
        var store = Open();
        // Twelve refusals use up the attempts of one statement, so the first record is still
        // waiting when the second arrives.
        Device.Refusals = (12, DatabaseFault.Full);
        store.StoreModification(Coins(5), flush: false);
        Game.Finish();
        File.WriteAllText(PathOf(ModificationsSyncConstants.DATABASE_NAME), "not a database, but long enough to look at");
        store.StoreModification(Coins(6), flush: false);
        store.GetStoredModifications(-1);
        Game.Finish();
        Assert.Equal(["0:gold:5 1:gold:6"], _heard);
    }
}
