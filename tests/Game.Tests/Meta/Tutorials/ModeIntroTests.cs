/*
 * Checks the explanation that covers the first run of each game mode: its pause, its two texts,
 * and when it counts as seen. Launch takes a mode's tutorial through the start of a run with a
 * session that does nothing, and Tap moves the explanation on. The Newcomer serves only for its
 * launched game; its own way of playing is not used. Intro reads from the scene what is showing,
 * so after each action the tests compare it with Time.Scale and IsPending.
 */
using Spindrift.Meta;
using Spindrift.Tools;
using Mode = Spindrift.Meta.ModeIntroTutorial.Mode;

namespace Spindrift.Tests;

public sealed class ModeIntroTests : IDisposable
{
    readonly Newcomer _player = new();

    /// <summary>
    /// Null when no explanation stands; SingleOrDefault throws if there should be two at once.
    /// </summary>
    static TutorialIntro? Intro => Services.Home.AllBelow<TutorialIntro>(inactive: false).SingleOrDefault();

    TestGame Game => _player.Game;

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(Mode.Infinite, "mode_step_inf_1", "mode_step_inf_2", Mode.TimeAttack)]
    [InlineData(Mode.TimeAttack, "mode_step_ta_1", "mode_step_ta_2", Mode.Infinite)]
    public void The_first_run_of_a_mode_waits_for_two_taps_and_the_second_for_none(Mode mode, string first, string second, Mode other)
    {
        Launch(mode);
        Assert.Equal(0, Time.Scale);
        // The explanation takes every touch, so nothing of the level can be pressed by mistake.
        Assert.Equal([Intro!.Object], Eyes.Targets().Select(static target => target.Object));
        AssertSays(first);
        Tap();
        AssertSays(second);
        Assert.Equal(0, Time.Scale);
        Tap();
        // The second tap removes the explanation and lets time run again.
        Assert.Equal((null, 1), (Intro, Time.Scale));

        Launch(mode);
        Assert.Equal((null, 1), (Intro, Time.Scale));
        // Each mode remembers for itself whether it was explained.
        Assert.True(ModeIntroTutorial.Of(other)!.IsPending);
    }

    [Fact]
    public void A_run_that_stops_takes_explanation_and_pause_with_it_for_good()
    {
        Launch(Mode.Infinite);
        LevelManager.Instance!.StopLevelSilently();
        Game.Step(2);
        // The explanation counts as used although nobody tapped through it, and the pause must not
        // outlive it.
        Assert.Equal((null, 1, false), (Intro, Time.Scale, ModeIntroTutorial.Of(Mode.Infinite)!.IsPending));
    }

    [Fact]
    public void A_launch_that_reaches_no_level_is_uncovered_after_twenty_seconds_and_uses_nothing_up()
    {
        var tutorial = ModeIntroTutorial.Of(Mode.Infinite)!;
        // Only the start is announced; no level follows that could take over.
        tutorial.OnRunStarting();
        // 195 steps of 0.1 are 19.5 seconds, just short of the limit; the ten steps below make it
        // 20.5.
        Game.Step(195, 0.1f);
        Assert.NotNull(Intro);
        Game.Step(10, 0.1f);
        // Still pending, so the next launch of the mode explains it after all.
        Assert.Equal((null, true), (Intro, tutorial.IsPending));
    }

    [Fact]
    public void A_duel_goes_on_under_its_explanation_and_gets_back_what_was_lifted()
    {
        Home.Play(Game);
        var (tutorial, lifted) = (ModeIntroTutorial.Of(Mode.Duel)!, LevelProgressInfo.Instance!.Object);
        // Set before the duel is announced, so that the explanation finds the object it is to
        // lift.
        tutorial.m_highlight = () => lifted;
        tutorial.OnDuelConstructed();
        Game.Play(0.5f);
        Tap();
        AssertSays("mode_step_duel_2");
        Assert.Equal(1, Time.Scale);
        // Lifting gives the object a canvas that sorts above the one of the explanation. Time is
        // not stopped here, unlike in the other modes.
        Assert.True(lifted.Get<Canvas>() is { Enabled: true } above && above.Order > Intro!.Object.GetAbove<Canvas>()!.Order);
        tutorial.Hide();
        Game.Step(2);
        // The canvas stays on the object but is switched off, which puts it back into its old
        // order.
        Assert.Equal((null, false), (Intro, lifted.Get<Canvas>()!.Enabled));
    }

    /// <summary>
    /// Compares only what stands before the first square bracket, as the screen may show the rest
    /// differently from the stored text.
    /// </summary>
    static void AssertSays(string key) =>
        Assert.Contains(Eyes.Texts(), text => text.StartsWith(Loc.Get(key).Split('[')[0], StringComparison.Ordinal));

    /// <summary>Until the rings stand.</summary>
    void Launch(Mode mode)
    {
        // The second launch in a test uses the same level again. The tutorial hears of the run
        // first, then the level gets its session and is reset with it.
        var level = LevelManager.Instance ?? Home.Play(Game);
        ModeIntroTutorial.Of(mode)!.OnRunStarting();
        level.SetInfiniteSession(mode == Mode.TimeAttack ? new Timed() : new Endless());
        level.ResetForLevel();
        // The limit of 1000 frames turns a level that never becomes active into a failed assertion
        // instead of an endless loop.
        for (var i = 0; i < 1000 && !level.IsActive; i++) Game.Step();
        Game.Step(2);
    }

    void Tap()
    {
        // The middle of the screen will do, as the explanation takes touches anywhere. The half
        // second after it lets the next text appear.
        new Hand(() => Game.Step()).Tap(new(Screen.Width / 2f, Screen.Height / 2f));
        Game.Play(0.5f);
    }

    /// <summary>
    /// Supplies no rings, pays nothing and ends nothing, so what a test sees comes from the
    /// tutorial and the level. The shrink multiplier of 1 changes nothing.
    /// </summary>
    class Endless : IInfiniteRunSession
    {
        public string HudTitle => "";

        public Material? LineMaterial => null;

        public Material? SlowEffectMaterial => null;

        public int MinAliveRings => 0;

        public float RingSpacing => 0.5f;

        public float StagnationSeconds => 60;

        public float StagnationShrinkMultiplier => 1;

        public int Score => 0;

        public int KeysCollected => 0;

        public bool IsKeyLimitReached => false;

        public bool AppliesRewardedCoinX2 => false;

        public int CoinsPaid => 0;

        public RingModel? NextRing() => null;

        public void AddCoinTally(float coins) { }

        public void OnRunStarted() { }

        public int OnRingsPassed(int total) => 0;

        public bool TryGrantEscapeKey() => false;

        public void OnActiveTick(float seconds) { }

        public void OnRunFinished(InfiniteRunStats stats) { }

        public string GetReviveDescription() => "";

        public InfiniteExitTexts GetExitTexts() => default;
    }

    /// <summary>
    /// The clock stands at 60 seconds and never runs out, so a timed run cannot end during a test.
    /// </summary>
    sealed class Timed : Endless, ITimeAttackRunSession
    {
        public long RemainingMs => 60_000;

        public bool IsTimeUp => false;

        public void TickTimer(float seconds) { }

        public void OnRingEscaped(int ring) { }

        public void OnDeath(string cause) { }

        /// <summary>
        /// Answers at once, so that the caller is not left waiting for a decision.
        /// </summary>
        public void OnTimeUp(bool diedOnTimeUp, Action<bool> decided) => decided(false);

        public void ShowRunResult() { }
    }
}
