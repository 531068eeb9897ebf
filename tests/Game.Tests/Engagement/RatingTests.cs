/*
 * Runs the rating prompts in a started lobby: the current step with its RatingScreen, and two
 * older steps with popups of their own. A test first sets the run count or the stored record, then
 * either asks a step's condition directly or has Ask bring up the screen. Clicks stand for the
 * player, and their outcome is read from the record, the saved prefs or the screen that follows.
 * Step and Record are looked up on each access, so they must not be used once Dispose has ended
 * the lobby.
 */
using Spindrift.Dormant;
using Spindrift.Engagement;
using Spindrift.Lobby;
using Spindrift.Outside;
using Spindrift.PublisherSdk;
using static Spindrift.Tests.LobbyShop;

namespace Spindrift.Tests;

public sealed class RatingTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each row of data, so no case inherits the runs or the record
    /// of another.
    /// </summary>
    readonly LobbyShop _lobby = new(prepare: static app => app.Connect<IStoreReview>(new HouseReview()));

    static RateUsPopupScenario Step => Resolver.Need<RateUsPopupScenario>();

    static RateUsUserData Record => RateUsUserData.Current;

    public void Dispose() => _lobby.Dispose();

    /// <summary>
    /// The rows stand on both sides of each limit: 20 runs, then 10 days after a showing without
    /// stars and 14 days after one with three. Four stars end the asking even after 100 days, and a
    /// last showing dated one day ahead (-1.0) must not block it.
    /// </summary>
    [Theory]
    [InlineData(19, 0, null, false)]
    [InlineData(20, 0, null, true)]
    [InlineData(20, 0, 9.9, false)]
    [InlineData(20, 0, 10.0, true)]
    [InlineData(20, 3, 13.9, false)]
    [InlineData(20, 3, 14.0, true)]
    [InlineData(20, 3, -1.0, true)]
    [InlineData(20, 4, 100.0, false)]
    public void It_asks_after_twenty_runs_and_again_only_after_a_while(int runs, int stars, double? daysSince, bool asks)
    {
        SetRuns(runs);
        Record.LastStars = stars;
        if (daysSince is { } days) Record.LastShowUnix = TimeUtils.GetUnixTimeStamp() - (long)(days * TimeUtils.DAY_SECONDS);
        Assert.Equal(asks, Step.CheckCondition());
    }

    [Fact]
    public void Four_stars_lead_to_the_store()
    {
        var screen = Ask();
        // Rate stays locked until a star is chosen, and the refusal must not be ticked beforehand;
        // the negated "or" checks both.
        Assert.False(Button(screen, "Rate").Interactable || Button(screen, "NeverAsk").IsOn);
        Button(screen, "Star4").Click();
        Button(screen, "Rate").Click();
        _lobby.Shop.Until(static () => Find.First<ThanksCard>() != null);
        // Reads the saved text instead of Record, which pins the stored form: these key spellings,
        // and numbers written as quoted strings.
        var stored = StrictJson.ReadObject(PersistentPrefsManager.Instance!.Get("RateUsersPrefs")!)!;
        Assert.Equal(("4", "1", true), (stored["RateLastStars"].Value, stored["RateShoWCount"].Value, stored["RateLastStars"].quote));
    }

    [Fact]
    public void Three_stars_lead_to_a_mail_with_the_players_words()
    {
        var screen = Ask();
        Button(screen, "Star3").Click();
        Assert.Contains("Help us", Words(screen.Object));
        Button(screen, "Rate").Click();
        var feedback = _lobby.Await<RatingFeedbackScreen>();
        var (field, opened) = (Find.First<InputField>()!, ((PlainMachine)Game.Current.Devices.Machine).Opened);
        // A blank and a line break do not count as words, so Send stays locked until real text is
        // entered.
        field.Text = " \n";
        Assert.False(Button(feedback, "Send").Interactable);
        field.Text = "Too fast";
        Button(feedback, "Send").Click();
        Assert.EndsWith(EMailHelper.DraftName, Assert.Single(opened));
        Assert.Equal((3, true, false), (Record.LastStars, feedback is { isVisible: true, IsHiding: false }, Step.CheckCondition()));
    }

    [Fact]
    public void A_refusal_is_for_good_and_a_showing_for_testers_leaves_no_trace()
    {
        Assert.True(Step.DebugShow());
        // The second call is refused while the first showing is still open.
        Assert.False(Step.DebugShow());
        Button(_lobby.Await<RatingScreen>(), "NeverAsk").Click();
        _lobby.Shop.Play(1);
        Assert.Equal((0, false), (Record.ShowCount, Record.NeverAsk));

        Record.ShowCount = 1;
        Button(Ask(), "NeverAsk").Click();
        _lobby.Shop.Play(1);
        // Moves the last showing far into the past, so that the waiting time cannot be what makes
        // the condition false; only the refusal is left.
        Record.LastShowUnix = 0;
        Assert.False(Step.CheckCondition());
    }

    [Fact]
    public void The_older_step_asks_again_after_nine_quests()
    {
        // The saved record is made unreadable first; the step must still run and count from zero,
        // ending with one showing.
        PersistentPrefsManager.Instance!.Set("RateUsersPrefs", "no record");
        var step = new RatePopupScenarioItem();
        _lobby.Shop.Game.Add(new SceneObject("Older") { step });
        step.Execute();
        _lobby.Shop.Until(static () => Find.First<RatingPopup>() != null);
        _lobby.Shop.Play(0.8f);
        Button(Find.First<RatingPopup>()!, "Star2").Click();
        Button(Find.First<RatingPopup>()!, "Rate").Click();
        Assert.Equal((2, 1), (Record.LastStars, Record.ShowCount));

        step.MinLevel = 0;
        TestQuests.PassDays(7);
        var passed = new GameEventsArgs();
        passed.SetArg("questState", QuestState.Abandoned);
        // The condition is asked before each event, so it must be false with none to eight quests
        // noted and true with nine. Events with the state Abandoned count here.
        for (var quest = 0; quest < 9; quest++)
        {
            Assert.False(step.CheckCondition());
            step.OnNext("QuestStateEvent", passed);
        }
        Assert.True(step.CheckCondition());
    }

    [Fact]
    public void The_publishers_stars_show_once_after_three_runs()
    {
        var (step, finished) = (new RateUsScenario(), 0);
        step.ExecutionFinished += _ => finished++;
        _lobby.Shop.Game.Add(new SceneObject("Older") { step });
        // With too few runs this call finishes at once. The second, with three runs, opens the
        // popup and finishes only when it is closed; the third finishes at once because Rated is
        // set. That makes 1, 2 and 3.
        step.Execute();
        SetRuns(3);
        step.Execute();
        _lobby.Shop.Play(0.5f);
        Assert.Equal(1, finished);
        Button(Find.First<RateUsPopup>()!, "Close").Click();
        _lobby.Shop.Step();
        step.Execute();
        Assert.Equal((3, true), (finished, step.Rated));
    }

    static void SetRuns(int runs) => Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", $"LVL{runs}", runs, save: true);

    /// <summary>
    /// Finds inactive buttons too, and Single throws if the name is missing or occurs twice below
    /// the view.
    /// </summary>
    static Button Button(Component view, string name) =>
        view.Object.AllBelow<Button>(inactive: true).Single(button => button.Object.Name == name);

    RatingScreen Ask()
    {
        // Twenty is the smallest run count that passes the condition when nothing was rated
        // before.
        SetRuns(20);
        Uninvited.Welcome();
        return _lobby.Await<RatingScreen>();
    }
}
