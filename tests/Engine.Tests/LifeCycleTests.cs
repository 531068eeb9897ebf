/*
 * Checks when the hooks of a component run and what happens if they change the tree, throw or
 * destroy something. Most tests use Tellers, which write the name of each hook into the list _told
 * and can run a deed of the test's own in it. The expected lists are therefore the exact order of
 * calls. Waking and enabling happen at once when an object is added, start, update and late in a
 * step, and Destroy takes effect at the end of a step.
 */
namespace Spindrift.Tests;

public class LifeCycleTests
{
    /// <summary>
    /// xUnit makes a new instance for each test and each case, so the list starts empty.
    /// </summary>
    readonly List<string> _told = [];

    [Fact]
    public void Hooks_run_in_their_order_and_start_waits_for_the_next_frame()
    {
        using var game = TestGame.Start();
        var o = game.Add(new SceneObject("A") { New() });
        Assert.Equal(["wake", "enable"], _told);

        game.Step();
        o.Destroy();
        // Destroy only marks the object. It lives through one more step, with update and late,
        // before it is disabled and destroyed.
        Assert.True(Life.Alive(o));
        game.Step();

        Assert.Equal(["wake", "enable", "start", "update", "late", "update", "late", "disable", "destroyed"], _told);
        Assert.False(Life.Alive(o));
    }

    /// <summary>What a component does to itself or its object while it wakes, and what happens to it afterwards.</summary>
    [Theory]
    [InlineData("destroy object", "wake, works on, destroyed")]
    [InlineData("destroy now", "wake, destroyed")]
    [InlineData("disable", "wake")]
    [InlineData("off and on", "wake, enable, start, update, late")]
    [InlineData("object off", "wake")]
    [InlineData("throw", "wake, enable, start, update, late")]
    public void A_component_may_change_its_own_fate_while_it_wakes(string deed, string expected)
    {
        using var game = TestGame.Start();
        if (deed == "throw") game.Expect("on purpose");
        var teller = New();
        teller.Does["wake"] = t =>
        {
            switch (deed)
            {
                case "destroy object":
                    t.Object.Destroy();
                    _told.Add("works on");
                    break;
                case "destroy now":
                    game.Game.DestroyNow(t);
                    break;
                case "disable":
                    t.Enabled = false;
                    break;
                case "off and on":
                    t.Enabled = false;
                    t.Enabled = true;
                    t.Object.ActiveSelf = false;
                    t.Object.ActiveSelf = true;
                    break;
                case "object off":
                    t.Object.ActiveSelf = false;
                    break;
                default:
                    throw new InvalidOperationException("on purpose");
            }
        };
        game.Add(new SceneObject("A") { teller });
        game.Step();
        Assert.Equal(expected, string.Join(", ", _told));
    }

    [Fact]
    public void Nobody_is_passed_over_when_hooks_change_the_tree()
    {
        using var game = TestGame.Start();
        var awake = new List<string>();
        // Writes the name down before the deed, since the deed may destroy or move the object.
        SceneObject Child(string name, Action<Teller> deed) => new(name)
        {
            New(t =>
            {
                awake.Add(t.Object.Name);
                deed(t);
            }),
        };
        game.Add(new SceneObject("Root")
        {
            Child("leaves", t => game.Game.DestroyNow(t.Object)),
            Child("moves", t => t.Object.SetParent(game.Game.Root)),
            Child("goes last", t => t.Object.SiblingIndex = 99),
            Child("drops a component", t =>
            {
                t.Object.Add(new Teller { Told = _told });
                game.Game.DestroyNow(t);
            }),
            Child("last", _ => { }),
        });
        Assert.Equal(["leaves", "moves", "goes last", "drops a component", "last"], awake);
    }

