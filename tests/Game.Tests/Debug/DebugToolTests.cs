/*
 * Operates the developers' tools one after another and reads the effect from the game's own
 * managers, the screen, the clipboard or the log. DevelopersGame finds a tool by its type and
 * presses its buttons by their captions. Effects that need a scene change or a window are awaited
 * with Until, the others are checked at once or after a few frames. Where a tool reloads the
 * scene, it has to be fetched again, because the old one is gone.
 */
using Spindrift.Ads;
using Spindrift.DebugTools;
using Spindrift.Engagement;
using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Offers;
using static Spindrift.Tests.DevelopersGame;

namespace Spindrift.Tests;

/// <summary>Every tool of the panel is pressed, and has its effect on the game.</summary>
public sealed class DebugToolTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each has a fresh game that Dispose ends, and
    /// no effect of a tool reaches the next test.
    /// </summary>
    readonly DevelopersGame _dev = new();

    /// <summary>
    /// Resolved at each use and not kept, so that it belongs to the game that is running.
    /// </summary>
    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    static int Level => Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel();

    string Clipboard => ((QuietWindow)_dev.Game.Game.Devices.Window).Clipboard;

    public void Dispose() => _dev.Dispose();

    [Fact]
    public void Levels_are_passed_and_runs_are_counted()
    {
        var passer = _dev.Tool<LevelPasser>();
        // A word, a negative number and a good one are typed in turn. The level is read only after
        // all three, so 4 is their joint result.
        foreach (var typed in (string[])["many", "-2", "3"])
        {
            passer.lvlInfoInputField.Text = typed;
            _dev.Press(passer, "Complete");
            _dev.Game.Step(4);
        }
        Assert.Equal(4, Level);

        var (adder, needed) = (_dev.Tool<RunsAdder>(), GameModesList.Duel.UnlockRuns);
        Assert.Contains("#FF6347>Duel", adder.infoText.Text);
        // Adds exactly the number of runs that the mode asks for, which must be enough: its colour
        // changes from #FF6347 to #7CFC00.
        adder.runsInputField.Text = $"{needed}";
        _dev.Press(adder, "Add");
        Assert.StartsWith($"Забеги: {needed}  <color=#7CFC00>Duel {needed}</color>", adder.infoText.Text);
    }

    [Fact]
    public void A_level_is_entered_paid_for_and_won()
    {
        var starter = _dev.Tool<LevelStarter>();
        starter.lvlInfoInputField.Text = "3";
        _dev.Press(starter, "Start");
        _dev.Until(static () => LevelManager.Instance is { IsActive: true });
        Assert.Equal(3, Resolver.Need<IInGameEntry>().CurrentLevelNumber);

        var cash = _dev.Tool<ResourcesGiverSOF1>();
        (cash.quantityInputField.Text, Time.Scale) = ("5000000000", 0);
        _dev.Press(cash, "Set");
        _dev.Press(cash, "Add");
        Assert.Equal("10000000000", cash.currentValue.Text);

        // The time has to run again before the win can play out.
        Time.Scale = 1;
        _dev.Press(_dev.Tool<LevelWinner>(), "Break all rings");
        // GetLevel counts from 0, so level 3 is found at index 2.
        _dev.Until(static () => Resolver.Need<SimpleLevelManager>().GetLevel(2).IsCompleted);
    }

    /// <summary>
    /// Passing a level from inside a run must also leave that run, so the wait ends only when the
    /// lobby is there and nothing is loading.
    /// </summary>
    [Fact]
    public void Levels_that_are_passed_in_a_run_lead_back_to_the_lobby()
    {
        Home.Play(_dev.Game);
        _dev.Press(_dev.Tool<LevelPasser>(), "Complete");
        _dev.Until(static () => SceneLoader is { ActiveSceneType: SceneType.Lobby, sceneLoading: false });
        Assert.Equal(2, Level);
    }

    [Fact]
    public void Goods_are_given_and_bought()
    {
        var (giver, gems) = (_dev.Tool<ResourcesGiver>(), Variables.GetCurrency(Currency.Gems));
        // Pick takes an index, so the option is looked up by its text first.
        giver.resurcesDropdown.Pick(giver.resurcesDropdown.Options.ToList().IndexOf(Currency.Gems));
        _dev.Press(giver, "Add");
        // The sum is checked after both presses: the quantity the field held at first and then -1
        // must come to 999 together.
        giver.resurcesQuantityInputField.Text = "-1";
        _dev.Press(giver, "Add");
        Assert.Equal((gems + 999, $"{gems + 999}"), (Variables.GetCurrency(Currency.Gems), giver.currentValue.Text));

        var experience = _dev.Tool<DebugToolsExperience>();
        experience.countExpInput.Text = "7";
        _dev.Press(experience, "Add");
        Assert.Equal("Опыт: 7", experience.expText.Text);

        var (cards, deck) = (_dev.Tool<LobbyInventoryCardDebugTool>(), CardsManager.Instance!);
        // Takes a card that is still closed, so that Give has something to open; Last throws if
        // there is none.
        var closed = deck.ConfigCards.Index().Last(card => !deck.CardOpened(card.Index));
        cards.popupsDropDown.Pick(cards.popupsDropDown.Options.ToList().IndexOf(closed.Item.cardName));
        _dev.Press(cards, "Give");
        Assert.True(deck.CardOpened(closed.Index));
        _dev.Press(cards, "Give all");
        Assert.All(deck.ConfigCards.Index(), card => Assert.True(deck.CardOpened(card.Index)));

        var (buyer, coins) = (_dev.Tool<ProductBuyerDebugTool>(), Variables.GetCurrency(Currency.Coins));
        buyer.productsDropdown.Pick(buyer.productsDropdown.Options.ToList().IndexOf("daily_quest_pickup"));
        _dev.Press(buyer, "Buy");
        Assert.True(Variables.GetCurrency(Currency.Coins) > coins);
    }

    [Fact]
    public void Special_offers_are_as_new_after_their_reset()
    {
        var offer = Resolver.Need<SpecialOfferManager>().GetAllSpecialOffers().First().userData;
        // Gives the offer a started timer and a bought product, so that the reset has something to
        // clear.
        offer.MarkTimerAsStarted();
        offer.StartTimer();
        offer.MarkProductAsBought(0);
        _dev.Press(_dev.Tool<DebugToolSpecialOfferResetter>(), "Reset all");
        Assert.True(SceneLoader.sceneLoading);
        // Reads the object that was taken before the reset, so the values must have been cleared
        // in that very object.
        Assert.Equal((0, 0, false), (offer.BoughtProductsMask, offer.TimerStartedTimestamp, offer.IsInCooldown));
    }

    [Fact]
    public void A_quest_is_moved_on_and_replaced_in_its_place()
    {
        var (tool, quests) = (_dev.Tool<DailyQuestDebugTool>(), Resolver.Need<DailyQuestsManager>());
        // Index 1 is the second quest of the day. Progress and replacement must both act on it,
        // and the other one must take over the same place.
        tool.questDropdown.Pick(1);
        _dev.Press(tool, "Add");
        Assert.Equal($"1 / {quests.GetCurrentDayState()!.quests[1].targetValue}", tool.progressText.Text);

        // Looks for a template that isn't among today's quests. Its index serves for the dropdown
        // too, which lists the templates in the order of the configuration.
        var other = quests.Config.Templates.Index().First(template => quests.GetQuestInstance(template.Item.Id) is null);
        tool.questToReplace.Pick(other.Index);
        _dev.Press(tool, "Replace with this");
        Assert.Equal(other.Item.Id, quests.GetCurrentDayState()!.quests[1].templateId);
        Assert.StartsWith(other.Item.Id + ". ", tool.questDropdown.Caption);
        // The new quest starts from 0 and doesn't inherit the point added to the old one.
        Assert.StartsWith("0 / ", tool.progressText.Text);
        // A brace in a title would be a placeholder that was never filled in.
        Assert.DoesNotContain(tool.questToReplace.Options, static title => title.Contains('{'));
    }

    [Fact]
    public void Places_points_reminders_and_the_rating_are_had_on_demand()
    {
        var (ranks, infinite) = (_dev.Tool<InfiniteRankDebugTool>(), Resolver.Need<InfiniteManager>());
        // After 9999 is typed, the week is checked by the best result kept, which must be 1, and
        // the day by the place in its table.
        ranks.weekRankInput.Text = "9999";
        _dev.Press(ranks, "Set for today");
        _dev.Press(ranks, "Set for this week");
        Assert.Equal(1, infinite.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day).PlayerRank);
        Assert.Equal(1, infinite.Progress.Best(InfiniteLeaderboardPeriod.Week));

        var league = Resolver.Need<LeaderboardManager>();
        league.PlayWithBotsForThisRun();
        // Read after the switch to bots, so that only the press can account for the 100 points.
        var points = league.PlayerRp;
        _dev.Press(_dev.Tool<LeaderboardRpDebugTool>(), "Add");
        Assert.Equal(points + 100, league.PlayerRp);
        Assert.StartsWith($"Backend: {league.Backend.BackendName}\n", _dev.Tool<LeaderboardBackendDebugTool>().infoLabel.Text);

        _dev.Press(_dev.Tool<PushesDebugTool>(), "Log and copy the schedule");
        Assert.NotEmpty(Clipboard);
        _dev.Press(_dev.Tool<RatingPopupDebugTool>(), "Show");
        _dev.Until(static () => Find.First<RatingScreen>() != null);
    }

    [Fact]
    public void The_clock_is_moved_and_the_time_is_scaled()
    {
        var clock = _dev.Tool<DebugToolDateTimeChanger>();
        foreach (var unit in (string[])["+ days", "+ hours", "+ minutes"]) _dev.Press(clock, unit);
        // So many days lie far beyond what a DateTime can hold. The press must leave the clock
        // where the three before had put it, at 86400 + 3600 + 60 = 90060 seconds.
        clock.addValue.Text = "2000000000";
        _dev.Press(clock, "+ days");
        // 3.0 is a tolerance in seconds, for the time that passes during the test.
        Assert.Equal(86400 + 3600 + 60, DateTimeProvider.Fix, 3.0);
        // The clock is more than a day ahead, so the dates, the first ten characters, must differ.
        Assert.NotEqual(clock.realTime.Text[..10], clock.currentTime.Text[..10]);
        _dev.Press(clock, "Reset");
        Assert.Equal(0, DateTimeProvider.Fix);

        var speed = _dev.Tool<DebugToolTimeScaleChanger>();
        // The slider's value is rounded to two places, and 0.125 becomes 0.12.
        speed.timeScaleValue.Value = 0.125f;
        Assert.Equal(0.12f, Time.Scale);
        _dev.Press(speed, "2");
        Assert.Equal(("2.00", 2), (speed.currentScale.Text, speed.timeScaleValue.Value));

        // While a popup is open, the button for 0 must not stop the time.
        Popups.Open<Lobby.YesNoQuestionPopup>();
        _dev.Until(static () => Resolver.Need<IPopupManager>().ActivePopup != null);
        _dev.Press(speed, "0");
        Assert.NotEqual(0, Time.Scale);
    }

    [Fact]
    public void The_player_moves_into_another_cohort_and_the_lobby_is_built_anew()
    {
        var changer = _dev.Tool<DebugToolFGChanger>();
        changer.inputFG.Text = "02";
        _dev.Press(changer, "Change");
        // Windows that open by themselves are closed in each round of the wait. The old tool's
        // destruction shows that the lobby was torn down, so the check below fetches the new one.
        _dev.Until(() =>
        {
            Uninvited.Close();
            return changer.IsDestroyed;
        });
        // The typed "02" is taken as a number and comes back as 2.
        Assert.Equal("Текущая ФГ: 2. Сменить на:", _dev.Tool<DebugToolFGChanger>().currentFG.Text);
    }

    [Fact]
    public void The_configuration_is_shown_and_a_quality_is_forced()
    {
        var viewer = _dev.Tool<DebugToolParametersJson>();
        Assert.Equal("overrides", viewer.key.Caption);
        viewer.key.Pick(0);
        Assert.NotEmpty(viewer.value.Text);
        // A key that doesn't exist gives an empty value. That also shows that the typed key goes
        // before the one picked in the list, whose value wasn't empty.
        viewer.manualKey.Text = "nothing";
        _dev.Press(viewer, "Show");
        Assert.Empty(viewer.value.Text);

        Assert.Equal("<no keys>", _dev.Tool<DebugToolRemoteConfig>().valueLabel.Text);
        var plain = Find.All<ForceVariantButton>()[1];
        _dev.Press(plain, "md");
        Assert.Equal(("md", "md"), (plain.currentVariant.Text, AssetBundleChooser.Instance!.ChosenVariant));
    }

    [Fact]
    public void The_diagnostics_tell_what_is_so()
    {
        var ads = _dev.Tool<DebugToolAds>();
        ads.inters.Value = false;
        // The switch takes effect in the game's next frame.
        _dev.Game.Step();
        Assert.False(Resolver.Need<AdvertisementManager>().IsShowInterstitialAdsAllowed);
        Assert.StartsWith("IsShowInterstitialAdsAllowed: <color=#E05252>FALSE", _dev.Tool<AdsFlagsDebugTool>().flagsText.Text);

        _dev.Press(_dev.Tool<DebugToolDeviceId>(), "Copy");
        Assert.Equal(DeviceIDHelper.Get(), Clipboard);
        var token = _dev.Tool<DebugToolFirebaseInstallToken>().installToken.Text;
        Assert.NotEmpty(token);
        // The token may be shown on the tool but must not be written to the log.
        Assert.DoesNotContain(_dev.Game.Log, line => line.Text.Contains(token));

        var (meter, sounds) = (_dev.Tool<DebugToolShowFPS>(), _dev.Tool<DebugToolCurrentSounds>());
        // A frame of 0.08 seconds gives 12.5 frames a second, shown as 12.
        _dev.Game.Step(1, 0.08f);
        _dev.Game.Step();
        Assert.Equal("12", meter.fpsText.Text);
        Time.TargetFrameRate = -1;
        // 1 / 0.021 is about 47.6 and is shown as 47, so the fraction is cut off and not rounded.
        _dev.Game.Step(20, 0.021f);
        Assert.Equal("47", meter.fpsText.Text);
        var group = new SoundGroup { shortName = "Group", innerSounds = [new Hum(), new Hum()] };
        _dev.Game.Add(new SceneObject("Sounds") { group, group.innerSounds[0], group.innerSounds[1] });
        // Only the group is registered; its two inner sounds must be found through it and counted
        // under their common name.
        AudioManager.Instance!.SoundController.RegisterSound(group);
        _dev.Game.Step();
        Assert.EndsWith("Hum = 2, ", sounds.soundsText.Text);

        var areas = _dev.Tool<DebugToolSafeAreaViewer>();
        // Each press moves on to the next safe area in the order of the search. The press after
        // the last one shows the whole screen.
        foreach (var area in Find.All<SafeArea>())
        {
            _dev.Press(areas, "Next");
            Assert.NotNull(area.Object.Find("Highlight"));
        }
        _dev.Press(areas, "Next");
        Assert.Contains("Screen: 1080x1920", areas.text.Text);

        // Must be set up before the press, which writes this line to the log.
        _dev.Game.Expect("Test report for CrashReporter", times: 1);
        _dev.Press(_dev.Tool<DebugToolCrashReporter>(), "Exception");
    }

    [Fact]
    public void Contexts_are_listed_as_they_come_and_switched()
    {
        var tool = _dev.Tool<DebugToolSwitchSceneContext>();
        // Kept now, because a context that is switched off is no longer found by the search.
        var lobby = Find.First<SceneContext>()!;
        _dev.Game.Add(new SceneObject("Other") { new SceneContext { contextName = "Other" } });
        // No frame passes after the second context is added, so the list must take it in as soon
        // as it comes.
        tool.contextsList.Pick(1);
        _dev.Press(tool, "Switch");
        Assert.Equal("Other", Assert.Single(Find.All<SceneContext>()).contextName);
        tool.contextsList.Pick(0);
        _dev.Press(tool, "Switch");
        Assert.True(lobby.IsOn);
    }

    [Fact]
    public void The_screen_of_a_download_is_visited_for_ten_real_seconds()
    {
        _dev.Press(_dev.Tool<DebugToolGoToDownloading>(), "Show for 10 seconds");
        _dev.Until(static () => SceneLoader is { ActiveSceneType: SceneType.Downloading, sceneLoading: false });
        Time.Scale = 0;
        // 95 frames of 0.1 seconds are 9.5 real seconds, just short of the ten. With the time
        // scale at 0, the screen can only end by real time.
        _dev.Game.Step(95, 0.1f);
        Assert.NotNull(Find.First<DownloadingSceneView>());
        _dev.Until(static () => SceneLoader.ActiveSceneType == SceneType.Lobby);
    }

    /// <summary>
    /// A silent sound that always reports itself as loaded and playing, so the list of current
    /// sounds has to count it.
    /// </summary>
    sealed class Hum : AbstractSound
    {
        public override string shortName { get; set; } = nameof(Hum);

        public override bool isLoaded => true;

        public override bool isPlaying => true;

        public override bool mute { get; set; }

        public override float volume { get; set; }

        public override void Play() { }
    }
}
