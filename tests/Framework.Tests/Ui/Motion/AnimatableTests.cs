/*
 * Tests animations started by name, and the waiting for their end. Callers wait through a
 * callback, through PlayAsync or through an action component, and each way must end when the
 * animation finishes, is interrupted or cannot play. Game time is advanced in chosen portions, so
 * a check falls just before or after a planned end. The shared _answers counts callbacks, which
 * shows both a missing and a doubled one.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class AnimatableTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    int _answers;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// At 1.5 s Grow is halfway through its second part, from 2 to 3, so the scale is 2.5. Stopping
    /// or cancelling leaves it there, while switching the object off jumps to the end value 3. A
    /// destroyed object has no scale to check.
    /// </summary>
    [Theory]
    [InlineData("nothing", 3f)]
    [InlineData("stop", 2.5f)]
    [InlineData("switch off", 3f)]
    [InlineData("cancel", 2.5f)]
    [InlineData("destroy", null)]
    public void Whoever_waits_for_a_named_animation_is_answered_once_whatever_happens(string what, float? scale)
    {
        var animations = Add(new NamedAnimations { ["grow"] = Grow });
        animations.AddAnimationCallback(() => _answers++, "grow");
        animations.StartAnimation("grow");
        _game.Play(1.5f);
        Assert.Equal((true, 0), (animations.IsAnimationRunned, _answers));
        if (what == "stop") animations.StopAnimation("grow");
        if (what == "switch off") animations.Object.ActiveSelf = false;
        if (what == "cancel") animations.Object.CancelTweens();
        if (what == "destroy") animations.Object.Destroy();
        _game.Play(1);
        Assert.Equal((false, 1), (animations.IsAnimationRunned, _answers));
        if (scale != null) Assert.Equal(scale.Value, animations.Object.Scale.X, 0.05f);

        static IEnumerator Grow(SceneObject o)
        {
            yield return o.ScaleTo(2, 1);
            yield return NamedAnimations.Together(o.TurnTo(90, 0.1f), o.ScaleTo(3, 1).Ease(Ease.Linear));
        }
    }

    /// <summary>
    /// PlayAsync must end on its first MoveNext. On an inactive object the end value is still
    /// applied, so the scale is 2 without any time passing.
    /// </summary>
    [Fact]
    public void An_animation_that_cannot_play_is_over_at_once()
    {
        var animations = Add(new NamedAnimations { ["grow"] = static o => o.ScaleTo(2, 1) });
        Assert.False(animations.PlayAsync("unknown").MoveNext());
        animations.Object.ActiveSelf = false;
        Assert.False(animations.PlayAsync("grow").MoveNext());
        Assert.Equal(2, animations.Object.Scale.X);
    }

    [Fact]
    public void A_second_start_takes_the_place_of_the_first_and_answers_at_its_own_end()
    {
        var animations = Add(new NamedAnimations { ["grow"] = static o => o.ScaleTo(2, 1).From(0) });
        animations.AddAnimationCallback(() => _answers++, "grow");
        animations.StartAnimation("grow");
        _game.Play(0.6f);
        animations.StartAnimation("grow");
        _game.Play(0.6f);
        // At 1.2 s the first run would have ended, but the restart at 0.6 s moved the end to 1.6
        // s, which the next 0.5 s passes.
        Assert.Equal(0, _answers);
        _game.Play(0.5f);
        Assert.Equal(1, _answers);
    }

    [Fact]
    public void Waiting_ends_at_its_limit_and_the_callback_left_behind_does_not_hinder_the_next()
    {
        var shown = _game.Add(new SceneObject(active: false));
        var delay = Add(new DelayAnimatableBehaviour { animationTime = 3, animationObjects = new() { onObjects = [shown] } });
        var first = delay.Run(delay.PlayAsync("show"));
        // The animation takes 3 s, yet the wait is still open at 1.9 s and over at 2.1 s, with the
        // object still shown.
        _game.Play(1.9f);
        Assert.False(first.IsDone);
        _game.Play(0.2f);
        Assert.True(first.IsDone && shown.ActiveSelf);
        var second = delay.Run(delay.PlayAsync("show"));
        // Now 3.1 s have passed since the first start, so its 3 s are up: the object is hidden and
        // the second wait is over.
        _game.Play(1);
        Assert.True(second.IsDone && !shown.ActiveSelf);
    }

    [Fact]
    public void A_composite_routes_by_name_and_runs_only_while_a_child_does()
    {
        DelayAnimatableBehaviour listed = Add(new DelayAnimatableBehaviour()), other = Add(new DelayAnimatableBehaviour());
        var composite = Add(new CompositeAnimatableBehaviour
        {
            defaultAnimatable = other, settings = [new() { animatable = listed, animations = ["open"] }],
        });
        var action = Add(new AbstractAsyncActionAnimatableBehaviour { animatable = composite, animationName = "open" });
        var waiting = action.Run(action.Do());
        // "open" is listed in the settings, so it goes to that child and not to the default, and
        // the composite reports running because the child does.
        Assert.Equal((true, true, false), (composite.IsAnimationRunned, listed.IsAnimationRunned, other.IsAnimationRunned));
        _game.Play(0.3f);
        Assert.True(waiting.IsDone && !composite.IsAnimationRunned);
        composite.StartAnimation("unlisted");
        Assert.True(other.IsAnimationRunned && composite.IsAnimationRunned);
    }

    /// <summary>
    /// With nothing to play, the action is over within 0.1 s. The default delay is still running
    /// then but has ended by 0.3 s.
    /// </summary>
    [Theory]
    [InlineData("nothing", false)]
    [InlineData("nobody", false)]
    [InlineData("default", true)]
    public void An_action_ends_with_its_animation_even_when_that_never_calls_back(string playedBy, bool takesTime)
    {
        AbstractAnimatableBehaviour animatable = playedBy == "nothing"
            ? new DoNothingAnimatableBehaviour()
            : new CompositeAnimatableBehaviour { defaultAnimatable = playedBy == "default" ? Add(new DelayAnimatableBehaviour()) : null };
        var action = Add(new AbstractAsyncActionAnimatableBehaviour { animatable = Add(animatable), animationName = "unlisted" });
        var waiting = action.Run(action.Do());
        _game.Play(0.1f);
        Assert.Equal(takesTime, !waiting.IsDone);
        _game.Play(0.2f);
        Assert.True(waiting.IsDone);
    }

    /// <summary>
    /// Gives each component a scene object of its own, so switching off or destroying one leaves
    /// the others alone.
    /// </summary>
    T Add<T>(T component) where T : Component
    {
        _game.Add(new SceneObject { component });
        return component;
    }
}
