/*
 * Launches the game repeatedly over one studio and one device storage, and checks which focus
 * group the player ends in and how many free draws that gives. A test sets up the studio or the
 * settings, calls Begin, acts on the loading screen if it must, and then calls Played, which
 * drives the game into its run and reads the result. Only _game is replaced between launches, so
 * whatever carries over comes from the device or the studio.
 */
using System.Text;
using Spindrift.App;
using Spindrift.Engagement;
using Spindrift.Meta;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>In the second group a run has two free draws of the cards, in all others one.</summary>
public sealed class FocusGroupTests : IDisposable
{
    readonly TestStudio _studio = new();
    readonly MemoryStorage _device = new();
    TestGame? _game;

    /// <summary>
    /// Resolved at each read, so it follows the provider of the current launch instead of one kept
    /// from an earlier.
    /// </summary>
    static string Group => Resolver.Need<IFocusGroupProvider>().FocusGroupId;

    static string? UserId => BaseServerApiManager.Find<IAuthorizationServerApi>()!.UserId;

    public void Dispose()
    {
        // The game goes first and the studio after it, even if disposing of the game throws.
        using (_studio) _game?.Dispose();
    }

    [Theory]
    [InlineData("2", "", "2", 2)]
    [InlineData("Choose", "2", "2", 2)]
    [InlineData("Choose", "7", "7", 1)]
    [InlineData("Choose", "", "1", 1)]
    [InlineData("Skip", "2", "1", 1)]
    public void A_tester_chooses_the_group_and_it_stays(string button, string typed, string group, int freeDraws)
    {
        var app = Begin(isOnline: false, asks: true);
        // Loading waits for the tester here. Button "2" picks its group directly, while "Choose"
        // takes the typed text and falls back to "1" when that is empty.
        _studio.Until(_game!, () => Find.All<PushButton>().Any(static other => other.Text == "2"));
        Assert.Equal("1", Find.First<InputField>()!.Text);
        Find.First<InputField>()!.Text = typed;
        Press(button);
        Assert.Equal((group, freeDraws), Played(app));
        // The second launch does not ask, so the group can only come from what the first one
        // saved.
        Assert.Equal((group, freeDraws), Played(Begin(isOnline: false)));
    }

    [Fact]
    public void A_tester_can_begin_as_a_new_player()
    {
        Played(Begin(isOnline: false));
        // Gives the device a saved group other than the default. Without it the final "1" would
        // not show that the progress was cleared.
        Resolver.Need<FocusGroupController>().SwitchFocusGroup("2");
        var app = Begin(isOnline: false, asks: true);
        _studio.Until(_game!, static () => Find.First<ChooseFocusGroupSceneView>() != null);
        Press("Clear progress");
        Press("Skip");
        Assert.Equal(("1", 1), Played(app));
    }

    [Theory]
    [InlineData("2", -1, "2", 2)]
    [InlineData("2", 1, "1", 1)]
    [InlineData("1", -1, "1", 1)]
    [InlineData("4", -1, "1", 1)]
    [InlineData("77", -1, "1", 1)]
    [InlineData("two", -1, "1", 1)]
    public void The_remote_config_moves_a_player_whose_group_is_not_forced_into_one_that_the_build_has(
        string named, int forced, string group, int freeDraws)
    {
        Publish(StudioRemoteConfig.FileName, $$"""{"focusGroup":"{{named}}"}""");
        var app = Begin(isOnline: true);
        // Set before Played lets the loading run to its end. With -1 the published "2" wins; with
        // 1 the player stays in "1" despite it.
        CustomBuildSettings.Instance.forcedFocusGroupId = forced;
        if (named == "77") _game!.Expect("/focus-group/77/info");
        var heard = new Heard();
        app.Connect<IEventCollector>(heard);
        Assert.Equal((group, freeDraws), Played(app));
        // The event is due only when the player really moves, so an unknown group, or the one
        // already held, must leave the list empty.
        Assert.Equal(group == "2" ? [FirebaseChangeFGLoadingStage.ChangedEvent] : [], heard);
    }

