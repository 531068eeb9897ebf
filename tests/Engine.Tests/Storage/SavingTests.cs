/*
 * Checks that saved progress survives kills, failing writes, damaged files and wipes. A typical
 * test starts a game on some storage, buys through Purse, ends or cuts off that game, then starts
 * again on what is left and reads the count back. Purse keeps the same count in two places, a file
 * of its own and the preferences, so a save that carried only one of them shows up as a
 * difference. Kills hands the states its storage went through to LookAtEach, and locals such as
 * most carry a value from one state to the next, so those checks depend on the order of the
 * states.
 */
using System.Globalization;

namespace Spindrift.Tests;

public class SavingTests
{
    /// <summary>
    /// Mark is looked up among the names a storage reports before its operations, to find the step
    /// from which a pass counts as done.
    /// </summary>
    const string PurseFile = "player/purse.json", Mark = "save.complete";

    /// <summary>
    /// Kept in sorted order, because it is compared with sorted names. The comparison is exact, so
    /// a leftover .next file or mark fails it just as a missing copy does.
    /// </summary>
    static readonly string[] s_all = [PurseFile, PurseFile + ".last", Preferences.FileName, Preferences.FileName + ".last"];

    [Fact]
    public void Killed_at_any_moment_a_game_has_whole_purchases_and_never_fewer_than_before()
    {
        var kills = new Kills(afterEveryOperation: true);
        using (var game = Start(kills.Storage))
        {
            var purse = new Purse();
            for (var i = 0; i < 3; i++)
            {
                purse.Buy();
                kills.Step(game);
            }
        }
        var most = 0;
        kills.LookAtEach((files, frame) =>
        {
            // The start that clears up may be killed as well.
            var again = new Kills(files, afterEveryOperation: true);
            int found;
            using (Start(again.Storage))
            {
                var purse = new Purse();
                found = purse.Spent;
                // At frame n no more than n purchases exist, and only the newest may still be
                // missing. With frame 2 and most 1, both 1 and 2 pass; once a state has shown 2, a
                // later one that shows 1 fails.
                Assert.InRange(found, Math.Max(most, frame - 1), frame);
                // This purchase gives the second game something to write, so that the inner kills
                // fall into a save as well as into the clearing up.
                purse.Buy();
            }
            most = found;
            again.LookAtEach((left, _) =>
            {
                using var game = Start(left);
                var spent = new Purse().Spent;
                // The inner game began with found and bought one more, so a kill leaves either
                // count. The preferences must agree with whichever it is, or half a purchase was
                // kept.
                Assert.InRange(spent, found, found + 1);
                Assert.Equal(spent, Preferences.GetInt("cards"));
            });
        });
        // The ranges above would also pass if the last purchase never landed, so the final state
        // has to hold all three.
        Assert.Equal(3, most);
    }

    /// <summary>Once its mark is written, a pass counts: what then fails waits for the next.</summary>
    [Fact]
    public void A_pass_that_fails_at_any_step_parts_nothing_and_is_made_up_for()
    {
        // Each round lets one later storage operation fail. The loop ends after the first round
        // whose number is beyond the length of a pass, so that last round runs without a failure.
        for (var (failing, hasFailed) = (1, true); hasFailed; failing++)
        {
            var kills = new Kills(afterEveryOperation: true);
            using (var game = Start(kills.Storage))
            {
                var (purse, steps) = (new Purse(), new List<string>());
                purse.Buy();
                Saving.Now();
                // The second pass is recorded rather than the first, since by then the files
                // exist, as they will for the third pass, which is the one made to fail.
                kills.Storage.Before = steps.Add;
                purse.Buy();
                Saving.Now();
                // Counts down past zero, so exactly one operation throws and those after it go
                // through.
                var left = failing;
                kills.Storage.Before = _ =>
                {
                    if (--left == 0) throw new IOException("Not now");
                };
                purse.Buy();
                hasFailed = failing <= steps.Count;
                // IndexOf counts from 0 and failing from 1. If the mark is at index 3, failures 1
                // to 4 refuse the pass, the writing of the mark included, while from 5 on
                // Saving.Now still returns true.
                var isRefused = failing <= steps.IndexOf(Mark) + 1;
                if (isRefused) game.Expect("could not be saved: Not now", times: 1);
                Assert.Equal(!isRefused, Saving.Now());
                kills.Storage.Before = null;
                // Bought with the failure lifted and without a call to Saving.Now, so the end of
                // the game has to save it along with whatever the failed pass left undone.
                purse.Buy();
            }
            var spent = 0;
            kills.LookAtEach((files, _) =>
            {
                using var game = Start(files);
                spent = new Purse().Spent;
                Assert.Equal(spent, Preferences.GetInt("cards"));
            });
            // spent holds the count of the last state looked at. All four purchases must be there,
            // whichever step failed.
            Assert.Equal(4, spent);
        }
    }