    [Fact]
    public void Activity_follows_the_ancestors_and_pairs_its_hooks()
    {
        using var game = TestGame.Start();
        var inner = new SceneObject("Inner") { New() };
        var middle = new SceneObject("Middle", active: false) { inner };
        game.Add(new SceneObject("Outer") { middle });
        game.Step();
        // Below an inactive parent not even wake has run.
        Assert.Empty(_told);

        // Inner is switched off while middle is off, so the second activation of middle tells
        // nothing. Enable comes only when both are on again, and wake isn't repeated.
        middle.ActiveSelf = true;
        middle.ActiveSelf = false;
        inner.ActiveSelf = false;
        middle.ActiveSelf = true;
        inner.ActiveSelf = true;
        Assert.Equal(["wake", "enable", "disable", "enable"], _told);

        // The new parent isn't part of the game, which counts as inactive for what is moved there.
        inner.SetParent(new SceneObject("Asleep"));
        game.Step();
        Assert.Equal("disable", _told[^1]);
        // No parent means the root of the game, not out of the game.
        inner.SetParent(null);
        Assert.Equal("enable", _told[^1]);
        Assert.True(inner.IsBelow(game.Game.Root));
    }

    [Fact]
    public void A_tree_is_disabled_whole_before_anything_in_it_is_destroyed()
    {
        using var game = TestGame.Start();
        var outer = New("outer");
        var inner = New("inner");
        inner.Does["disable"] = _ => Assert.True(Life.Alive(outer));
        // Adds to an object that is already being destroyed. The newcomer must never wake, so
        // "late" may not turn up in the list.
        outer.Does["destroyed"] = t => t.Object.Add(new SceneObject("Late") { New("late") });
        var tree = game.Add(new SceneObject("Outer") { outer, new SceneObject("Inner") { inner } });
        _told.Clear();

        game.Game.DestroyNow(tree);

        // Disabling goes from the top down and destroying from the bottom up, so a parent outlives
        // its children.
        Assert.Equal(["outer disable", "inner disable", "inner destroyed", "outer destroyed"], _told);
        // An exception in a hook ends up in the log instead of reaching the test. The empty log is
        // what shows that the check inside inner's disable hook held.
        Assert.Empty(game.Log);
    }

    [Fact]
    public void What_is_destroyed_during_updates_works_on_until_they_are_over()
    {
        using var game = TestGame.Start();
        var second = New("second");
        var first = New("first");
        first.Does["update"] = _ => second.Destroy();
        game.Add(new SceneObject("A") { first, second });
        game.Step();
        // Destroyed in the middle of the updates, the second component still gets its late update,
        // and only then its end.
        Assert.Equal(["second late", "second disable", "second destroyed"], _told[^3..]);
        Assert.Single(first.Object.Components);
        // The first component now calls Destroy on one that is already gone, and the step must
        // still run to its end.
        game.Step();
        Assert.Equal("first late", _told[^1]);
    }

    [Fact]
    public void One_broken_component_does_not_stop_the_others()
    {
        using var game = TestGame.Start();
        game.Expect("on purpose");
        var broken = New("broken");
        broken.Does["update"] = _ => throw new InvalidOperationException("on purpose");
        game.Add(new SceneObject("A") { broken, New("sound") });
        game.Step();
        // The healthy component comes after the broken one, so it is reached only if the exception
        // is caught for each component.
        Assert.Contains("sound update", _told);
        Assert.Equal("InvalidOperationException: on purpose", Assert.Single(game.Log).Text);
    }

    [Fact]
    public void Everyone_hears_of_the_end_before_anything_is_disabled()
    {
        using (var game = TestGame.Start())
        {
            game.Add(new SceneObject("A") { New("a"), new SceneObject("B") { New("b") } });
            // Drops the wake and enable entries. What follows comes from the end of the using
            // block, where the game is disposed.
            _told.Clear();
        }
        Assert.Equal(["a quit", "b quit", "a disable", "b disable"], _told[..4]);
        Assert.False(Game.IsRunning);
    }

    [Fact]
    public void Scene_objects_refuse_other_threads()
    {
        using var game = TestGame.Start();
        var o = game.Add(new SceneObject("A"));
        var refused = false;
        // The exception is caught within the thread, because one that escaped would bring down the
        // whole test process. Join then makes the result ready to read.
        var thread = new Thread(() => refused = Record.Exception(o.Destroy) is InvalidOperationException);
        thread.Start();
        thread.Join();
        Assert.True(refused);
    }

    Teller New(string name = "") => new() { Told = _told, Name = name };

    /// <summary>
    /// The braces after Does add to the dictionary that the Teller already has, so more hooks can
    /// be set later.
    /// </summary>
    Teller New(Action<Teller> whenWaking) => new() { Told = _told, Does = { ["wake"] = whenWaking } };
}
