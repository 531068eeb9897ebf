using System.Runtime.CompilerServices;
using Spindrift.App;
using Spindrift.Level;
using Spindrift.PlayerData;

namespace Spindrift.Tests;

public class SavedProgressTests
{
    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    [Fact]
    public void A_save_from_before_the_player_file_goes_on_where_it_was_whenever_the_move_is_cut_short()
    {
        var old = new MemoryStorage();
        using (TestGame.Start(new Devices { Storage = old }))
        {
            Preferences.Set("SOF2", "5000000000");
            Preferences.Set("duelTicket", "2");
            Preferences.Set("campaign_levels", """
                {"levels":[{"number":1,"percent":100,"isCompleted":true},{"number":2,"percent":40,"isCompleted":false},{"number":999}]}
                """);
        }
        var kills = new Kills(old, afterEveryOperation: true);
        using (var game = TestGame.Start(new Devices { Storage = kills.Storage }))
        {
            PlayerAlone.Load(game);
            Assert.False(Preferences.Has("SOF2") || Preferences.Has("campaign_levels"));
        }
        kills.LookAtEach((files, _) =>
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            PlayerAlone.Load(game);
            var level = Resolver.Need<SimpleLevelManager>().GetLevel(-1);
            Assert.Equal((5_000_000_000, 2), (Variables.GetCurrency(Currency.Coins), Variables.GetCurrency("duelTicket")));
            Assert.Equal((2, 40), (level.LevelNumber, level.ProgressPercent));
        });
    }

    [Fact]
    public void The_files_of_ten_runs_in_the_first_version_lead_into_the_very_level_that_was_lost_there()
    {
        var files = new MemoryStorage();
        foreach (var file in OldSave()) files.Write(Path.GetFileName(file), File.ReadAllBytes(file));
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad());
            Assert.Equal((153, 63), (Variables.GetCurrency(Currency.Coins), Variables.GetCurrency(Currency.Keys)));
            Assert.Equal((10, 9), (Variables.GetCampaignRunsCount(), Variables.GetUpgradeParameter("CoreUpPK0")));
            var (level, rings) = (Resolver.Need<SimpleLevelManager>().GetLevel(-1), LevelManager.Instance!.Rings);
            Assert.Equal((8, 20, 71918), (level.LevelNumber, level.BestRingsBroken(rings.Length), (int)rings[^1].BakedHP));
        }

        static string[] OldSave([CallerFilePath] string here = "") => Directory.GetFiles(Path.GetDirectoryName(here) + "/OldSave");
    }

    [Fact]
    public void Killed_in_any_frame_of_a_run_with_purchases_the_player_has_what_they_had_a_frame_before()
    {
        const string Upgrade = "CoreUpPK0";
        const int Price = 3;
        var kills = new Kills();
        var had = new Dictionary<int, (long Gems, int Bought, int Level)>();
        using (var game = TestGame.Start(new Devices { Storage = kills.Storage }))
        {
            new SpindriftApp { Scene = InGameContext.Name, Loaded = () => Variables.SetCurrency(Currency.Gems, 100) }.BeginAndLoad();
            Saving.Now();
            while (LevelManager.Instance is not { IsActive: true }) Step();
            for (var run = LevelManager.Instance; !run.IsRunFinished; Step())
            {
                if (kills.Frame % 3 == 0) run.HitFirstRing(1e9f, null);
                if (kills.Frame % 7 != 0) continue;
                // The price lies in the player's file and asks for no save; the goods lie in the preferences.
                Variables.For("test").SubtractCurrency(Currency.Gems, Price, save: false);
                Variables.SetNextUpgradeParameter(Upgrade, save: true);
            }
            Step();

            void Step()
            {
                kills.Step(game);
                had[kills.Frame] = Look();
            }
        }
        Assert.True(had[kills.Frame] is { Bought: > 1, Level: 2 });
        var copies = new SortedList<int, (long, int, int)>();
        kills.LookAtEach((files, frame) =>
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            PlayerAlone.Load(game);
            copies[frame] = Look();
        });
        Assert.All(had, then => Assert.Equal(then.Value, copies.Last(copy => copy.Key <= then.Key).Value));

        static (long, int, int) Look() =>
            (Variables.GetCurrency(Currency.Gems), Variables.GetUpgradeParameter(Upgrade), Resolver.Need<ILevelManager>().GetUserLevel());
    }

    [Theory]
    [InlineData(false, "save_restored")]
    [InlineData(true, "no_room_on_device")]
    public void The_player_is_told_of_a_damaged_file_and_of_a_full_disk(bool isFull, string told)
    {
        var disk = new WatchedStorage();
        foreach (var gems in new[] { 10, 20 })
        {
            using var earlier = TestGame.Start(new Devices { Storage = disk });
            PlayerAlone.Load(earlier).SetCurrency(Currency.Gems, gems);
        }
        if (!isFull) disk.Write("ud.json", disk.Read("ud.json")![..^9]);
        using var game = TestGame.Start(new Devices { Storage = disk });
        game.Expect("ud.json");
        Assert.True(new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad());
        Assert.Equal(20, Variables.GetCurrency(Currency.Gems));
        Saving.Now();
        disk.IsFull = isFull;
        Variables.SetCurrency(Currency.Gems, 30);
        Saving.Now();
        game.Step(3);
        Assert.Contains(game.Game.Root.AllBelow<Label>(inactive: false), label => label.Text == Localization.Get(told));
    }

    [Theory]
    [InlineData("ud.json")]
    [InlineData(Preferences.FileName)]
    public void A_purchase_stays_whole_when_a_counter_throws_and_one_of_its_files_is_cut(string cut)
    {
        var files = new MemoryStorage();
        using (var game = TestGame.Start(new Devices { Storage = files }))
        {
            PlayerAlone.Load(game).SetCurrency(Currency.Gems, 10);
            Saving.Now();
            game.Expect("planted", times: 1);
            Variables.OnCurrencySubtractAction += static (_, _, _) => throw new InvalidOperationException("planted");
            Variables.For("test").SubtractCurrency(Currency.Gems, 3, save: false);
            Variables.SetNextUpgradeParameter("CoreUpPK0", save: true);
        }
        files[cut] = files[cut][..^9];
        using var later = TestGame.Start(new Devices { Storage = files });
        later.Expect(cut + " is damaged", times: 1);
        PlayerAlone.Load(later);
        Assert.Equal((7, 1), (Variables.GetCurrency(Currency.Gems), Variables.GetUpgradeParameter("CoreUpPK0")));
    }

    [Fact]
    public void Preferences_that_are_out_of_reach_hold_the_start_until_they_can_be_read()
    {
        var disk = new WatchedStorage();
        using (var earlier = TestGame.Start(new Devices { Storage = disk })) PlayerAlone.Load(earlier).SetUpgradeParameter("CoreUpPK0", 4);
        (disk.Held, disk.HidesHeld) = ([Preferences.FileName, Preferences.FileName + ".last"], true);
        using var game = TestGame.Start(new Devices { Storage = disk });
        game.Expect(Preferences.FileName);
        var app = new SpindriftApp { Scene = InGameContext.Name };
        Assert.False(app.BeginAndLoad());
        disk.Held = [];
        app.Loading.TryAgain();
        Assert.True(app.GoOnLoading());
        Assert.Equal(4, Variables.GetUpgradeParameter("CoreUpPK0"));
    }

    [Fact]
    public void A_card_level_that_costs_no_currency_is_saved_with_its_frame()
    {
        var files = new MemoryStorage();
        using var game = TestGame.Start(new Devices { Storage = files });
        Assert.True(new SpindriftApp { Scene = Lobby.LobbyContext.Name }.BeginAndLoad());
        Meta.CardsManager.Instance!.AddCard(0, 100);
        Saving.Now();
        var before = files[Preferences.FileName];
        Meta.CardsManager.Instance.UpgradeCard(0);
        do game.Finish();
        while (Saving.IsBusy);
        Assert.NotEqual(before, files[Preferences.FileName]);
    }

    [Fact]
    public void No_frame_waits_for_the_file_of_a_level_and_the_newest_text_stays()
    {
        using var spinning = new ManualResetEventSlim();
        var disk = new WatchedStorage { Before = _ => spinning.Wait() };
        using var game = TestGame.Start(new Devices { Storage = disk });
        var files = new SandboxFiles();
        files.WriteAllText("level", "thick");
        files.WriteAllText("level", "thin");
        Assert.Equal((false, true, "thin"), (disk.Exists("level"), files.Exists("level"), files.ReadAllText("level")));
        spinning.Set();
        game.Finish();
        Assert.Equal("thin", disk.Read("level"));

        files.WriteAllText("level", "late");
        files.Delete("level");
        game.Finish();
        Assert.False(files.Exists("level"));
    }

    [Fact]
    public void Whoever_has_completed_the_campaign_plays_its_last_level()
    {
        using var game = TestGame.Start();
        var app = new SpindriftApp
        {
            Scene = InGameContext.Name, Loaded = () => LevelModelsCollection.Instance!.Levels.ForEach(level => level.Complete()),
        };
        Assert.True(app.BeginAndLoad());
        Assert.Equal(300, Resolver.Need<IInGameEntry>().CurrentLevelNumber);
        Assert.NotEmpty(LevelManager.Instance!.Rings);
    }
}
