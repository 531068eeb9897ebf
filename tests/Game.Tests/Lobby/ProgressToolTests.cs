using Spindrift.Dormant;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class ProgressToolTests : LaunchedTest
{
    static long Coins
    {
        get => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins);
        set => Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Coins, value - Coins, save: true);
    }

    [Fact]
    public void A_checkpoint_saved_in_the_tools_is_where_the_next_launch_begins_once_and_as_another_device()
    {
        Launch(static () => CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.debugWithoutLogs);
        var device = DeviceIDHelper.Get();
        Coins = 700;
        Preferences.Set("BombTutorial", 3);
        SettingsRows.Rows.Single(static row => row.Key == "tools").Pressed();
        Settle();
        Find.All<InputField>().Single().Text = "rich 1";
        Press("Save");
        Coins = 5;
        Preferences.Set("BombTutorial", 4);
        Press("Load");
        Assert.True(HasQuit);

        Launch(static () => CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release);
        Assert.Equal((700, 3), (Coins, Preferences.GetInt("BombTutorial")));
        Assert.NotEqual(device, DeviceIDHelper.Get());
        Assert.DoesNotContain(SettingsRows.Rows, static row => row.Key == "tools");
        Coins = 9;
        Launch();
        Assert.Equal(9, Coins);
    }

    [Theory]
    [InlineData("..")]
    [InlineData("../bundles")]
    [InlineData("/tmp")]
    [InlineData("")]
    public void A_name_that_leads_to_another_folder_is_refused(string name)
    {
        _game = TestGame.Start(new Devices { Storage = Files });
        _game.Expect("There's no save with such name", 1);
        Assert.Throws<ArgumentException>(() => new AppDataProcessor().Save(name));
        new AppDataProcessor().Load(name);
        Assert.Empty(Files.Names());
    }

    [Fact]
    public void Of_a_checkpoint_only_the_known_files_and_the_sound_preferences_come_back()
    {
        _game = TestGame.Start(new Devices { Storage = Files });
        Files.Write("saves/a/start_actions.json", "[]");
        Files.Write("saves/a/playerPrefs.json", """[["fbFakeLogin","x"],["other","1"],["mine","2"],["InstallDate","5"]]""");
        _game.Expect("Int pref value is not int, key: fbFakeLogin value: x", 1);
        _game.Expect("Unknown pref, key: other value: 1", 1);
        new AppDataProcessor(["mine"]).Load("a");
        Assert.Equal(("2", 5), (Preferences.GetText("mine"), Preferences.GetInt("InstallDate")));
        Assert.False(Files.Exists("start_actions.json") || Preferences.Has("other") || Preferences.Has("fbFakeLogin"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_wipe_takes_the_progress_now_or_at_the_next_launch_and_leaves_the_checkpoints(bool quits)
    {
        Launch();
        var start = Coins;
        Coins = 700;
        Preferences.Set("mark", 1);
        new AppDataProcessor().Save("kept");
        ClearProgress.Clean(quits);
        Assert.Equal((quits, quits, quits, false), (HasQuit, Coins == 700, Files.Exists("ud.json"), ProgressWipeGuard.IsWiping));
        Launch();
        Assert.Equal((start, false), (Coins, Preferences.Has("mark")));
        Assert.Equal(["kept"], AppDataProcessor.GetSavesList());
    }

    [Theory]
    [InlineData(4, 6)]
    [InlineData(-86400, 10)]
    public void A_named_timer_counts_on_while_the_game_is_closed_but_not_from_the_future(int away, int left)
    {
        Launch();
        Assert.False(PersistentNotScriptletTimer.GetTimerByName("tea").IsActive);
        PersistentNotScriptletTimer.GetTimerByName("tea").BeginCount(9.6f);
        PersistentNotScriptletTimer.GetTimerByName("tea").ActionName = "pour";
        var begun = Clock.GetUtcNow();
        _game.Step(2);
        Launch();
        Clock.Begin += begun.AddSeconds(away) - Clock.GetUtcNow();

        var (timer, ended) = (PersistentNotScriptletTimer.GetTimerByName("tea"), 0);
        timer.TimeOutEvent += _ => ended++;
        Assert.Equal((10, left, "pour"), (timer.Duration, timer.TimeToStop, timer.ActionName));
        _game.Play(left + 1.5f);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void The_slider_of_a_bot_build_speeds_the_game_up_and_ends_no_pause()
    {
        Launch(static () => CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.bot);
        var slider = Resolver.Need<TimeScaleView>().Object.GetBelow<Slider>(inactive: false)!;
        Resolver.Need<ITimeScale>().Set(this, 0);
        slider.Value = 99;
        _game.Step();
        Assert.Equal(0, Time.Scale);
        Resolver.Need<ITimeScale>().Remove(this);
        Assert.Equal(10, Time.Scale);
    }
}
