/*
 * Tests two pools that hand out released objects before they make new ones. SimplePool works on
 * plain objects, ScriptletPool on components whose scene objects it also moves to a parent.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public class PoolTests
{
    [Fact]
    public void Released_objects_are_used_again_the_last_one_first()
    {
        var pool = new SimplePool(() => new object());
        object a = pool.GetObject()!, b = pool.GetObject()!;
        Assert.NotSame(a, b);
        pool.ReleaseObject(a);
        pool.ReleaseObject(b);
        Assert.Same(b, pool.GetObject());
        Assert.Same(a, pool.GetObject());
        // Without a factory an empty pool answers null instead of throwing.
        Assert.Null(new SimplePool(null).GetObject());
    }

    [Fact]
    public void Components_come_back_under_a_new_parent_where_they_were()
    {
        using var game = TestGame.Start();
        SceneObject home = game.Add(new SceneObject("Home")), away = game.Add(new SceneObject("Away", at: new(5, 0, 0)));
        var pool = new ScriptletPool(() => new SceneObject("Template").AddNew<Button>(), home);
        var made = pool.GetObject()!;
        Assert.Equal((home, "Template"), (made.Object.Parent, made.Object.Name));

        made.Object.Position = new(1, 2, 0);
        made.Object.ActiveSelf = false;
        pool.ReleaseObject(made);
        Assert.Same(made, pool.GetObject(away));
        // The place in the world is kept, not the local one: x was 1 under Home at 0, which is -4
        // under Away at 5. The pool does not switch the object on either.
        Assert.Equal((away, new(-4, 2, 0), false), (made.Object.Parent, made.Object.Position, made.Object.ActiveSelf));

        pool.ReleaseObject(made);
        // Destroyed while it lies in the pool, so GetObject has to pass over it and make another.
        game.Game.DestroyNow(made.Object);
        var next = pool.GetObject()!;
        Assert.False(next.IsDestroyed);
        pool.ReleaseObject(next);
        pool.Clear();
        Assert.NotSame(next, pool.GetObject());
        // The factory hands back the component used above instead of a new one, and that is
        // refused.
        Assert.Throws<InvalidOperationException>(() => new ScriptletPool(() => next, home).GetObject());
    }
}