    [Fact]
    public void The_server_moves_a_player_at_the_login_and_hears_of_it()
    {
        Played(Begin(isOnline: true));
        // The record exists only after the first online launch. The next login must move 2 into
        // focusGroup and clear nextFocusGroup, or the move would still be pending.
        _studio.With(UserId, static player => player.Record["nextFocusGroup"] = 2);
        Assert.Equal(("2", 2), Played(Begin(isOnline: true)));
        _studio.With(UserId, static player =>
            Assert.Equal((2, null), ((int)player.Record["focusGroup"]!, player.Record["nextFocusGroup"])));
    }

    [Fact]
    public void A_switch_during_another_waits_for_it()
    {
        Played(Begin(isOnline: true));
        var groups = Resolver.Need<FocusGroupController>();
        List<string> seen = [];
        groups.FocusGroupChanged += () => seen.Add(Group);
        // All four calls come before another frame is played. The repeated "2" and the unknown
        // "beta" raise no event, which leaves "2" and then "1". Group is read inside the handler,
        // so it must have changed by the time the event fires.
        foreach (var next in new[] { "2", "2", "beta", "1" }) groups.SwitchFocusGroup(next);
        _studio.Play(_game!, 1);
        Assert.Equal(["2", "1"], seen);
        Assert.True(groups.IsLoaded);
    }

    [Fact]
    public void An_edited_document_counts_from_the_next_start_and_a_remote_key_before_that()
    {
        Played(Begin(isOnline: true));
        Publish("parameters.json", """{"cards":{"freeRefreshes":5}}""");
        Assert.Equal(("1", 5), Played(Begin(isOnline: true)));
        // The key joins document, block and name with double underscores. It reaches the running
        // game without another Begin, and its text "9" is read as a number.
        Publish(StudioRemoteConfig.FileName, """{"parameters__cards__freeRefreshes":"9"}""");
        _studio.Until(_game!, static () => Resolver.Need<IGameParameters>().GetInt("cards", "freeRefreshes", 0) == 9);
    }

    /// <summary>
    /// Exactly one button may bear the text; none or two fail here instead of clicking the wrong
    /// one.
    /// </summary>
    static void Press(string text) => Assert.Single(Find.All<PushButton>(), button => button.Text == text).Click();

    void Publish(string name, string text) => _studio.Publish(name, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Ends the former launch before starting the next on the same device. It returns while loading
    /// is still under way, so callers can press buttons or change settings before Played.
    /// </summary>
    SpindriftApp Begin(bool isOnline, bool asks = false)
    {
        _game?.Dispose();
        _game = _studio.Start(_device);
        (CustomBuildSettings.Instance.offlineBuild, CustomBuildSettings.Instance.isForceFocusGroup) = (!isOnline, asks);
        var app = new SpindriftApp { Scene = Level.InGameContext.Name }.Connect<IFirebaseRemoteConfig>(new StudioRemoteConfig());
        app.Begin();
        return app;
    }

    /// <summary>Of the first run of this launch.</summary>
    (string Group, int FreeDraws) Played(SpindriftApp app)
    {
        // Finished loading is not enough: the run's clock must have moved before the offer manager
        // is read.
        _studio.Until(_game!, () => app.Loading.IsFinished && LevelManager.Instance is { GameTime: > 0 });
        _studio.Play(_game!);
        return (Group, UpgradeOfferManager.Instance!.RefreshFreeCount);
    }

    sealed class Heard : List<string>, IEventCollector
    {
        public void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters)
        {
            // Lets through only the focus group events sent to Firebase, so that tests can compare
            // the whole list.
            if (service == "Firebase" && name.StartsWith("focusGroup")) Add(name);
        }

        public void Flush() { }
    }
}
