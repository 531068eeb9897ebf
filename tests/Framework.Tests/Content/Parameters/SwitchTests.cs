/*
 * Checks the components that show, hide or switch scene objects. The first test drives UIState by
 * hand, and the second lets parameters and the platform decide, then moves to another focus group
 * while the game runs. Components are set up before Game.Add, and Game.Step lets them take effect,
 * so assertions come after it.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class SwitchTests : DocumentTest
{
    [Fact]
    public void One_group_of_objects_is_shown_or_none()
    {
        Begin(isOnline: false);
        SceneObject[] shown = [new("a"), new("b"), new("c")];
        var state = new UIState { states = [.. shown.Select(static o => new OnOffObjects { onObjects = [o] })], currentState = 1 };
        Game.Add(new SceneObject("State") { state, shown });
        Game.Step();
        Assert.Equal("b", Active());
        // With three states 0 to 3 are accepted, and other numbers leave the state at 1. The tuple
        // is evaluated from left to right, so Active sees the outcome of both calls.
        Assert.Equal((1, 1, "b"), (state.SetState(4), state.SetState(-1), Active()));
        // One past the last state means that none of the groups is shown.
        Assert.Equal((3, ""), (state.SetState(3), Active()));

        string Active() => string.Concat(shown.Where(static o => o.ActiveSelf).Select(static o => o.Name));
    }

    [Fact]
    public void Objects_go_by_their_parameters_and_their_platform()
    {
        // "hide" is true and the component is inverted, so the target starts hidden. "third" picks
        // the state of that name, index 2.
        Pack("""{"hide":true,"look":"third","overrides":{"2":{"hide":false}}}""");
        Launch(isOnline: false);
        var saver = new TransformStateSaver { states = [new() { name = "first" }, new() { name = "second" }, new() { name = "third" }] };
        var selector = new UIStateSelector { states = [saver] };
        SceneObject target = new("Target"),
            elsewhere = new("Elsewhere") { new DisableOnPlatform { platformsToDisableOn = [RuntimePlatform.Linux] } };
        Game.Add(new SceneObject("Screen")
        {
            saver, selector, target, elsewhere, new StateSelectorByGameParameter { key = "look" },
            new VisibleByGameParameter { target = target, parameterKey = "hide", inverted = true },
        });
        Game.Step();
        Assert.Equal((2, false, false), (selector.GetState(0), target.ActiveSelf, elsewhere.ActiveSelf));
        // The saver has no state 3, so that call returns 0 and the saver stays at 1.
        Assert.Equal((1, 0, 1), (selector.SetState(0, 1), selector.SetState(0, 3), saver.CurrentState));

        MoveTo("2");
        Play();
        // The override of group 2 turns "hide" to false, and the target must appear without a new
        // launch.
        Assert.True(target.ActiveSelf);
    }
}
