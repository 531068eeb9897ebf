/*
 * Checks the traffic between worker threads and the main one: work sent out with a callback, calls
 * from a worker back into the main thread, and the queue that the main thread looks through each
 * frame. Results cross over only while the game runs, so the tests call Finish or Step before they
 * look. An assertion that fails inside a worker is thrown there and not in the test, so the log
 * has to be checked as well.
 */
using System.Globalization;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class WorkerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    /// <summary>
    /// Taken while the test object is built, on the thread that then runs the test and steps the
    /// game.
    /// </summary>
    readonly Thread _main = Thread.CurrentThread;

    public void Dispose() => _game.Dispose();

    static int Fail() => throw new InvalidOperationException("on purpose");

    [Fact]
    public void A_result_comes_back_to_the_main_thread_in_a_later_frame()
    {
        // German writes 1.5 as "1,5", so the expected text proves that the worker formats in
        // en-US. The calling thread is switched to that culture too.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        (object? Result, Thread By)? told = null;
        HardTaskManager.runHardTask(
            given => $"{given} {Thread.CurrentThread != _main} {CultureInfo.CurrentCulture}", r => told = (r, Thread.CurrentThread), 1.5f);
        Assert.Equal("en-US", CultureInfo.CurrentCulture.Name);
        Assert.Null(told);
        _game.Finish();
        Assert.Equal(("1.5 True en-US", _main), told);

        // Without work there is nothing to send out: the callback gets null at once, before any
        // step.
        HardTaskManager.runHardTask(null, r => told = (r, Thread.CurrentThread));
        Assert.Equal((null, _main), told);
    }

    [Fact]
    public void What_a_worker_throws_is_logged_or_told_to_whoever_waits()
    {
        _game.Expect("on purpose");
        // A failed job must not reach its callback; the exception goes to the log instead.
        HardTaskManager.runHardTask(_ => Fail(), _ => Assert.Fail("called back"));
        _game.Finish();
        Assert.Equal("InvalidOperationException: on purpose", Assert.Single(_game.Log).Text);

        // The waiting form keeps the exception in ex, where the waiter can read it.
        CoroutineWithData good = HardTaskManager.RunHardTaskAsync(x => x, 5), bad = HardTaskManager.RunHardTaskAsync(_ => Fail());
        _game.Finish();
        _game.Step();
        Assert.Equal((true, 5, "on purpose"), (good.isFinished, good.result, bad.ex?.Message));
    }

    [Fact]
    public void Another_thread_can_call_the_main_one_and_wait_for_it()
    {
        var where = () => Thread.CurrentThread;
        Assert.Same(_main, InGThreadInvoker.RunInGThread(where));
        // On the main thread the synchronous form simply runs the function, while the asynchronous
        // one gives no handle to wait on.
        Assert.Null(InGThreadInvoker.RunInGThreadAsync(where));
        Assert.Throws<InvalidOperationException>(() => InGThreadInvoker.RunInGThread(Fail));

        InGThreadReturner.GThreadSynchronizeInvoke? sum = null;
        HardTaskManager.runHardTask(_ =>
        {
            Assert.Same(_main, InGThreadInvoker.RunInGThread(where));
            // The worker is blocked until the main thread has run the call, and the exception
            // thrown there comes out in the worker with its own type.
            Assert.Equal("on purpose", Assert.Throws<InvalidOperationException>(() => InGThreadInvoker.RunInGThread(Fail)).Message);
            // Returns without waiting for the sum, so the handle is read only after Finish.
            return sum = InGThreadInvoker.RunInGThreadAsync((int a, int b) => a + b, 2, 3);
        });
        _game.Finish();
        Assert.Empty(_game.Log);
        Assert.Equal((true, 5), (sum!.invokeCompleted, sum.invokeResult));
    }

    [Fact]
    public void Work_is_asked_each_frame_until_it_is_ready()
    {
        _game.Expect("on purpose");
        var told = new List<string>();
        var returner = InGThreadReturner.getInstance();
        Assert.Same(_main, returner.GThread);
        var isReady = false;
        var late = InGThreadReturner.ThreadJumperWrapper.GetJumper(() => isReady, () => told.Add("late"));
        returner.addJumper(late);
        // Adding the same jumper twice must run it once, and null is ignored.
        returner.addJumper(late);
        returner.addJumper(null);
        // Stands before a good entry on purpose: its exception is logged and must not keep the
        // following ones from running.
        returner.addJumper(InGThreadReturner.ThreadJumperWrapper.GetJumper(() => true, () => Fail()));
        returner.addJumper(InGThreadReturner.ThreadJumperWrapper.GetJumper(() => true, () => told.Add("at once")));
        _game.Step(3);
        Assert.Equal(["at once"], told);
        isReady = true;
        _game.Step(3);
        Assert.Equal(["at once", "late"], told);
        Assert.Single(_game.Log);
        // With the queue empty the component switches itself off, and so costs nothing per frame.
        Assert.False(returner.Enabled);
    }

    [Fact]
    public void Of_several_repeated_calls_in_a_frame_the_last_is_made()
    {
        var told = new List<int>();
        var calls = InGThreadReturner.GThreadSynchronizeInvoke.GetJumper(InGThreadReturner.getInstance(), autoDestroy: false);
        for (var i = 0; i < 4; i++)
        {
            // A new call replaces the one still waiting. 0 gives way to 1 and 2 to 3, as steps
            // come only after odd numbers.
            calls.BeginInvoke(told.Add, [i]);
            if (i % 2 == 1) _game.Step(2);
        }
        Assert.Equal([1, 3], told);
        calls.BeginInvoke(told.Add, [4]);
        // Destroying the jumper also drops the call that was still waiting, so 4 never arrives.
        calls.Destroy();
        _game.Step(2);
        Assert.Equal(2, told.Count);
    }
}
