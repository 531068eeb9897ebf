/*
 * Opens the lobby's small popups and checks how they close, what they answer and when they are
 * held back. Tests call Launch for a running lobby, then press the back key or a named button, and
 * Settle before they look at the result. Back also asserts that the key press was consumed, so a
 * press that does nothing visible must still count as handled.
 */
using Spindrift.Dormant;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class SmallPopupTests : LaunchedTest
{
    static Popup? Top => Resolver.Need<IPopupManager>().ActivePopup;

    [Theory]
    [InlineData("Stay", false)]
    [InlineData("Leave", true)]
    [InlineData(null, false)]
    public void The_back_key_in_the_lobby_asks_whether_to_leave(string? answer, bool quits)
    {
        Launch();
        Back();
        Assert.IsType<ExitPopup>(Top);
        // A second back press closes the question and counts as staying.
        if (answer is null) Back();
        else Press(answer);
        Assert.Equal((quits, null), (HasQuit, Top));
    }

    [Fact]
    public void The_back_key_closes_a_window_first_and_is_swallowed_by_a_busy_lobby()
    {
        Launch();
        BehaviourMenuWindows.Show<Settings.SettingsWindow>();
        Settle();
        Back();
        Assert.Equal((null, false), (Top, Find.All<UIDisplayWindow>().Exists(static window => window.isVisible)));
        // A busy lobby takes the key press, which Back asserts, but opens no question.
        S.DI<LobbyCycleController>()!.KeepBusy();
        Back();
        Assert.Null(Top);
    }

    [Theory]
    [InlineData("window")]
    [InlineData("question")]
    [InlineData("reward")]
    [InlineData("panel")]
    public void However_often_the_back_key_is_pressed_while_something_closes_it_does_nothing_more(string what)
    {
        Launch();
        if (what == "window") BehaviourMenuWindows.Show<Settings.SettingsWindow>();
        else if (what == "question") BackKey.Press();
        else if (what == "reward") Popups.Open<Meta.RewardPopup>(static popup => popup.ObjectiveInit(RewardRig.Coins(5)));
        else new Outside.ThanksCard().Open();
        Settle();
        // The panel is looked up by its type, while the other three are the top window of
        // OpenPopups. The object is kept so that the loop can watch it until it is destroyed or
        // switched off.
        var closing = what == "panel" ? Find.First<Outside.ThanksCard>()!.Object : ((Component)OpenPopups.Current.TopWindow!).Object;
        while (Life.Alive(closing) && closing.Active)
        {
            // The first press starts the closing and the later ones fall into it, one per frame.
            // Each has to be consumed without opening anything, least of all the question about
            // leaving.
            Assert.True(BackKey.Press());
            Assert.False(PopupManager.Instance!.IsPopupOpening);
            _game.Step();
        }
        Settle();
        Assert.False(OpenPopups.Current.IsAnyOpen);
    }

    [Theory]
    [InlineData("Yes", null, 0)]
    [InlineData("No", 7, 1)]
    [InlineData(null, null, 1)]
    [InlineData(null, 7, 7)]
    public void Yes_is_0_and_no_is_1_and_closing_answers_the_default(string? pressed, int? otherwise, int expected)
    {
        Launch();
        object? answer = null;
        Popups.Open<YesNoQuestionPopup>(popup =>
        {
            popup.ObjectiveInit("exit_question");
            // The default counts only when the popup is closed without a choice: "No" still
            // answers 1 with a default of 7, and without any default closing answers 1 too.
            if (otherwise != null) popup.SetDefaultAnswerValue(otherwise);
        }, popup => answer = popup!.Answer);
        Settle();
        Assert.Equal("Yes", ((PushButton)((YesNoQuestionPopup)Top!).AcceptButton!).Text);
        if (pressed is null) Back();
        else Press(pressed);
        Assert.Equal(expected, answer);
    }

    [Fact]
    public void A_popup_closes_itself_in_real_time_while_the_game_stands_still()
    {
        Launch();
        // With the game's time at zero, only a closer that counts real time can be done within the
        // 1.5 s below.
        Resolver.Need<ITimeScale>().Set(this, 0);
        Popups.Open<MessagePopup>(static popup => popup.Object.Add(new PopupCloser()));
        Settle();
        Assert.NotNull(Top);
        _game.Play(1.5f);
        Assert.Null(Top);
    }

    [Theory]
    [InlineData(false, 1, false)]
    [InlineData(true, 2, false)]
    [InlineData(true, 1, true)]
    public void Feedback_is_asked_for_once_when_the_studio_wants_it_and_the_level_is_reached(bool isWanted, int level, bool asks)
    {
        Launch();
        if (isWanted) Studio("RatingFeedback", """{ "IsFeedbackRequired": true }""");
        var (step, finished) = (new RatingFeedbackScenario { lvlShowFrom = level }, 0);
        _game.Add(new SceneObject { step });
        step.ExecutionFinished += _ => finished++;
        step.Execute();
        Settle();
        // When nothing is asked, the step finishes at once; otherwise it stays open until the
        // popup is answered.
        Assert.Equal((asks, asks, asks ? 0 : 1), (Top is RatingFeedbackPopup, RatingFeedbackScenario.IsPopupShowed, finished));
        if (asks) Press("Write to us");
        step.Execute();
        // The second run finishes at once in each case, because the question is not repeated. Only
        // the answered popup has opened something on the machine.
        Assert.Equal((2, asks ? 1 : 0), (finished, Machine.Opened.Count));
    }

    void Back()
    {
        Assert.True(BackKey.Press());
        Settle();
    }
}
