/*
 * Exercises FileUtils with a packaged folder holding one real file and a watched storage that can
 * be made to fail. Reads, writes and copies answer through callbacks, and a test calls
 * `_game.Finish()` before it relies on the answer; the `Read`, `Write` and `Copy` helpers bundle
 * those steps. Failures are chosen by file name, and what was logged is read back from `_log`. The
 * tests cover paths, copying on first read, the order of operations on one file, and locking
 * between readers and writers.
 */
using Spindrift.Core;
using Spindrift.Dormant;
using static Spindrift.Core.FileUtils;

namespace Spindrift.Tests;

public sealed class FileUtilsTests : IDisposable
{
    readonly PlainMachine _packaged = new();
    readonly QuietLog _log = new();
    readonly WatchedStorage _disk = new();
    readonly TestGame _game;

    public FileUtilsTests()
    {
        File.WriteAllText(Path.Combine(_packaged.WritableFolder, "levels.json"), "shipped");
        // Runs ahead of the storage's work, so a test picks failure by name alone: "refused.json"
        // throws, "a.json" goes through.
        _disk.Before = name =>
        {
            if (name.StartsWith("refused", StringComparison.Ordinal)) throw new IOException("The disk refuses it");
        };
        var machine = new PlainMachine { PackagedFolder = _packaged.WritableFolder };
        _game = TestGame.Start(new Devices { Machine = machine, Storage = _disk, Log = _log });
    }

    public void Dispose()
    {
        // The game goes first, since its machine still points at the packaged folder that is
        // released next.
        _game.Dispose();
        _packaged.Dispose();
    }

    [Fact]
    public void Versions_are_kept_by_file()
    {
        // -1 is the answer for a file without a recorded version. After saving, the number also
        // stands in the preferences under the file name plus "_version".
        Assert.Equal(-1, GetFileVersion("levels.json"));
        SetFileVersion("levels.json", 4, save: true);
        Assert.Equal((4, 4), (GetFileVersion("levels.json"), Preferences.GetInt("levels.json_version")));
    }

    /// <summary>
    /// What counts is where the path ends up, not whether it contains dots. "saves/../a.json" goes
    /// one down and one up and stays inside; "saves/../../a.json" goes up once more than it went
    /// down and is refused; "a..b" is an ordinary folder name.
    /// </summary>
    [Theory]
    [InlineData("a.json", true)]
    [InlineData("saves/a..b/c.json", true)]
    [InlineData("saves/../a.json", true)]
    [InlineData("../a.json", false)]
    [InlineData("saves/../../a.json", false)]
    [InlineData("a\0.json", false)]
    public void No_name_leads_out_of_the_games_files(string name, bool isInside)
    {
        if (!isInside) _game.Expect("leads out of the storage");
        Assert.Equal(isInside, GetPathToFile(name, StorageType.sandbox) != null);
        Assert.Equal(isInside, GetPathToFile(name, StorageType.bundle) != null);
        // An undefined storage type gives null even for a good name.
        Assert.Null(GetPathToFile(name, (StorageType)2));
        if (isInside) return;
        // This form throws where `GetPathToFile` returns null. The operations below do neither:
        // they answer false, or null for a read.
        Assert.Throws<ArgumentException>(() => GetSandBoxPathToFile(name));
        Assert.False(Write(name, "x"));
        Assert.Null(Read(name));
        Assert.False(Instance.Exist(name, StorageType.sandbox));
        Assert.False(Instance.Delete(name, StorageType.sandbox));
    }