    [Fact]
    public void Many_requests_make_one_pass_that_no_frame_waits_for_and_the_newest_text_stays()
    {
        using var spinning = new ManualResetEventSlim();
        var disk = new WatchedStorage();
        using var game = Start(disk);
        var purse = new Purse();
        purse.Buy();
        purse.Buy();
        // From here each storage operation blocks until the event is set. A frame that waited for
        // the disk would hang in game.Step instead of returning.
        disk.Before = _ => spinning.Wait();
        game.Step();
        purse.Buy();
        game.Step(3);
        // The text was asked for once, for two purchases, and nothing has reached the disk. The
        // third purchase has not started a second pass beside the blocked one.
        Assert.Equal((1, null), (purse.Texts, disk.Read(PurseFile)));

        spinning.Set();
        Assert.True(Saving.Now());
        Assert.Equal("3;", disk.Read(PurseFile));
        game.Finish();
        // Finish adds no third text, because Saving.Now had already written the newest state.
        // Heard gets one entry for each of the two passes.
        Assert.Equal((2, "3;"), (purse.Texts, disk.Read(PurseFile)));
        Assert.Equal([true, true], purse.Heard);
    }

    [Fact]
    public void A_full_disk_is_told_once_and_tried_again()
    {
        var disk = new WatchedStorage { IsFull = true };
        using var game = Start(disk);
        game.Expect("No space left on device", times: 1);
        var told = new List<SaveTroubleKind>();
        Saving.Trouble += trouble => told.Add(trouble.Kind);
        var purse = new Purse();
        purse.Buy();
        game.Finish();
        // One second short of the retry the text has been asked for only once. The next 1.1
        // seconds carry the clock past the limit, and the disk is still full then, which gives the
        // second false in Heard.
        game.Play(Saving.RetrySeconds - 1);
        Assert.Equal(1, purse.Texts);
        game.Play(1.1f);
        game.Finish();
        disk.IsFull = false;
        game.Play(Saving.RetrySeconds + 0.1f);
        game.Finish();
        Assert.Equal([false, false, true], purse.Heard);
        // Two passes failed, yet the trouble was raised once; the success that followed raised
        // nothing.
        Assert.Equal([SaveTroubleKind.DiskFull], told);
        Assert.Equal(s_all, disk.Names().Order());
    }

    [Fact]
    public void The_systems_own_full_disk_is_recognised()
    {
        // On Linux, writing to /dev/full fails with the system's own error for a full disk, so no
        // disk has to be filled.
        if (OperatingSystem.IsLinux()) Assert.True(Storage.IsDiskFull(Record.Exception(() => File.WriteAllBytes("/dev/full", [1]))!));
        // The wording of a message must not count, only the kind of error.
        Assert.False(Storage.IsDiskFull(new IOException("The disk is full of surprises")));
    }

