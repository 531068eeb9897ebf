/*
 * Checks the routines that carry a result, a fault or a continuation, together with the helpers
 * that run several side by side. Values and Fail build the routines under test, and Await runs one
 * on the scene's CoroutineRunner while stepping the game, so durations come out as numbers of
 * frames. A CoroutineTask takes a factory instead of a routine, which lets Reset run the work
 * again from its beginning. CoroutineWithData, by contrast, takes a routine and starts it in its
 * constructor.
 */
using System.Collections;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class CoroutineTaskTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    /// <summary>
    /// Counts the Values bodies that were really entered. An iterator runs nothing until it is
    /// first moved, so calling Values alone leaves this unchanged.
    /// </summary>
    int _begun;

    public void Dispose() => _game.Dispose();

    IEnumerator Values(params object?[] values)
    {
        _begun++;
        foreach (var value in values) yield return value;
    }

    IEnumerator Fail(object? first)
    {
        yield return first;
        throw new InvalidOperationException("on purpose");
    }

    /// <summary>Frames until the one who waits goes on.</summary>
    int Await(IEnumerator routine)
    {
        var waiting = CoroutineRunner.Instance!.RunCoroutine(routine);
        var frames = 0;
        // The limit of 100 frames keeps a routine that never ends from hanging the test; it then
        // shows up as a wrong number of frames.
        for (; !waiting.IsDone && frames < 100; frames++) _game.Step();
        return frames;
    }

    [Fact]
    public void The_result_is_the_last_value_of_the_right_type_at_any_depth()
    {
        // The numbers 1 and 2 are passed over because the task asks for a bool, and the nested
        // routine's last value, true, becomes the result.
        var task = new CoroutineTask<bool>(() => Values(Values(1, Wait.Seconds(0.5f), 2, true)));
        Assert.Equal(0, _begun);
        Assert.InRange(Await(task), 30, 36);
        Assert.Equal((true, true), (task.isFinished, task.Result));

        var empty = new CoroutineTask(() => Values());
        Await(empty);
        Assert.Null(empty.Result);

        // The inner task is already finished here, so its stored result must reach the outer one
        // without the work being done again.
        var outer = new CoroutineTask<bool>(() => Values(task));
        Await(outer);
        Assert.True(outer.Result);
    }

    [Fact]
    public void A_fault_ends_the_task_and_not_the_one_who_waits()
    {
        _game.Expect("on purpose");
        var isBroken = true;
        // The factory reads isBroken each time it is called, which is why the same task can fail
        // first and succeed after Reset.
        var task = new CoroutineTask<int>(() => isBroken ? Values(7, Fail(8)) : Values(9));
        var went = false;
        // Then is reached only if waiting for the failed task ends normally, so went shows that
        // the exception did not travel to the waiter.
        Await(Values(task, Then()));
        Assert.True(went);
        // 7 had been yielded before the throw, but a failed task gives the default of its type, 0,
        // and keeps the exception beside it.
        Assert.Equal((0, "on purpose"), (task.Result, task.Exception?.Message));
        Assert.Contains(_game.Log, line => line is { Level: LogLevel.Exception, Text: "InvalidOperationException: on purpose" });

        isBroken = false;
        task.Reset();
        Await(task);
        Assert.Equal((9, null), (task.Result, task.Exception));

        IEnumerator Then()
        {
            went = true;
            yield break;
        }
    }

    [Fact]
    public void A_reset_task_stops_and_begins_anew_when_somebody_waits()
    {
        // Traced: the factory raises the count to 1, the body of Values to 2, and the second call
        // of the factory to 3, which is the result expected after the reset.
        var task = new CoroutineTask<int>(() => Values(null, null, ++_begun));
        task.MoveNext();
        _game.Step();
        task.Reset();
        _game.Step(5);
        Assert.Equal((false, 0), (task.isFinished, task.Result));
        Await(task);
        Assert.Equal(3, task.Result);

        // A task made from a result has no work to repeat, so Reset leaves it finished with its
        // value.
        var given = CoroutineTask<int>.FromResult(5);
        given.Reset();
        Assert.Equal((false, 5), (given.MoveNext(), given.Result));
    }

    [Fact]
    public void A_continuation_begins_with_the_result_and_gives_its_own()
    {
        var bought = new CoroutineTask<bool>(() => Values(true));
        Await(bought);
        var told = bought.ContinueWith<bool, string>(ok => Values(Wait.Seconds(0.5f), Values($"bought: {ok}")));
        Assert.InRange(Await(told), 30, 36);
        Assert.Equal(("bought: True", 4), (told.Result, _begun));

        // The continuation may hand back a task instead of a plain routine; late then waits for
        // that task and takes over its result.
        var late = bought.ContinueWith(_ => new CoroutineTask<bool>(() => Values(null, null, true)));
        Await(late);
        Assert.True(late.Result);
    }

    [Fact]
    public void Data_of_a_routine_can_be_read_when_it_ends_or_fails()
    {
        var owner = CoroutineRunner.Instance!;
        var data = new CoroutineWithData(owner, Values("loading", Values(null, null), "bundle"));
        // No step has been made yet: the constructor itself runs the routine up to its first
        // yield.
        Assert.Equal((false, "loading"), (data.isFinished, data.result));
        Await(Values(data.coroutine));
        Assert.Equal((true, "bundle"), (data.isFinished, data.result));

        // An empty nested routine costs no frame, so the failure already happens inside the
        // constructor and is kept in ex instead of being thrown there.
        var failed = new CoroutineWithData(owner, Fail(Values()));
        Assert.Equal((true, null, "on purpose"), (failed.isFinished, failed.result, failed.ex?.Message));

        var left = new CoroutineWithData(owner, Values(null, "never"));
        // Destroying the owner stops the routine before its second value. It must still count as
        // finished, or whoever polls it would wait forever.
        owner.Object.Destroy();
        _game.Step(2);
        Assert.True(left.isFinished);
        Assert.DoesNotContain(_game.Log, line => line.Level == LogLevel.Exception);
    }

    [Fact]
    public void A_safe_routine_hands_over_what_it_throws()
    {
        _game.Expect("on purpose");
        var owner = CoroutineRunner.Instance!;
        Exception? heard = null;
        owner.StartCoroutineSafe(Fail(null), e => heard = e);
        // Without a handler the exception goes to the log as an error, with the owner as context.
        owner.StartCoroutineSafe(Values(Fail(null)));
        Assert.Null(heard);
        _game.Step();
        Assert.Equal("on purpose", heard?.Message);
        Assert.Contains(_game.Log, line => line.Level == LogLevel.Error && line.Context == owner && line.Text.Contains("on purpose"));
    }

    [Fact]
    public void Routines_side_by_side_take_as_long_as_the_longest()
    {
        // One enumerator is handed out for all three places. Its three nulls must still take three
        // frames, so it may not be advanced several times in one frame.
        var same = Values(null, null, null);
        Assert.Equal(0, Await(CoroutineExtensions.WaitAll(null, [])));
        // The second routine takes 1 + 1 frames for its nested values and 3 for the wait, 5 in
        // all; the first is done after one.
        Assert.Equal(5, Await(CoroutineExtensions.WaitAll(null, [Values(1), Values(Values(1, 2), new WaitForFrames(3))])));
        Assert.Equal(3, Await(CoroutineExtensions.WaitAll(null, 3, _ => same)));
        Assert.Equal(2, Await(CoroutineExtensions.WaitAll(null, [1, 2], count => Values(new object?[count]))));
        Assert.Equal(2, Await(Values(1).Enqueque(Values(2))));
    }

    [Fact]
    public void A_wait_for_frames_can_be_used_again()
    {
        var wait = new WaitForFrames(2);
        // The false that ends a count also rearms it, so the fourth reading begins a new wait.
        Assert.Equal([true, true, false, true], new[] { wait.KeepsWaiting, wait.KeepsWaiting, wait.KeepsWaiting, wait.KeepsWaiting });
        // Zero is raised to one frame with a log message. SelectMany reads the same object twice,
        // which shows that one frame of waiting.
        Assert.Equal([true, false], new[] { new WaitForFrames(0) }.SelectMany(w => new[] { w.KeepsWaiting, w.KeepsWaiting }));
        Assert.Equal("Cant wait till not positive frame count, waitTill has been set to 1", Assert.Single(_game.Log).Text);
    }
}