    [Fact]
    public void A_packaged_file_is_copied_when_it_is_first_read_and_then_stands_on_its_own()
    {
        object? first = null, second = null;
        var levels = Text("levels.json");
        Instance.ReadFile(levels, content => first = content);
        // Asked for before the first read has finished, so both readers depend on the same
        // packaged file arriving, and both must get its text.
        Instance.ReadFile(levels, content => second = content);
        Assert.Null(first);
        _game.Finish();
        Assert.Equal(("shipped", "shipped"), (first, second));

        Assert.True(Write("levels.json", "played"));
        Assert.Equal("played", Read("levels.json"));
        // Without replacing, the copy still counts as successful but hands back what is already
        // there, "played". With replacing, the packaged text wins and the player's is gone.
        Assert.Equal((true, "played"), Copy(replace: false));
        Assert.Equal((true, "shipped"), Copy(replace: true));
        Assert.Equal("shipped", Read("levels.json"));

        // Packaged files cannot be deleted. Removing the sandbox copy leaves the packaged one in
        // place and does not bring a new copy into being.
        Assert.False(Instance.Delete("levels.json", StorageType.bundle));
        Assert.True(Instance.Exist("levels.json", StorageType.bundle));
        Assert.True(Instance.Delete("levels.json", StorageType.sandbox));
        Assert.False(Instance.Exist("levels.json", StorageType.sandbox));
        Assert.Empty(_log.Lines);

        (bool, object?) Copy(bool replace)
        {
            (bool, object?) copied = default;
            Instance.copyFileToSandbox(levels, (isCopied, content) => copied = (isCopied, content), replace);
            _game.Finish();
            return copied;
        }
    }

    [Fact]
    public void What_cannot_be_read_or_written_is_logged_and_changes_nothing()
    {
        _game.Expect("Sandbox(");
        Assert.Null(Read("nowhere.json"));
        Assert.False(Instance.Exist("nowhere.json", StorageType.sandbox));
        Assert.False(Write("refused.json", "x"));
        Assert.True(Write("a.json", "old"));
        // Bytes and null are both refused where text is asked for, and the refusal comes without
        // touching the old content, which is read back below.
        Assert.False(Write("a.json", new byte[] { 1 }));
        Assert.False(Write("a.json", null));
        Assert.Equal("old", Read("a.json"));
        Assert.Equal(4, _log.Lines.Count(line => line.Level == LogLevel.Error));

        object? answer = null;
        Instance.ReadFile(new FileUtilsOpArgs((StorageType)2, "a.json", FileContentType.textData), content => answer = content);
        // The answer is there without `Finish`, and it is false rather than null, unlike the
        // answer for a missing file.
        Assert.Equal(false, answer);
        bool? isWritten = null;
        Instance.WriteInFile(new FileUtilsOpArgs(StorageType.bundle, "a.json", FileContentType.textData), result => isWritten = result, "x");
        // `Assert.False` fails on null, so this also proves that the callback was called.
        Assert.False(isWritten);
    }

    [Fact]
    public void What_is_done_to_one_file_happens_in_the_order_given()
    {
        var (written, read) = (new List<string?>(), new List<object?>());
        // Reads the file back after each change to the storage, so `written` collects the contents
        // it went through: 200 texts and then null for the deletion.
        _disk.After = () => written.Add(_disk.Read("saves/a.json"));
        string[] texts = [.. Enumerable.Range(0, 200).Select(i => $"text {i}")];
        for (var i = 0; i < texts.Length; i++)
        {
            // Every fiftieth text (i = 49, 99, 149, 199) goes through the form without a callback,
            // which must keep its place among the queued writes around it.
            if (i % 50 == 49) Instance.WriteAllText(GetSandBoxPathToFile("saves/a.json"), texts[i]);
            else Instance.WriteInFile(Text("saves/a.json"), null, texts[i]);
            // Each read is queued right behind its write and must see that text, not a later one.
            Instance.ReadFile(Text("saves/a.json"), read.Add);
        }
        Instance.DeleteFile(GetSandBoxPathToFile("saves/a.json"));
        _game.Finish();
        Assert.Equal([.. texts, null], written);
        Assert.Equal(texts, read);
    }

    [Fact]
    public void A_write_waits_for_those_who_read()
    {
        var path = GetSandBoxPathToFile("a.json");
        // Two readers may hold the file together. The write requested below has to wait for both.
        Assert.True(AccessProvider.TakeFileOnReading(path) && AccessProvider.TakeFileOnReading(path));
        var isWritten = false;
        Instance.WriteInFile(Text("a.json"), result => isWritten = result, "x");
        for (var reader = 0; reader < 2; reader++)
        {
            // Gives a write that ignored the readers time to show itself. In the second round one
            // reader is left, and that one alone must still hold the write back.
            Thread.Sleep(10);
            Assert.False(_disk.Exists("a.json"));
            AccessProvider.GiveFileFromReading(path);
        }
        _game.Finish();
        Assert.True(isWritten);
        Assert.True(AccessProvider.TakeFileOnWriting(path));
        // A writer shuts out everyone: neither a reader nor a second writer gets the file while it
        // is held.
        Assert.False(AccessProvider.TakeFileOnReading(path) || AccessProvider.TakeFileOnWriting(path));
    }

