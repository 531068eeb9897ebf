/*
 * Exercises the database layer through Db, both with calls that return their result and with Begin
 * calls that answer through events once Game.Finish runs. Ship supplies the packaged database from
 * which a damaged one can be replaced, and Device.Refusals makes the next attempts fail. Rows
 * turns a query into text, and Files shows what is left in the folder, so a test sees both the
 * data and the files.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class SqliteTests : DatabaseTest
{
    /// <summary>
    /// Evil closes a quoted string and a bracket and then drops the table. It comes back unchanged
    /// only if values are bound and not pasted into the statement.
    /// </summary>
    const string Table = "CREATE TABLE t (id INTEGER PRIMARY KEY, v);", Evil = "O'Brien'); DROP TABLE t; --";

    static SqlStatement Put(int id, object? value = null) => new("INSERT INTO t VALUES ($1, $2)", id, value);

    [Fact]
    public void Values_come_back_as_they_went_in_and_names_are_checked()
    {
        object?[] values = [null, long.MinValue, 0.1, Evil, new byte[] { 0, 200 }];
        Db.ExecuteNonQuery([Table, .. values.Select(static (value, i) => Put(i, value))]);
        var table = Db.ExecuteQuery(SqlStatement.SelectAll("t"));
        Assert.Equal(["id", "v"], table.Columns);
        Assert.Equal(values, table.Rows.Select(static row => row["v"]));
        // An unknown column reads as null and does not throw.
        Assert.Null(table[0]["other"]);

        Assert.Throws<ArgumentException>(() => SqlStatement.SelectAll("t]; DROP TABLE [t"));
        Assert.Throws<ArgumentException>(() => SqliteDatabaseManager.Instance.GetDatabase("../elsewhere.sqlite"));
        // The 40,000 ids exceed SQLite's default limit of 32,766 bound parameters, so a statement
        // with one parameter for each id would fail. Rows 1 to 4 go and row 0 stays.
        Db.ExecuteNonQuery(SqlStatement.DeleteByIds("t", Enumerable.Range(1, 40_000)));
        Assert.Equal("0", Rows("SELECT id FROM t"));
    }

    [Fact]
    public void A_list_that_fails_in_the_middle_leaves_nothing()
    {
        Db.ExecuteNonQuery(Table);
        // The second Put(7) breaks the primary key, and the two inserts before it are undone with
        // it. The table survives because it was made by an earlier call.
        Assert.Throws<UniversalSqliteException>(() => Db.ExecuteNonQuery(["INSERT INTO t (v) VALUES (1)", Put(7), Put(7)]));
        Assert.Equal("", Rows("SELECT * FROM t"));
    }

    /// <summary>
    /// With 11 refusals the twelfth attempt succeeds, so nobody is told. With 12 no attempt is
    /// left: the call returns false without throwing, the message appears once and row 2 is
    /// missing.
    /// </summary>
    [Theory]
    [InlineData(11, DatabaseFault.Busy, null)]
    [InlineData(12, DatabaseFault.Full, "no_room_on_device")]
    [InlineData(12, DatabaseFault.ReadOnly, "error_db_readonly")]
    public void A_statement_is_tried_twelve_times_and_then_the_player_is_told(int refusals, DatabaseFault fault, string? told)
    {
        Ship(Table);
        Db.ExecuteNonQuery([Table, Put(1)]);
        if (told != null) Game.Expect(told, times: 1);
        Device.Refusals = (refusals, fault);
        Assert.Equal(told is null, Db.ExecuteNonQuery(Put(2)));
        Assert.Equal(told is null ? "1 2" : "1", Rows("SELECT id FROM t"));
    }

    [Theory]
    [InlineData("foreign")]
    [InlineData("cut")]
    [InlineData("gone")]
    public void A_damaged_file_is_kept_aside_and_the_packaged_one_takes_its_place(string damage)
    {
        Ship(Table + "INSERT INTO t VALUES (1, 'shipped')");
        // The long value makes the file larger than 5000 bytes, so that the "cut" case really
        // loses part of it.
        Db.ExecuteNonQuery(Put(2, new string('x', 20_000)));
        byte[] damaged = damage == "cut" ? File.ReadAllBytes(PathOf(Name))[..5000] : [.. "not a database, but long enough to look at"u8];
        if (damage == "gone") File.Delete(PathOf(Name));
        else File.WriteAllBytes(PathOf(Name), damaged);

        // The worker repairs while the main thread waits for the same database.
        Db.BeginExecuteNonQuery(Put(3));
        // Row 1 comes from the packaged file and row 3 from the queued insert. Row 2 was lost with
        // the damaged file.
        Assert.Equal("1 3", Rows("SELECT id FROM t"));
        Assert.Equal(damage == "gone" ? [Name] : [Name, Name + ".broken1"], Files);
        if (damage != "gone") Assert.Equal(damaged, File.ReadAllBytes(PathOf(Name + ".broken1")));
    }

    [Fact]
    public void Neither_a_wrong_statement_nor_a_forbidden_repair_touches_the_file()
    {
        Ship(Table);
        Db.ExecuteNonQuery(Put(1));
        // A mistake in the statement must not be taken for damage. A repair would bring back the
        // packaged table, which is empty, and row 1 would be gone.
        Assert.Throws<UniversalSqliteException>(() => Rows("SELECT * FROM typo"));
        Assert.Equal("1", Rows("SELECT id FROM t"));

        File.WriteAllText(PathOf(Name), "not a database, but long enough to look at");
        SqliteDatabaseManager.Instance.ForbidDatabaseRecopying(Name);
        Assert.Equal(DatabaseFault.NoDatabase, Assert.Throws<UniversalSqliteException>(() => Rows("SELECT * FROM t")).Fault);
        Assert.Equal([Name], Files);
    }

    [Fact]
    public void What_is_begun_happens_in_order_and_is_answered_however_it_went()
    {
        // The query and the first insert both run before the table exists, so each logs the error
        // once. The query then answers with null and the insert with false.
        Game.Expect("no such table", times: 2);
        List<object?> heard = [];
        Db.ExecuteNonQueryCompleteEventHandler += (_, isDone) => heard.Add(isDone);
        Db.ExecuteQueryCompleteEventHandler += (_, table) => heard.Add(table?.Rows.Count);
        Db.BeginExecuteQuery("SELECT * FROM t");
        Db.BeginExecuteNonQuery(Put(1));
        Db.BeginExecuteNonQuery([Table, Put(1)]);
        Db.BeginExecuteQuery("SELECT * FROM t");
        // The handlers run while the game plays, not inside the Begin calls.
        Assert.Empty(heard);
        Game.Finish();
        Assert.Equal([null, false, true, 1], heard);
    }

    [Fact]
    public void Nothing_brings_back_a_file_that_was_closed_and_wiped()
    {
        var before = Db;
        for (var i = 0; i < 5; i++) before.BeginExecuteNonQuery($"CREATE TABLE t{i} (id)");
        SqliteDatabaseManager.Instance.CloseAllDatabases();
        Assert.Equal([Name], Files);
        ProgressWipeGuard.Begin();
        File.Delete(PathOf(Name));
        // Closing has dropped the old object, so Db hands out a new one here. The wipe has begun,
        // so even this statement may not create the file again.
        Db.BeginExecuteNonQuery(Table);
        Game.Finish();
        Assert.Empty(Files);
        Assert.NotSame(before, Db);
    }

    [Fact]
    public void Plain_objects_are_written_updated_and_read_by_their_properties()
    {
        Db.ExecuteNonQuery("CREATE TABLE t (key INTEGER PRIMARY KEY, title TEXT, isown TEXT, other)");
        Assert.True(SqliteDataProvider.InsertOrReplaceData(Name, "t", new Thing { Key = 1, Title = Evil }, async: false));
        Assert.True(SqliteDataProvider.InsertOrReplaceData(Name, "t", new Thing { Key = 2, Title = "Kept" }, async: true));
        // Title is null in this object, and the row keeps "Kept": an update leaves out properties
        // that are null. The column isown is matched to IsOwn regardless of case.
        Assert.True(SqliteDataProvider.UpdateData(Name, "t", new Thing { Key = 2, IsOwn = true }, async: false));
        Assert.False(SqliteDataProvider.UpdateData(Name, "", new Thing(), async: false));
        Db.ExecuteNonQuery("INSERT INTO t (key) VALUES (3)");       // null is no truth
        Assert.Equal(
            [new Thing { Key = 1, Title = Evil }, new Thing { Key = 2, Title = "Kept", IsOwn = true }],
            Answer<List<object>>(done => SqliteDataProvider.LoadData(Name, "t", typeof(Thing), done)));
    }

    /// <summary>
    /// Being a record, it compares by its values, which the comparison of the loaded list relies
    /// on.
    /// </summary>
    sealed record Thing
    {
        [ModelDataId]
        public int Key { get; set; }

        public string? Title { get; set; }

        public bool IsOwn { get; set; }
    }
}
