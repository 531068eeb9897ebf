using System.Numerics;
using static Spindrift.Engine.Transition;

namespace Spindrift.Tests;

public sealed class AnimatorTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<string> _told = [];
    readonly SceneObject _wing = new("Wing", at: new Vector3(0, 5, 0));

    static AnimationClip Rise =>
        new AnimationClip("rise", 1).Moves("Wing", Channel.Y, Curve.Line(0, 10)).Moves("Nobody", Channel.X, (0, 1));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_trigger_plays_its_state_once_and_what_it_moved_goes_back_to_rest()
    {
        var animator = Add(new Animator
        {
            States = [new("idle"), new("rise", Rise, Spy())], Transitions = [On("rise"), After("rise", "idle")],
        });
        animator.SetTrigger("rise");
        _game.Step(6, 0.1f);
        Assert.Equal(10, _wing.Position.Y, 0.01f);
        _game.Step(30, 0.1f);
        Assert.Equal(5, _wing.Position.Y);
        Assert.Equal(["enter rise", "exit rise"], _told);
    }

    [Fact]
    public void A_cross_fade_mixes_the_poses_and_leaves_the_old_state_at_its_end()
    {
        var high = new AnimationClip("high", 1).Moves("Wing", Channel.Y, (0, 100));
        var animator = Add(new Animator
        {
            States = [new("low", null, Spy()), new("high", high, Spy())], Transitions = [When("up", true, "high", fade: 1)],
        });
        animator.SetBool("up", true);
        _game.Step(3, 0.25f);
        Assert.Equal((true, "low", 55f), (animator.IsInTransition, animator.Current?.State.Name, _wing.Position.Y));
        _game.Step(9, 0.25f);
        Assert.Equal((false, 105f), (animator.IsInTransition, _wing.Position.Y));
        Assert.Equal(["enter low", "enter high", "exit low"], _told);
    }

    [Fact]
    public void A_sub_machine_is_entered_and_left_once_for_all_its_states_which_have_full_paths()
    {
        var feeding = new SubMachine("Feeding", Spy());
        var animator = Add(new Animator { States = [new("idle"), new("peck") { Machine = feeding }, new("gulp") { Machine = feeding }] });
        Assert.True(animator.Play("Base Layer.Feeding.peck") && animator.Play("gulp") && animator.Play("idle"));
        Assert.False(animator.Play("fly"));
        Assert.Equal(["enter Feeding", "enter peck", "exit peck", "enter gulp", "exit gulp", "exit Feeding"], _told);
    }

    [Theory]
    [InlineData(false, "begin middle end")]
    [InlineData(true, "begin middle begin end middle begin end")]
    public void Clips_send_each_message_once_a_play(bool loops, string heard)
    {
        var clip = new AnimationClip("talk", 1, loops).Calls(0, "Say", "begin").Calls(0.5f, "Say", "middle").Calls(1, "Say", "end");
        Add(new Animator { States = [new("talk", clip)] }).Object.Add(new Ear(_told));
        _game.Step(9, 0.25f);
        Assert.Equal(heard, string.Join(' ', _told));
    }

    [Fact]
    public void A_behaviour_may_start_the_next_animation_as_its_state_is_left()
    {
        Animator animator = null!;
        var again = new StateTeller(_told)
        {
            Left = () =>
            {
                animator.Rebind();
                animator.Play("last");
            },
        };
        animator = Add(new Animator
        {
            States = [new("first", Rise, again), new("idle"), new("last", null, Spy())], Transitions = [After("first", "idle")],
        });
        _game.Play(2);
        Assert.Equal(["enter first", "exit first", "enter last"], _told);
        Assert.Equal(5, _wing.Position.Y);
    }

    [Fact]
    public void It_stands_still_with_the_game_unless_unscaled_and_begins_anew_after_its_object_was_off()
    {
        var animator = Add(new Animator { States = [new("rise", Rise)], WritesDefaultsOnDisable = true });
        Time.Scale = 0;
        _game.Step(2, 0.25f);
        Assert.Equal(5, _wing.Position.Y);
        animator.IsUnscaled = true;
        _game.Step(2, 0.25f);
        Assert.Equal(10, _wing.Position.Y);
        animator.Object.ActiveSelf = false;
        Assert.Equal(5, _wing.Position.Y);
        animator.Object.ActiveSelf = true;
        _game.Step(1, 0.25f);
        Assert.Equal(7.5f, _wing.Position.Y);
    }

    [Fact]
    public void A_replacement_plays_until_it_is_destroyed()
    {
        AnimationClip plain = Rise, better = new AnimationClip("better", 1).Moves("Wing", Channel.Y, (0, -5));
        Add(new Animator { States = [new("rise", plain)] }).Overrides[plain] = better;
        _game.Play(2);
        Assert.Equal(0, _wing.Position.Y);
        better.Destroy();
        _game.Step(2);
        Assert.Equal(15, _wing.Position.Y);
    }

    [Fact]
    public void Playing_and_changing_states_makes_no_garbage()
    {
        Add(new Animator { States = [new("a", Rise), new("b")], Transitions = [After("a", "b", 0.2f), After("b", "a", 0.2f)] });
        _game.Play(3);
        Assert.Equal(0, Garbage.Of(() => _game.Play(3)));
    }

    Animator Add(Animator animator)
    {
        _game.Add(new SceneObject("Bird") { animator, _wing });
        return animator;
    }

    StateTeller Spy() => new(_told);

    sealed class Ear(List<string> told) : Component
    {
        public void Say(string word) => told.Add(word);
    }

    sealed class StateTeller(List<string> told) : StateBehaviour
    {
        public Action? Left;

        public override void OnStateEnter(Animator animator, StateInfo info) => told.Add($"enter {info.State.Name}");

        public override void OnStateExit(Animator animator, StateInfo info)
        {
            told.Add($"exit {info.State.Name}");
            Left?.Invoke();
        }

        public override void OnStateMachineEnter(Animator animator, SubMachine machine) => told.Add($"enter {machine.Name}");

        public override void OnStateMachineExit(Animator animator, SubMachine machine) => told.Add($"exit {machine.Name}");
    }
}