    [Fact]
    public void The_player_hears_of_a_packaged_file_that_cannot_be_copied()
    {
        _game.Expect("could not be copied");
        var answers = new List<bool>();
        foreach (var (from, to) in new[] { ("levels.json", "levels.json"), ("nowhere.json", "a.json"), ("levels.json", "refused.json") })
        {
            Instance.CopyFileFromBundleToSandbox(GetBundlePathToFile(from), GetSandBoxPathToFile(to), isByteFile: true, answers.Add);
            _game.Finish();
            _game.Step();
            // The toast may appear only after the third copy, whose target is refused. The second
            // copy, with its missing source, answers false but shows nothing.
            Assert.Equal(answers.Count == 3, Find.First<Toast>() != null);
        }
        Assert.Equal([true, false, false], answers);
        Assert.Equal("shipped", Read("levels.json"));
    }

    [Fact]
    public void The_safe_forms_swallow_every_error()
    {
        string here = GetSandBoxPathToFile("a.json"), nowhere = GetSandBoxPathToFile("refused.json");
        Instance.SafeWriteAllText(nowhere, "x");
        Instance.SafeDelete(nowhere);
        Instance.SafeWriteAllText(here, "x");
        // The move fails, and the target must keep its "x".
        Instance.SafeMove(nowhere, here);
        Instance.SafeCopy(_packaged.WritableFolder, Path.GetDirectoryName(here)!, "nowhere.json");
        Assert.Equal("x", _disk.Read("a.json"));
        // Both paths come back as given, whether or not the file exists.
        Assert.Equal((here, nowhere), (Instance.GetExactPathName(here), Instance.GetExactPathName(nowhere)));
        Instance.SafeCopy(_packaged.WritableFolder, Path.GetDirectoryName(here)!, "levels.json");
        Assert.Equal(["a.json", "levels.json"], Instance.GetFiles(Path.GetDirectoryName(here)!, ["a.*", "l*"]).Select(Path.GetFileName));
    }

    /// <summary>
    /// Folders are compared whole, so "ab" and "a" share nothing. A backslash separates like a
    /// slash, and a leading slash is dropped from the result.
    /// </summary>
    [Theory]
    [InlineData("a/b/c", "a/b/d", "a/b")]
    [InlineData("/a/b", "/a/c", "a")]
    [InlineData("a\\b", "a/b/c", "a/b")]
    [InlineData("a/b", "b/a", "")]
    [InlineData("ab", "a", "")]
    public void Paths_share_whole_folders(string one, string other, string shared) =>
        Assert.Equal(shared, PathTools.LongestCommonPrefix(one, other));

    [Fact]
    public void The_first_folder_that_can_be_written_is_used()
    {
        using var machine = new PlainMachine();
        var gone = Path.Combine(machine.WritableFolder, "gone");
        // `gone` is never created, and it is offered twice; neither time may it end up in the
        // list.
        using var game = TestGame.Start(new Devices { Machine = new PlainMachine { WritableFolder = gone, OtherWritableFolders = [gone, machine.WritableFolder] } });
        Assert.Equal([machine.WritableFolder], PersistentDataPathProvider.persistentDataPaths);
    }

    static FileUtilsOpArgs Text(string name) => new(StorageType.sandbox, name, FileContentType.textData);

    object? Read(string name)
    {
        // Tells a callback that never came from one that brought null.
        object? read = "not called";
        Instance.ReadFile(Text(name), content => read = content);
        _game.Finish();
        return read;
    }

    bool Write(string name, object? data)
    {
        bool? isWritten = null;
        Instance.WriteInFile(Text(name), result => isWritten = result, data);
        _game.Finish();
        // Throws if no answer came, so a missing callback cannot pass for a refused write.
        return isWritten!.Value;
    }
}
