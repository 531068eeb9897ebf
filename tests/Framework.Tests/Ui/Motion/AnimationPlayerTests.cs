/*
 * Holds the animation players to one contract: a callback registered under a name runs when the
 * animation of that name is over, and IsAnimationRunned is true only until then. Make builds one
 * kind of player, Add puts it on a scene object beside the component it drives, and Play registers
 * a callback and starts. The callbacks write their names to _heard, so its length and order show
 * who was called and when. Time passes only where a test steps or plays _game, and xUnit builds a
 * new instance, with its own game and list, for each case.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class AnimationPlayerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<string> _heard = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("state")]
    [InlineData("trigger")]
    [InlineData("figure")]
    [InlineData("tween")]
    public void An_animation_moves_its_object_and_calls_back_once_at_its_end_each_time_it_is_played(string kind)
    {
        var player = Make(kind);
        for (var round = 1; round <= 2; round++)
        {
            Play(player, "hop");
            _game.Play(0.5f);
            // Play registers a new callback each round, so this also proves that a used callback
            // is dropped: if the first one stayed, the second round would end with three names
            // instead of two.
            Assert.Equal((true, round - 1), (player.IsAnimationRunned, _heard.Count));
            // Hop takes the scale from 1 to 2 in a second, so half a second gives about 1.5; the
            // margin allows for whole frames.
            Assert.InRange(player.Object.Scale.X, 1.2f, 1.8f);
            _game.Play(2);
            Assert.Equal((false, round), (player.IsAnimationRunned, _heard.Count));
        }
    }

    [Theory]
    [InlineData("state")]
    [InlineData("trigger")]
    [InlineData("figure")]
    public void A_name_that_the_animator_does_not_know_is_over_at_once(string kind)
    {
        var player = Make(kind);
        Play(player, "fly");
        // No frame is played after the start, so both the end and the callback must come from
        // within StartAnimation.
        Assert.Equal((false, "fly"), (player.IsAnimationRunned, Assert.Single(_heard)));
    }

    [Fact]
    public void A_state_that_is_asked_for_by_its_path_ends_as_it_is_entered()
    {
        // The state is called plain "open" and has no clip; only its behaviour can report the end.
        // The callback is still found under the full path that was asked for.
        var animator = new Animator { States = [new("idle"), new("open", null, new AnimatableStopOnEnterPopupBehaviour())] };
        var player = Add(new AnimatableStateScriptlet(), animator);
        Play(player, "Base Layer.open");
        Assert.Equal((false, "Base Layer.open"), (player.IsAnimationRunned, Assert.Single(_heard)));
    }

    [Fact]
    public void A_trigger_stopped_by_name_answers_that_name_and_any_other_stop_answers_all()
    {
        var player = (AnimatableTriggerScriptlet)Make("trigger");
        foreach (var name in (string[])["other", ""]) player.AddAnimationCallback(() => _heard.Add(name), name);
        Play(player, "hop");
        // The first stop uses up the "hop" callback and leaves the trigger set. The second finds
        // none of that name, so it calls the rest, "" before "other" although "other" was
        // registered first, and clears the trigger.
        player.StopAnimation("hop");
        Assert.Equal(("hop", true), (Assert.Single(_heard), player.Animator!.GetBool("hop")));
        player.StopAnimation("hop");
        Assert.Equal(["hop", "", "other"], _heard);
        Assert.False(player.Animator.GetBool("hop"));
    }

    [Fact]
    public void Switches_asked_for_early_wait_for_the_start_and_one_stop_ends_two_starts()
    {
        var animator = new Animator();
        var player = Add(new AnimatableBoolScriptlet(), animator);
        Play(player, "kept");
        Play(player, "dropped");
        player.StopAnimation("dropped");
        // Up to this step the player has not started, so the requests must be stored. Stopping
        // "dropped" removes its request without calling its callback, as the single name in _heard
        // shows later.
        _game.Step();
        player.StartAnimation("kept");
        Assert.Equal((true, false), (animator.GetBool("kept"), animator.GetBool("dropped")));
        player.StopAnimation("kept");
        player.StopAnimation("kept");
        Assert.Equal((false, false, "kept"), (player.IsAnimationRunned, animator.GetBool("kept"), Assert.Single(_heard)));
    }

    [Fact]
    public void A_figure_that_loops_calls_back_after_its_first_round_and_a_stop_calls_nobody()
    {
        var player = (SinewAnimatableBehaviour)Make("figure");
        player.SetLoop(true);
        Play(player, "hop");
        // Two and a half rounds of a one-second clip end in the middle of the third, yet only the
        // first round may have called back.
        _game.Play(2.5f);
        Assert.InRange(player.Object.Scale.X, 1.2f, 1.8f);
        Play(player, "hop");
        player.StopAnimation("hop");
        _game.Play(2);
        Assert.Equal((1, 1, false), (_heard.Count, player.Object.Scale.X, player.IsAnimationRunned));
    }

    [Fact]
    public void A_single_animation_runs_only_between_start_and_stop_and_may_leave_things_at_rest()
    {
        // The animator begins disabled, and neither "any" nor "other" names its clip: start and
        // stop work whatever name they are given, and the callback answers under its own.
        var animator = new Animator { States = [new("hop", Hop())], Enabled = false };
        var player = Add(new OneAnimationAnimatableBehaviour(), animator);
        player.Object.Add(new WriteDefaultsOnDisable());
        Play(player, "any");
        _game.Play(0.5f);
        Assert.InRange(player.Object.Scale.X, 1.2f, 1.8f);
        player.StopAnimation("other");
        Assert.Equal((false, 1, "any"), (animator.Enabled, player.Object.Scale.X, Assert.Single(_heard)));
    }

    static AnimationClip Hop() => new AnimationClip("hop", 1).Moves(Channel.Scale, (0, 1), (1, 2));

    /// <summary>
    /// The ender sits on "hop", where it can tell the player that the state is over. The way back
    /// to "idle" lets the same trigger start a second round.
    /// </summary>
    static Animator Hopping(StateBehaviour ender) => new()
    {
        States = [new("idle"), new("hop", Hop(), ender)], Transitions = [Transition.On("hop"), Transition.After("hop", "idle")],
    };

    AbstractAnimatableBehaviour Make(string kind)
    {
        // Disabled, so that it does not run before the player starts it.
        var tweener = new ScaleTweener { To = new(2), Enabled = false };
        return kind switch
        {
            "state" => Add(new AnimatableStateScriptlet(), Hopping(new AnimatablePopupBehaviour())),
            "trigger" => Add(new AnimatableTriggerScriptlet(),
                Hopping(new AnimatableStopOnExitStateBehaviour { stopAnimationName = "hop" })),
            "figure" => Add(new SinewAnimatableBehaviour(), new Animator { States = [new("idle"), new("hop", Hop())] }),
            _ => Add(new TweenAnimatableBehaviour { tweener = tweener }, tweener),
        };
    }

    AbstractAnimatableBehaviour Add(AbstractAnimatableBehaviour player, Component played)
    {
        _game.Add(new SceneObject { played, player });
        return player;
    }

    void Play(AbstractAnimatableBehaviour player, string name)
    {
        // Registered before the start because an unknown name ends inside StartAnimation, which
        // would leave a later callback unheard.
        player.AddAnimationCallback(() => _heard.Add(name), name);
        player.StartAnimation(name);
    }
}
