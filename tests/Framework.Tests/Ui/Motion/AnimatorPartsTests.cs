/*
 * Checks the helpers that work around an animator: events that a clip sends to other objects,
 * random values and triggers, view states, and the parts that animate a row of tabs. Each test
 * builds a small scene in _game, lets a chosen span pass and reads the components afterwards. What
 * is random is checked by range, pattern or ratio, so no test depends on a particular throw. Add
 * gives a lone component a scene object of its own and hands the component back.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class AnimatorPartsTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_clip_reaches_other_objects_through_a_proxy_and_a_starter()
    {
        var destroyed = 0;
        var sprite = new SpriteRenderer();
        // The null in the sprite set must be passed over when the sorting layer changes.
        var figure = _game.Add(new SceneObject
        {
            sprite, new SpriteRendererSet { _spriteRendereres = [sprite, null] },
            new ItselfDestroyer { DestroyHandler = () => destroyed++ },
        });
        var other = Add(new Animator { States = [new("idle"), new("wave")], Transitions = [Transition.On("wave")] });
        // The methods are called by name on the parts beside the animator: the proxy passes them
        // to the figure, and the starter passes "wave" to the other animator. The doubled
        // destroySelf at the end must still run DestroyHandler only once.
        var clip = new AnimationClip("leave", 1).Calls(0, "setSortingLayer", "Front")
            .Calls(0, "onSomeAnimEvent", new AnimationEvent("wave", 0))
            .Calls(0.5f, "setDefaultSortingLayer").Calls(1, "destroySelf").Calls(1, "destroySelf");
        _game.Add(new SceneObject
        {
            new Animator { States = [new("leave", clip)] }, new AnimationEventProxy { target = figure },
            new AnimationStarter { dstAnimators = [other] },
        });
        // Long enough for the two events at time 0 and for the other animator to follow its
        // trigger, but well before the layer is set back at half a second.
        _game.Step(2);
        Assert.Equal((SortingLayer.Front, "wave"), (sprite.Sorting, other.Current?.State.Name));
        _game.Play(1.1f);
        Assert.Equal((SortingLayer.Default, true, 1), (sprite.Sorting, figure.IsDestroyed, destroyed));
    }

    [Fact]
    public void A_random_value_never_repeats_and_leaves_the_dice_of_the_prizes_alone()
    {
        // This throw is repeated after a second game has started and chosen sixty moods. The two
        // agree only if starting a game sets the dice back and the moods take no throw from them;
        // one throw taken would shift the sequence.
        var prize = Dice.Range(0, int.MaxValue);
        var choice = new RandomStateBehaviour { randomIntParameterName = "mood", applyOnStateEnter = true, randomIntValues = [4, 5, 6] };
        using var twin = TestGame.Start();
        var animator = new Animator { States = [new("idle", null, choice)] };
        twin.Add(new SceneObject { animator });
        // Each Play enters the state again and so chooses again. A refused Play would put a 0 in
        // the list and fail the comparison with 4, 5 and 6.
        var moods = Enumerable.Range(0, 60).Select(_ => animator.Play("idle") ? animator.GetInteger("mood") : 0).ToArray();
        Assert.Equal([4, 5, 6], moods.Distinct().Order());
        // Pairs each mood with the one after it, so 60 moods give 59 pairs, none of which may hold
        // the same value twice.
        Assert.DoesNotContain(moods.Zip(moods[1..]), pair => pair.First == pair.Second);
        Assert.Equal(prize, Dice.Range(0, int.MaxValue));
    }

    [Fact]
    public void A_delayed_value_comes_within_its_span()
    {
        var choice = new RandomStateBehaviour
        {
            randomIntParameterName = "mood", applyOnStateEnter = true, resetToDefaultOnStateEnter = true, defaultValue = -1,
            randomIntValues = [4, 5], minDelay = 1, maxDelay = 2,
        };
        var animator = Add(new Animator { States = [new("idle", null, choice)] });
        _game.Play(0.95f);
        // The default is written on entry and must still stand just before minDelay; the next
        // stretch leads to 2.05 seconds, just past maxDelay.
        Assert.Equal(-1, animator.GetInteger("mood"));
        _game.Play(1.1f);
        Assert.InRange(animator.GetInteger("mood"), 4, 5);
    }

    [Fact]
    public void Two_random_triggers_take_turns_each_after_a_whole_play()
    {
        // The highest number is included, so 1 gives two triggers, rand0 and rand1.
        var animator = Add(new Animator { States = [new("idle", null, new RandomTrigger { maxRandomNumber = 1, idlePeriod = 2 })] });
        var chosen = "";
        for (var i = 0; i < 4; i++)
        {
            // Rebind clears the trigger of the last round, as the check after 0.9 seconds shows,
            // but the memory of whose turn it is must survive it.
            animator.Rebind();
            _game.Play(0.9f);
            Assert.False(animator.GetBool("rand0") || animator.GetBool("rand1"));
            _game.Play(0.2f);
            // One digit is added per round. A round that set both triggers or none would change
            // the length and match neither pattern.
            chosen += (animator.GetBool("rand0") ? "0" : "") + (animator.GetBool("rand1") ? "1" : "");
        }
        Assert.Contains(chosen, new[] { "0101", "1010" });
    }

    [Fact]
    public void A_view_state_scales_all_axes_by_one_throw_and_an_unknown_one_is_a_warning()
    {
        var root = _game.Add(new SceneObject());
        // Both ends of the range have Y at ten times X, so a single throw keeps that ratio:
        // halfway gives 2.5 and 25. Separate throws for each axis would break it.
        var model = new ViewStateModel
        {
            _name = "hit", _setRandomScale = true, _minScale = new(2, 20, 1), _maxScale = new(3, 30, 1), _scaleRoot = root,
        };
        var states = Add(new ViewStateController { _stateModels = [model] });
        states.activateState("hit");
        // The unknown name must leave the scale alone, since the range is checked only after this
        // call.
        states.activateState("miss");
        Assert.InRange(root.Scale.X, 2, 3);
        Assert.Equal(root.Scale.X * 10, root.Scale.Y, 1e-4f);
        Assert.Equal("can not find state with \"miss\" name!", Assert.Single(_game.Log).Text);
    }

    [Fact]
    public void Choosing_a_tab_animates_both_tabs_lifts_its_icon_and_slides_the_mark()
    {
        var group = new ToggleGroup();
        var mark = new SceneObject("Mark", Box.At(0, 0, 100, 100));
        SceneObject first = Tab(0, 100), second = Tab(100, 300);
        _game.Add(new SceneObject("Tabs", new Box())
        {
            new Canvas(), group, new ToggleSelectionAnimator { toggleGroup = group, selectionImage = mark }, mark, first, second,
        });
        _game.Step(2);
        // The first tab starts switched on, so its look must be right without a click.
        Assert.Equal(("Selected", 30f), LookOf(first));
        second.Get<Toggle>()!.Value = true;
        _game.Play(0.12f);
        // The mark grows from the first tab's width of 100 to the second's 300, so partway through
        // it must be in between.
        Assert.InRange(mark.Box!.Size.X, 150, 250);
        _game.Play(0.5f);
        Assert.Equal((("Normal", 0f), ("Selected", 30f)), (LookOf(first), LookOf(second)));
        // A tab that moves later, as in a new layout, must take the mark with it by the next
        // frame, with no new slide.
        second.Box!.Place += new Vector2(70, 0);
        _game.Step();
        Assert.Equal(second.Box.OnScreen, mark.Box.OnScreen);

        static (string?, float) LookOf(SceneObject tab) => (tab.Get<Animator>()!.Current?.State.Name, tab.Children[0].Box!.Place.Y);

        SceneObject Tab(float x, float width)
        {
            // Only the tab at x 0 begins selected.
            var toggle = new Toggle { Value = x == 0 };
            var icon = new SceneObject("Icon", Box.Of(50, 50));
            var animator = new Animator
            {
                States = [new("Normal"), new("Selected")], Transitions = [Transition.On("Normal"), Transition.On("Selected")],
            };
            return new SceneObject("Tab", Box.At(x, 0, width, 100))
            {
                toggle, animator, icon, new ToggleIconTextTween { toggle = toggle, iconTransform = icon },
                new ToggleAnimationController { toggle = toggle, toggleAnimator = animator, toggleGroup = group },
            };
        }
    }

    T Add<T>(T component) where T : Component
    {
        _game.Add(new SceneObject { component });
        return component;
    }
}
