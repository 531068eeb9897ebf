/*
 * Checks the two coroutine runners, one bound to the current scene and one that outlives scene
 * changes, and the delayed calls made through them. Calls note themselves in _told, and the tests
 * step or play the game to see which arrive and when. An int delay counts frames and a float delay
 * counts seconds, so the literal's type picks the behaviour.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class RoutineRunnerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<string> _told = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Notes the frame in which the call arrives, not the one in which it was asked for.
    /// </summary>
    void Tell() => _told.Add($"{Time.Frame}");

    [Fact]
    public void The_lasting_runner_survives_its_scene_and_neither_survives_the_game()
    {
        _game.Game.Scenes.Register("next", () => new SceneObject("Next"));
        CoroutineRunner scene = CoroutineRunner.Instance!, lasting = CoroutineRunner.ImmortalInstance!;
        Assert.Same(scene, lasting.Sceneborne);
        scene.DelayedCall(() => _told.Add("scene"), 0.1f, ignoreTimeScale: false);
        lasting.DelayedCall(() => _told.Add("lasting"), 0.1f, ignoreTimeScale: false);
        SceneManagerExtended.LoadScene("next");
        _game.Play(0.5f);

        Assert.Equal(["lasting"], _told);
        // The link to the scene's runner is gone after the load; the line below gets a new one by
        // asking for Instance.
        Assert.Null(lasting.Sceneborne);
        Assert.NotSame(scene, CoroutineRunner.Instance);
        Assert.Same(lasting, CoroutineRunner.ImmortalInstance);

        // The test class disposes the same game once more at the end, so TestGame has to bear a
        // second Dispose.
        _game.Dispose();
        using var next = TestGame.Start();
        Assert.NotSame(lasting, CoroutineRunner.ImmortalInstance);
    }

    [Fact]
    public void Calls_come_after_their_frames_or_seconds()
    {
        var runner = CoroutineRunner.Instance!;
        runner.DelayedCall(Tell, 0);
        runner.WaitFewFramesAndDo(Tell, 0);
        runner.DelayedCall(Tell, 3);
        runner.DelayedCall(null, 1);
        // A delay of zero runs inside the call itself, still in frame 0 and before any step.
        Assert.Equal(["0", "0"], _told);
        _game.Step(5);
        Assert.Equal(["0", "0", "3"], _told);

        // With game time standing still, only the call that ignores the time scale can come; the
        // other waits until the scale is 1 again.
        Time.Scale = 0;
        runner.DelayedCall(() => _told.Add("game time"), 0.1f, ignoreTimeScale: false);
        runner.DelayedCall(() => _told.Add("real time"), 0.1f, ignoreTimeScale: true);
        _game.Play(1);
        Assert.Equal("real time", _told[^1]);
        Time.Scale = 1;
        _game.Play(0.2f);
        Assert.Equal("game time", _told[^1]);
    }

    [Fact]
    public void A_cancelled_call_is_known_by_its_object_and_method()
    {
        var runner = CoroutineRunner.Instance!;
        runner.DelayedCall(Tell, 1);
        runner.DelayedCall(Tell, 2f, ignoreTimeScale: true);
        runner.DelayedCall(() => _told.Add("other"), 2);
        // Passing Tell again creates a new delegate, but delegates are equal when target and
        // method are. Both waiting calls go, the one in frames and the one in seconds, while the
        // lambda stays.
        runner.CancelDelayedCall(Tell);
        _game.Play(3);
        Assert.Equal(["other"], _told);
    }
}
