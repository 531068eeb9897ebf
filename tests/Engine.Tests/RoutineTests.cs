using System.Collections;

namespace Spindrift.Tests;

public class RoutineTests
{
    const float Frame = 0.25f;

    readonly List<string> _told = [];

    /// <summary>Frames between the yield and the next step, at a quarter of a second each.</summary>
    [Theory]
    [InlineData("null", 1, 1)]
    [InlineData("unknown", 1, 1)]
    [InlineData("0 s", 1, 1)]
    [InlineData("1 s", 1, 4)]
    [InlineData("1 s", 2, 2)]
    [InlineData("1.1 s", 1, 5)]
    [InlineData("0 s", 0, 1)]
    [InlineData("1 real s", 0, 4)]
    [InlineData("1 real s", 2, 4)]
    [InlineData("met condition", 1, 0)]
    [InlineData("nested", 1, 1)]
    [InlineData("empty iterator", 1, 0)]
    [InlineData("finished routine", 1, 0)]
    [InlineData("frame end", 1, 1)]
    public void A_wait_lasts_as_long_as_it_says(string wait, float timeScale, int frames)
    {
        using var game = TestGame.Start();
        var owner = Owner(game);
        game.Step(3, Frame);
        Time.Scale = timeScale;
        var resumed = false;
        owner.Run(Waiting());

        var passed = 0;
        for (; !resumed && passed < 9; passed++) game.Step(seconds: Frame);
        Assert.Equal(frames, passed);

        IEnumerator Waiting()
        {
            yield return wait switch
            {
                "null" => null,
                "unknown" => "a text",
                "0 s" => Wait.Seconds(0),
                "1 s" => Wait.Seconds(1),
                "1.1 s" => Wait.Seconds(1.1f),
                "1 real s" => Wait.RealSeconds(1),
                "met condition" => Wait.Until(() => true),
                "nested" => Nested(null),
                "empty iterator" => Array.Empty<object>().GetEnumerator(),
                "finished routine" => owner.Run(Array.Empty<object>().GetEnumerator()),
                _ => Wait.FrameEnd,
            };
            resumed = true;
        }

        static IEnumerator Nested(object? yielded)
        {
            yield return Array.Empty<object>().GetEnumerator();
            yield return yielded;
        }
    }

    [Fact]
    public void Whoever_waits_for_others_loses_no_frame()
    {
        using var game = TestGame.Start();
        var owner = Owner(game);
        game.Step();
        _told.Clear();
        var inner = owner.Run(Steps("inner", null));
        owner.Run(Steps("outer", inner));
        game.Step();
        Assert.Equal(["inner begins", "outer begins", "update", "inner ends", "outer ends", "late"], _told);
    }

    [Fact]
    public void Frame_ends_come_once_a_drawn_frame()
    {
        using var game = TestGame.Start();
        var owner = Owner(game);
        var ends = 0;
        owner.Run(Counting());
        game.Game.Advance(0.1);
        game.Game.Advance(0.01);
        Assert.Equal(2, ends);

        IEnumerator Counting()
        {
            while (true)
            {
                yield return Wait.FrameEnd;
                ends++;
            }
        }
    }

    [Theory]
    [InlineData("handle")]
    [InlineData("all")]
    [InlineData("from inside")]
    [InlineData("object off and on")]
    [InlineData("component destroyed")]
    [InlineData("throws")]
    public void A_stopped_routine_never_goes_on_and_cleans_up(string how)
    {
        using var game = TestGame.Start();
        if (how == "throws") game.Expect("on purpose");
        var owner = Owner(game);
        var (cleaned, wentOn) = (0, false);
        Routine? routine = null;
        routine = owner.Run(Outer());
        switch (how)
        {
            case "handle":
                routine.Stop();
                break;
            case "all":
                owner.StopRoutines();
                break;
            case "object off and on":
                owner.Object.ActiveSelf = false;
                owner.Object.ActiveSelf = true;
                break;
            case "component destroyed":
                owner.Destroy();
                break;
        }
        game.Step(3);
        Assert.Equal((2, false, true), (cleaned, wentOn, routine.IsDone));
        Assert.Equal(how == "throws" ? 1 : 0, game.Log.Count);

        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
                wentOn = true;
            }
            finally
            {
                cleaned++;
            }
        }

        IEnumerator Inner()
        {
            try
            {
                yield return null;
                if (how == "from inside") owner.StopRoutines();
                if (how == "throws") throw new InvalidOperationException("on purpose");
                yield return null;
                yield return null;
                wentOn = true;
            }
            finally
            {
                cleaned++;
            }
        }
    }

    [Fact]
    public void A_disabled_component_keeps_its_routines_and_an_inactive_object_starts_none()
    {
        using var game = TestGame.Start();
        game.Expect("Owner is inactive");
        var owner = Owner(game);
        owner.Run(Steps("a", null));
        owner.Enabled = false;
        game.Step();
        Assert.Contains("a ends", _told);

        owner.Object.ActiveSelf = false;
        Assert.True(owner.Run(Steps("b", null)).IsDone);
        Assert.DoesNotContain("b begins", _told);
        Assert.Equal(LogLevel.Error, Assert.Single(game.Log).Level);
    }

    [Fact]
    public void A_routine_that_never_waits_does_not_hang_the_game()
    {
        using var game = TestGame.Start();
        game.Expect("without waiting");
        var owner = Owner(game);
        owner.Run(Endless());
        game.Step();
        Assert.All(game.Log, line => Assert.Contains("without waiting", line.Text));

        static IEnumerator Endless()
        {
            while (true) yield return Wait.Until(() => true);
        }
    }

    [Fact]
    public void Waiting_and_idle_frames_allocate_nothing()
    {
        using var game = TestGame.Start();
        var owner = Owner(game);
        owner.Told.Capacity = 10_000;
        owner.Run(Steps("seconds", Wait.Seconds(1000)));
        owner.Run(Steps("condition", Wait.Until(() => false)));
        owner.Run(Steps("routine", owner.Run(Steps("real", Wait.RealSeconds(1000)))));
        owner.Run(Frames());
        for (var i = 0; i < 100; i++) game.Game.Advance(0.016);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 1000; i++) game.Game.Advance(0.016);
        }));

        static IEnumerator Frames()
        {
            while (true) yield return null;
        }
    }

    Teller Owner(TestGame game)
    {
        var owner = new Teller { Told = _told };
        game.Add(new SceneObject("Owner") { owner });
        return owner;
    }

    IEnumerator Steps(string name, object? yielded)
    {
        _told.Add($"{name} begins");
        yield return yielded;
        _told.Add($"{name} ends");
    }
}
