/*
 * Checks two parts that answer a waiting caller: the base class of lobby tutorials, tried through
 * the small Lesson, and the black-out that darkens the screen. The tests end each of them in
 * several ways and count in _answers how often the callers were told.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class TutorialTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    int _answers;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("completed", 1)]
    [InlineData("back", 1)]
    [InlineData("at once", 1)]
    [InlineData("destroyed", 0)]
    public void A_tutorial_answers_once_and_lets_go_of_the_back_key(string end, int marks)
    {
        var lesson = Add(new Lesson { EndsAtOnce = end == "at once" });
        lesson.ShowTutorial(_ => _answers++);
        if (end == "back") Assert.True(BackKey.Press());
        if (end == "destroyed") _game.Game.DestroyNow(lesson.Object);
        else lesson.CompleteTutorial();
        // Destruction still answers the caller but marks nothing. The last press finds no
        // listener, which shows that the back key was released.
        Assert.Equal((1, marks, false, false), (_answers, lesson.Marks, AbstractLobbyTutorial.IsTutorialRunning, BackKey.Press()));
    }

    [Fact]
    public void A_tutorial_runs_on_when_another_is_destroyed_and_goes_by_itself_when_nobody_waits()
    {
        var (running, other) = (Add(new Lesson()), Add(new Lesson()));
        running.ShowTutorial(null);
        // The other lesson never started, so its end must not clear the running state that all
        // tutorials share.
        _game.Game.DestroyNow(other.Object);
        Assert.True(AbstractLobbyTutorial.IsTutorialRunning);
        running.CompleteTutorial();
        _game.Step();
        Assert.True(running.Object.IsDestroyed);
    }

    [Theory]
    [InlineData("flash", 0, true)]
    [InlineData("forward", 1, false)]
    [InlineData("cycle", 1, true)]
    [InlineData("cut short", 2, true)]
    [InlineData("reversed by its callback", 1, true)]
    public void A_black_out_stays_only_for_who_waits_and_answers_each_caller_once(string play, int answers, bool isGone)
    {
        var dark = _game.Add(RectangleBlackOutController.Build()).Get<RectangleBlackOutController>()!;
        if (play == "flash") dark.PlayForward();
        else if (play == "cycle") dark.PlayFullCycle(() => _answers++);
        else if (play == "reversed by its callback") dark.PlayForward(() => dark.PlayReverse(() => _answers++));
        else dark.PlayForward(() => _answers++);
        _game.Play(0.1f);
        Assert.InRange(dark.selfImage.Color.A, 0.3f, 0.5f);
        // Cuts in while the forward play is under way. Both callers must be answered, which makes
        // two, and the delay still leaves time to finish within the next second.
        if (play == "cut short") dark.PlayReverse(() => _answers++, delay: 0.5f);
        _game.Play(1);
        Assert.Equal((answers, isGone ? 0 : Palette.Dim.A, isGone), (_answers, dark.selfImage.Color.A, dark.IsDestroyed));
    }

    T Add<T>(T component) where T : Component => _game.Add(new SceneObject("Lesson") { component }).Get<T>()!;

    sealed class Lesson : AbstractLobbyTutorial
    {
        public bool EndsAtOnce;
        public int Marks;

        public override bool IsTutorialCompleted() => Marks > 0;

        protected override void StartTutorial()
        {
            // Completes inside ShowTutorial, before that call has returned to its caller.
            if (EndsAtOnce) CompleteTutorial();
        }

        protected override void MarkTutorialAsCompleted(bool completed) => Marks++;
    }
}