    [Theory]
    [InlineData("", 2)]
    [InlineData("2", 2)]
    [InlineData("<html>;", 2)]
    [InlineData("2", 0)]
    [InlineData(null, 2)]
    public void A_damaged_file_is_kept_aside_and_the_last_good_one_takes_its_place_told_once(string? damaged, int saves)
    {
        var stored = new MemoryStorage();
        // Each round is a whole game with one purchase, saved when the game is disposed. With
        // saves at 0 there is no earlier good copy to fall back on.
        for (var i = 0; i < saves; i++)
            using (Start(stored)) new Purse().Buy();
        if (damaged is null) stored.Delete(PurseFile);
        else stored[PurseFile] = damaged;

        var kills = new Kills(stored, afterEveryOperation: true);
        var told = new List<SaveTroubleKind>();
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = Start(kills.Storage);
            if (launch == 0) game.Expect($"{PurseFile} is damaged", times: 1);
            Assert.Equal((saves, saves), (new Purse().Spent, Preferences.GetInt("cards")));
            game.Step();
            // Subscribes only after the file was read and a frame has passed. The trouble must
            // still arrive in the next two frames, so it has to be held until somebody listens.
            Saving.Trouble += trouble => told.Add(trouble.Kind);
            game.Step(2);
        }
        Assert.Equal([saves > 0 ? SaveTroubleKind.Restored : SaveTroubleKind.BegunAnew], told);
        kills.LookAtEach((files, _) =>
        {
            using var game = Start(files);
            // Whether the damage is still met depends on how far the killed launch had come, so
            // the message is allowed here and not demanded.
            game.Allow($"{PurseFile} is damaged");
            // For the row with null there was no file to set aside, and reading the missing
            // .broken1 gives null, which matches damaged.
            Assert.Equal((saves, damaged), (new Purse().Spent, files.Read(PurseFile + ".broken1")));
        });
    }

    [Fact]
    public void A_file_that_is_unread_is_not_written_even_at_the_end()
    {
        var files = new MemoryStorage { [PurseFile] = "7;" };
        // Read is never called on this SaveFile, so its owner cannot know of the 7 on the disk.
        // Writing "0;" would destroy it, and the request is dropped even when the game ends.
        using (Start(files)) new SaveFile(PurseFile, () => "0;").SaveSoon();
        Assert.Equal("7;", files[PurseFile]);
    }

    [Fact]
    public void Nothing_is_written_during_a_wipe_and_nothing_wiped_comes_back()
    {
        var files = new MemoryStorage();
        using (Start(files)) new Purse().Buy();
        using (var game = Start(files))
        {
            var purse = new Purse();
            purse.Buy();
            // The step lets a pass for the new purchase begin, so the erasing may meet a write
            // under way.
            game.Step();
            Saving.IsStopped = true;
            Saving.Erase(PurseFile);
            purse.Buy();
            game.Finish();
        }
        using (Start(files)) Assert.Equal(0, new Purse().Spent);
        // The prefix also covers the .last, .next and .broken names, from which a wiped purse
        // could otherwise return.
        Assert.DoesNotContain(files.Names(), name => name.StartsWith(PurseFile, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData]
    [InlineData(PurseFile)]
    [InlineData(PurseFile + ".last")]
    public void A_wipe_that_is_cut_short_leaves_the_file_whole_or_gone(params string[] held)
    {
        var kills = new Kills(afterEveryOperation: true);
        using (Start(kills.Storage))
        {
            new Purse().Buy();
            Saving.Now();
            // While a file is held the second save cannot replace it, so the storage may be left
            // with copies of different age when the erasing begins.
            kills.Storage.Held = [.. held];
            new Purse().Buy();
            Saving.Now();
            kills.Storage.Held = [];
            Saving.Erase(PurseFile);
        }
        var found = new List<int>();
        kills.LookAtEach((files, _) =>
        {
            using var game = Start(files);
            found.Add(new Purse().Spent);
        });
        // Drops repeats of the value before, so 0, 0, 1, 2, 2, 0 becomes 0, 1, 2, 0. If the
        // erasing removed the newer copy first and let an older one show through, a second 1 would
        // appear and fail the test.
        Assert.Equal([0, 1, 2, 0], found.Where((spent, i) => i == 0 || spent != found[i - 1]));
    }

    [Theory]
    [InlineData(PurseFile)]
    [InlineData(PurseFile + ".last")]
    [InlineData(PurseFile + ".next")]
    [InlineData(PurseFile, PurseFile + ".last", PurseFile + ".next")]
    [InlineData(PurseFile, Preferences.FileName)]
    [InlineData(PurseFile, PurseFile + ".last", Preferences.FileName, Preferences.FileName + ".last")]
    public void Files_that_cannot_be_replaced_cost_no_save_and_are_replaced_once_they_can_be(params string[] held)
    {
        var kills = new Kills(afterEveryOperation: true);
        using (Start(kills.Storage))
        {
            var purse = new Purse();
            purse.Buy();
            Saving.Now();
            kills.Storage.Held = [.. held];
            for (var i = 0; i < 3; i++)
            {
                purse.Buy();
                // A pass succeeds although a file cannot be replaced, so the new text has to be
                // kept somewhere that the next start will read.
                Assert.True(Saving.Now());
            }
        }
        var most = 0;
        kills.LookAtEach((files, _) =>
        {
            var disk = new WatchedStorage(files) { Held = [.. held] };
            for (var launch = 0; launch < 3; launch++)
            {
                // The third launch can replace the files again, and after it only the four usual
                // names may remain.
                if (launch == 2) disk.Held = [];
                using var game = Start(disk);
                var purse = new Purse();
                Assert.Equal(purse.Spent, Preferences.GetInt("cards"));
                // Every launch buys one card, so launch is subtracted to compare with the state
                // found. A state with 2 purchases reads 2, 3 and 4, which comes to 2 each time.
                Assert.InRange(purse.Spent - launch, most, most + 1);
                if (launch == 0) most = purse.Spent;
                purse.Buy();
            }
            Assert.Equal(s_all, files.Names().Order());
        });
        Assert.Equal(4, most);
    }

    [Theory]
    [InlineData(PurseFile, true)]
    [InlineData(PurseFile + ".last", false)]
    [InlineData(PurseFile + ".next", false)]
    [InlineData(Mark, false)]
    public void A_folder_in_the_place_of_a_file_is_kept_aside(string name, bool isDamage)
    {
        using var machine = new PlainMachine();
        var path = Path.Combine(machine.WritableFolder, name);
        var files = new FileStorage(machine.WritableFolder);
        using (Start(files)) new Purse().Buy();
        files.Delete(name);
        // Writing a file below the name creates a folder where the game expects a file.
        files.Write(name + "/inside", "something");
        for (var launch = 1; launch < 3; launch++)
        {
            using var game = Start(files);
            if (isDamage && launch == 1) game.Expect($"{name} is damaged");
            var purse = new Purse();
            Assert.Equal((launch, launch), (purse.Spent, Preferences.GetInt("cards")));
            purse.Buy();
        }
        // Names with .broken sort last, because false comes before true; that matches the order of
        // the expected list.
        Assert.Equal([.. s_all, name + ".broken1/inside"], files.Names().OrderBy(static file => file.Contains(".broken")).ThenBy(static file => file));
        Assert.False(Directory.Exists(path));
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "")]
    [InlineData(false, PurseFile)]
    [InlineData(true, Preferences.FileName)]
    public void What_is_deleted_under_a_running_game_is_written_again(bool changes, string name)
    {
        using var machine = new PlainMachine();
        var files = new FileStorage(machine.WritableFolder);
        using (Start(files)) new Purse().Buy();
        using (Start(files))
        {
            // Reading first matters: a file that was never read is not written, so without this
            // line the purse could not come back.
            Assert.Equal(new Purse().Spent, Preferences.GetInt("cards"));
            if (name == "") Directory.Delete(machine.WritableFolder, recursive: true);
            else files.Delete(name);
            if (changes) Preferences.Set("lives", 3);
        }
        using (Start(files)) Assert.Equal((1, 1, changes ? 3 : 0), (new Purse().Spent, Preferences.GetInt("cards"), Preferences.GetInt("lives")));
        // The files return even in the rows where nothing was changed, so the game must notice
        // that they are gone and not only that its own data is new.
        Assert.Equal(s_all, files.Names().Order());
    }

    [Fact]
    public void A_pause_saves_on_the_spot_and_the_end_pauses_first_and_saves_last()
    {
        var files = new MemoryStorage();
        using (var game = Start(files))
        {
            game.Add(new SceneObject { new Diarist() });
            game.Game.SetPaused(true);
            // Checked with no frame in between, so the pause itself must have written the file.
            Assert.Equal("""{"diary":"pause "}""", files[Preferences.FileName]);
            game.Game.SetPaused(false);
        }
        // The second "pause " comes from the end of the game, which pauses before it calls
        // Quitting. Resuming adds an empty text and leaves no trace.
        Assert.Equal("""{"diary":"pause pause quit "}""", files[Preferences.FileName]);
    }

    [Theory]
    [InlineData("../a.json")]
    [InlineData("a/../../b.json")]
    [InlineData("..\\a.json")]
    [InlineData("/tmp/a.json")]
    [InlineData("C:a.json")]
    [InlineData("")]
    public void No_name_leads_out_of_a_storage(string name)
    {
        using var machine = new PlainMachine();
        foreach (var storage in new IStorage[] { new MemoryStorage(), new FileStorage(Path.Combine(machine.WritableFolder, "data")) })
        {
            storage.Write("a/b.bin", [0, 255]);
            Assert.Throws<ArgumentException>(() => storage.Write(name, "x"));
            Assert.Throws<ArgumentException>(() => storage.Move("a/b.bin", name));
            Assert.Throws<ArgumentException>(() => storage.Read(name));
            // The refused calls must change nothing: the source of a refused Move is still there,
            // and no new name has appeared.
            Assert.Equal(["a/b.bin"], storage.Names());
        }
    }

    static TestGame Start(IStorage files) => TestGame.Start(new Devices { Storage = files });

    /// <summary>Pays in a file of its own for cards that lie in the preferences.</summary>
    sealed class Purse
    {
        public Purse()
        {
            // The function runs when a pass wants the text, not when SaveSoon is called, so
            // several purchases can share one text. Texts counts these runs.
            File = new SaveFile(PurseFile, () =>
            {
                Texts++;
                return $"{Spent};";
            });
            File.Written += Heard.Add;
            // The closing semicolon proves that the text is whole: "12;" cut to "1" would
            // otherwise pass as a number. A null result or an exception from int.Parse marks the
            // text as damaged, and if no good copy is left the count starts at 0.
            Spent = File.Read(text => text.EndsWith(';') ? (object)int.Parse(text[..^1], CultureInfo.InvariantCulture) : null) as int? ?? 0;
        }

        public SaveFile File { get; }

        public int Spent { get; private set; }

        public int Texts { get; private set; }

        public List<bool> Heard { get; } = [];

        public void Buy()
        {
            // The card and the payment go to different files and both are requested in the same
            // frame, so they must land in one pass. Leaving out either request would break the
            // tests that compare the two.
            Preferences.Set("cards", Preferences.GetInt("cards") + 1);
            Preferences.Save();
            Spent++;
            File.SaveSoon();
        }
    }

    sealed class Diarist : Component
    {
        protected override void Paused(bool paused) => Note(paused ? "pause " : "");

        protected override void Quitting() => Note("quit ");

        static void Note(string what) => Preferences.Set("diary", Preferences.GetText("diary") + what);
    }
}
