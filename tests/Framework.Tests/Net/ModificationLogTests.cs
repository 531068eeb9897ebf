/*
 * Runs a FileModificationsStorage over an in-memory device and checks what it merges, writes,
 * hands out and reads back. Launch disposes the game that runs, starts another and builds a new
 * log on the same device, so a second Launch in a test sees what the first left on the disk. Gold,
 * Text and Entry make the changes and the file entries, and Logged turns the records into one
 * string to compare. Launch has to come before any use of _log, which is null until then.
 */
namespace Spindrift.Tests;

public sealed class ModificationLogTests : IDisposable
{
    const string File = FileModificationsStorage.DATA_FILE_NAME;

    readonly MemoryStorage _device = new();
    readonly List<ModificationInfo[]> _batches = [];
    TestGame? _game;
    FileModificationsStorage _log = null!;

    /// <summary>
    /// An empty field_value marks a record that holds a delta, so adding 7 shows as "0 gold 7" and
    /// setting 8 as "0 gold =8".
    /// </summary>
    string Logged => string.Join(", ", _log.Records.Select(static record =>
        $"{record.id} {record.model_name} " + (record.field_value == "" ? record.field_delta : "=" + record.field_value)));

    /// <summary>
    /// A part with "=" sets the value and any other adds to it. In "=9 2 =4 -1" the sum 11 is
    /// thrown away by "=4", and -1 leaves 3. The last row adds 1 to the largest long, which has to
    /// stay there and not wrap round.
    /// </summary>
    [Theory]
    [InlineData("-150 40 -10", "0 gold -120")]
    [InlineData("=5 3", "0 gold =8")]
    [InlineData("3 =5", "0 gold =5")]
    [InlineData("=9 2 =4 -1", "0 gold =3")]
    [InlineData("9223372036854775807 1", "0 gold 9223372036854775807")]
    public void Changes_of_one_field_become_one_record_that_comes_to_the_same(string changes, string record)
    {
        Launch();
        _log.StoreModifications([.. changes.Split(' ').Select(static change => Gold(change))], flush: false);
        Assert.Equal(record, Logged);

        // The same from a file that holds them one by one.
        _game!.Dispose();
        // Each change gets its position as its key, so the merging now has to happen while the log
        // is loaded.
        _device.Write(File, $"{{{string.Join(',', changes.Split(' ').Select(static (change, id) => Entry($"{id}", Gold(change))))}}}");
        Launch();
        Assert.Equal(record, Logged);
    }

    [Fact]
    public void Without_a_server_it_stays_at_one_record_a_field_from_launch_to_launch()
    {
        for (var launch = 0; launch < 3; launch++)
        {
            Launch();
            _log.StoreModification(Gold("7"), flush: false);
            _log.StoreModification(Text($"\"{launch}\"\u0001"), flush: false);
            _log.StoreModification(UDModification.createUDModification(typeof(LevelModel), "1", "s", 1, null), flush: false);
        }
        Launch();
        // The three sevens add up across launches and the last text wins, with its control
        // character intact. The level change must leave no record.
        Assert.Equal("0 gold 21, 1 note =\"2\"\u0001", Logged);
    }

    [Fact]
    public void What_was_handed_out_is_on_the_disk_and_never_changes()
    {
        Launch();
        _log.StoreModification(Gold("7"), flush: false);
        _log.GetStoredModifications(-1);
        // The record handed out is closed to merging, so this 1 has to start a record of its own.
        // The batch below still says 7.
        _log.StoreModification(Gold("1"), flush: false);
        Assert.Empty(_batches);
        _game!.Finish();
        Assert.Equal("7", Assert.Single(Assert.Single(_batches)).field_delta);

        // The copy is taken before Launch disposes the running game, so it holds only what was on
        // the disk by then.
        Launch(_device.Copy());
        _log.StoreModification(Gold("2"), flush: false);
        Assert.Equal("0 gold 7, 1 gold 3", Logged);
        _log.DeleteModificationsFromStorage([0]);
        Assert.Equal("1 gold 3", Logged);
    }

    [Fact]
    public void A_bad_key_costs_only_its_record_no_id_comes_twice_and_no_time_lies_ahead()
    {
        using (TestGame.Start())
        {
            var ahead = Text("a");
            ahead.applyTime = int.MaxValue;
            // One key is no number, one value is no object, and only 41 is usable. Its time, the
            // largest int, has to come back as no later than now.
            _device.Write(File, $"{{{Entry("abc", Gold("1"))},\"5\":3,{Entry("41", ahead)}}}");
        }
        Launch(before: static () => Preferences.Set(ModificationsSyncConstants.LATEST_APPLIED_MODS, "[57]"));
        _log.StoreModification(Gold("2"), flush: false);
        Assert.Equal("41 note =a, 42 gold 2", Logged);
        Assert.InRange(_log.Records[0].apply_time, 1, TimeUtils.GetUnixTimeStamp());
        Assert.Empty(_log.GetLastestAppliedIDs());
    }

    [Fact]
    public void Another_change_of_a_logged_field_allocates_nothing()
    {
        Launch();
        var hit = Gold("3");
        // The first call creates the record and the second merges into it, so the measured calls
        // meet only the repeated case.
        for (var i = 0; i < 2; i++) _log.StoreModification(hit, flush: false);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 1000; i++) _log.StoreModification(hit, flush: false);
        }));
    }

    [Fact]
    public void A_record_travels_in_the_form_that_the_server_knows()
    {
        Launch();
        var text = Text("hello");
        text.applyTime = 12;
        var sent = new ModificationInfo(text, 4).ToJson("phone").ToString().Replace(" ", "");
        Assert.Equal("""
            {"device_id":"phone","id":4,"model_name":"note","model_type":"PersistentPrefs","field_name":"data","field_value":"hello",
            "field_delta":"","apply_time":12,"is_string":true}
            """.ReplaceLineEndings(""), sent);
        var back = ModificationInfo.FromJSON($$"""{"modifications":[{{sent}}]}""")!.Single().ToUDModification()!;
        Assert.Equal(
            (null, "note", "hello", 12, true), (back.model_id, back.model_name_id, back.string_value, back.applyTime, back.doNotSync));
    }

    public void Dispose() => _game?.Dispose();

    static UDModification Gold(string change) => change is ['=', .. var value]
        ? UDModification.createUDModification(typeof(ResourceModel), "gold", "count", long.Parse(value, StringTools.culture), null)
        : UDModification.createUDModification(typeof(ResourceModel), "gold", "count", null, long.Parse(change, StringTools.culture));

    static UDModification Text(string text) =>
        UDModification.createStringUDModification(typeof(PersistentPrefModel), null, "note", "data", text);

    /// <summary>
    /// The id inside the entry is 0 whatever the key, so a loaded record such as 41 can only have
    /// its id from the key.
    /// </summary>
    static string Entry(string key, UDModification modification) => $"\"{key}\":{new ModificationInfo(modification, 0).ToJson("")}";

    /// <summary>
    /// The before action runs when the game is up but the log is not yet built, which is the time
    /// to set preferences that the log reads.
    /// </summary>
    void Launch(IStorage? device = null, Action? before = null)
    {
        _game?.Dispose();
        _game = TestGame.Start(new Devices { Storage = device ?? _device });
        before?.Invoke();
        _log = new FileModificationsStorage(
            "here", [new IsStringModificationCompactificator(), new SumValuesModificationCompactificator()], _batches.Add, deleteCallback: null);
    }
}
