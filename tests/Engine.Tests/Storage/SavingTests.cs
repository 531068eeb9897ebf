using System.Globalization;

namespace Spindrift.Tests;

public class SavingTests
{
    const string PurseFile = "player/purse.json";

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
                Assert.InRange(found, Math.Max(most, frame - 1), frame);
                purse.Buy();
            }
            most = found;
            again.LookAtEach((left, _) =>
            {
                using var game = Start(left);
                var spent = new Purse().Spent;
                Assert.InRange(spent, found, found + 1);
                Assert.Equal(spent, Preferences.GetInt("cards"));
            });
        });
        Assert.Equal(3, most);
    }

    [Fact]
    public void A_pass_that_fails_at_any_step_parts_nothing_and_is_made_up_for()
    {
        for (var (failing, hasFailed) = (1, true); hasFailed; failing++)
        {
            var kills = new Kills(afterEveryOperation: true);
            using (var game = Start(kills.Storage))
            {
                var (purse, steps) = (new Purse(), 0);
                purse.Buy();
                Saving.Now();
                kills.Storage.Before = _ => steps++;
                purse.Buy();
                Saving.Now();
                var left = failing;
                kills.Storage.Before = _ =>
                {
                    if (--left == 0) throw new IOException("Not now");
                };
                purse.Buy();
                hasFailed = failing <= steps;
                if (hasFailed) game.Expect("could not be saved: Not now", times: 1);
                Assert.Equal(!hasFailed, Saving.Now());
                kills.Storage.Before = null;
                purse.Buy();
            }
            var spent = 0;
            kills.LookAtEach((files, _) =>
            {
                using var game = Start(files);
                spent = new Purse().Spent;
                Assert.Equal(spent, Preferences.GetInt("cards"));
            });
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
        disk.Before = _ => spinning.Wait();
        game.Step();
        purse.Buy();
        game.Step(3);
        Assert.Equal((1, null), (purse.Texts, disk.Read(PurseFile)));

        spinning.Set();
        Assert.True(Saving.Now());
        Assert.Equal("3;", disk.Read(PurseFile));
        game.Finish();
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
        game.Play(Saving.RetrySeconds - 1);
        Assert.Equal(1, purse.Texts);
        game.Play(1.1f);
        game.Finish();
        disk.IsFull = false;
        game.Play(Saving.RetrySeconds + 0.1f);
        game.Finish();
        Assert.Equal([false, false, true], purse.Heard);
        Assert.Equal([SaveTroubleKind.DiskFull], told);
        Assert.Equal([PurseFile, PurseFile + ".last", Preferences.FileName, Preferences.FileName + ".last"], disk.Names().Order());
    }

    [Fact]
    public void The_systems_own_full_disk_is_recognised()
    {
        if (OperatingSystem.IsLinux()) Assert.True(Storage.IsDiskFull(Record.Exception(() => File.WriteAllBytes("/dev/full", [1]))!));
        Assert.False(Storage.IsDiskFull(new IOException("The disk is full of surprises")));
    }

    [Theory]
    [InlineData("", 2)]
    [InlineData("2", 2)]
    [InlineData("<html>;", 2)]
    [InlineData("2", 0)]
    public void A_damaged_file_is_kept_aside_and_the_last_good_one_takes_its_place_told_once(string damaged, int saves)
    {
        var stored = new MemoryStorage();
        for (var i = 0; i < saves; i++)
            using (Start(stored)) new Purse().Buy();
        stored[PurseFile] = damaged;

        var kills = new Kills(stored, afterEveryOperation: true);
        var told = new List<SaveTroubleKind>();
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = Start(kills.Storage);
            if (launch == 0) game.Expect($"{PurseFile} is damaged", times: 1);
            Assert.Equal((saves, saves), (new Purse().Spent, Preferences.GetInt("cards")));
            game.Step();
            Saving.Trouble += trouble => told.Add(trouble.Kind);
            game.Step(2);
        }
        Assert.Equal([saves > 0 ? SaveTroubleKind.Restored : SaveTroubleKind.BegunAnew], told);
        kills.LookAtEach((files, _) =>
        {
            using var game = Start(files);
            if (files.Read(PurseFile) == damaged) game.Expect($"{PurseFile} is damaged");
            Assert.Equal((saves, damaged), (new Purse().Spent, files[PurseFile + ".broken1"]));
        });
    }

    [Fact]
    public void A_file_that_is_unread_is_not_written_even_at_the_end()
    {
        var files = new MemoryStorage { [PurseFile] = "7;" };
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
            game.Step();
            Saving.IsStopped = true;
            files.Delete(PurseFile);
            purse.Buy();
            game.Finish();
        }
        using (Start(files)) Assert.Equal(0, new Purse().Spent);
        Assert.DoesNotContain(files.Names(), name => name.StartsWith(PurseFile, StringComparison.Ordinal));
    }

    [Fact]
    public void A_pause_saves_on_the_spot_and_the_end_pauses_first_and_saves_last()
    {
        var files = new MemoryStorage();
        using (var game = Start(files))
        {
            game.Add(new SceneObject { new Diarist() });
            game.Game.SetPaused(true);
            Assert.Equal("""{"diary":"pause "}""", files[Preferences.FileName]);
            game.Game.SetPaused(false);
        }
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
            Assert.Equal(["a/b.bin"], storage.Names());
        }
    }

    static TestGame Start(IStorage files) => TestGame.Start(new Devices { Storage = files });

    /// <summary>Pays in a file of its own for cards that lie in the preferences.</summary>
    sealed class Purse
    {
        public Purse()
        {
            File = new SaveFile(PurseFile, () =>
            {
                Texts++;
                return $"{Spent};";
            });
            File.Written += Heard.Add;
            Spent = File.Read(text => text.EndsWith(';') ? (object)int.Parse(text[..^1], CultureInfo.InvariantCulture) : null) as int? ?? 0;
        }

        public SaveFile File { get; }

        public int Spent { get; private set; }

        public int Texts { get; private set; }

        public List<bool> Heard { get; } = [];

        public void Buy()
        {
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
