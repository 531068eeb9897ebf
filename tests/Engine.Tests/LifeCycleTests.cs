using System.Collections;

namespace Spindrift.Tests;

public class LifeCycleTests
{
    [Fact]
    public void Hooks_run_in_their_order_and_start_waits_for_the_next_frame()
    {
        using var game = TestGame.Start();
        var told = new List<string>();
        var o = game.Add(new SceneObject("A") { new Teller { Told = told } });
        Assert.Equal(["wake", "enable"], told);

        game.Step();
        o.Destroy();
        Assert.True(Life.Alive(o));
        game.Step();

        Assert.Equal(["wake", "enable", "start", "update", "update", "disable", "destroyed"], told);
        Assert.False(Life.Alive(o));
    }

    [Fact]
    public void A_routine_that_waits_for_others_loses_no_frame()
    {
        using var game = TestGame.Start();
        var teller = new Teller { Told = [] };
        game.Add(new SceneObject("A") { teller });
        game.Step();
        teller.Told.Clear();

        teller.Run(Outer(teller));
        game.Step();

        Assert.Equal(["inner begins", "update", "inner ends", "outer ends"], teller.Told);
    }

    static IEnumerator Outer(Teller teller)
    {
        yield return Inner(teller);
        teller.Told.Add("outer ends");
    }

    static IEnumerator Inner(Teller teller)
    {
        teller.Told.Add("inner begins");
        yield return null;
        teller.Told.Add("inner ends");
    }

    sealed class Teller : Component
    {
        public required List<string> Told;

        protected override void Wake() => Told.Add("wake");

        protected override void Enable() => Told.Add("enable");

        protected override void Start() => Told.Add("start");

        protected override void Update() => Told.Add("update");

        protected override void Disable() => Told.Add("disable");

        protected override void Destroyed() => Told.Add("destroyed");
    }
}
