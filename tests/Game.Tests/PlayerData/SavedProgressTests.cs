using Spindrift.App;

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
    public void Killed_in_any_frame_of_a_run_with_purchases_the_player_has_what_they_had_a_frame_before()
    {
        const string Upgrade = "CoreUpPK0";
        const int Price = 3;
        var kills = new Kills();
        var had = new Dictionary<int, (long Gems, int Bought, int Level)>();
        using (var game = TestGame.Start(new Devices { Storage = kills.Storage }))
        {
            new SpindriftApp { Loaded = () => Variables.SetCurrency(Currency.Gems, 100) }.BeginAndLoad();
            Saving.Now();
            while (LevelManager.Instance is not { IsActive: true }) Step();
            for (var run = LevelManager.Instance; !run.IsRunFinished; Step())
            {
                if (kills.Frame % 3 == 0) run.HitFirstRing(1e9f, null);
                if (kills.Frame % 7 != 0) continue;
                // The price lies in the player's file and asks for no save; the goods lie in the preferences.
                Variables.SubtractCurrency(Currency.Gems, Price, save: false);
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
        Assert.True(new SpindriftApp().BeginAndLoad());
        Assert.Equal(isFull ? 20 : 10, Variables.GetCurrency(Currency.Gems));
        Saving.Now();
        disk.IsFull = isFull;
        Variables.SetCurrency(Currency.Gems, 30);
        Saving.Now();
        game.Step(3);
        Assert.Contains(game.Game.Root.AllBelow<Label>(inactive: false), label => label.Text == Localization.Get(told));
    }

    [Fact]
    public void Whoever_has_completed_the_campaign_plays_its_last_level()
    {
        using var game = TestGame.Start();
        var app = new SpindriftApp { Loaded = () => LevelModelsCollection.Instance!.Levels.ForEach(level => level.Complete()) };
        Assert.True(app.BeginAndLoad());
        Assert.Equal(300, Resolver.Need<IInGameEntry>().CurrentLevelNumber);
        Assert.NotEmpty(LevelManager.Instance!.Rings);
    }
}
