/*
 * Plays condition queues, scenario items, rows of actions and request queues in a fresh TestGame
 * and compares what happened with an expected list of words. The nested steps append to the
 * `_told` list they are given, and `Queue` adds "complete" to it, so a single list shows the order
 * of starts and endings across objects. A `Step` stays open until the test calls `End`, which is
 * how a test decides when its queue may go on. Errors a test provokes are announced through
 * `Expect` before the call that causes them.
 */
using System.Collections;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class StepTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<string> _told = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Subscribes before the queue is handed out, because a queue can complete inside
    /// `ExecuteActionQueue` and its "complete" would otherwise be lost.
    /// </summary>
    ConditionActionQueue Queue(params IConditionAction?[] actions)
    {
        var queue = new ConditionActionQueue(actions);
        queue.ExecutionComplete += _ => _told.Add("complete");
        return queue;
    }

    [Fact]
    public void A_queue_passes_over_steps_whose_condition_does_not_hold_when_they_come_up()
    {
        _game.Expect("on purpose");
        _game.Expect("ConditionActionQueue");
        Step a = new("a", _told), b = new("b", _told) { Applies = false }, c = new("c", _told);
        var broken = new Step("broken", _told) { Fails = true };
        // `a` stands at both ends, so one object has to be startable again after it has ended.
        var queue = Queue(a, null, b, broken, c, a);
        queue.ExecuteActionQueue();
        queue.ExecuteActionQueue();
        queue.InitConditionActions(null);
        // Both errors are counted before any step has ended, so neither can come from `broken`,
        // which has not started yet.
        Assert.Equal(2, _game.Log.Count(line => line.Level == LogLevel.Error));
        // A failed ending moves the queue on just like a successful one: null and `b` are passed
        // over, `broken` starts and throws, and `c` is left running. Setting `b.Applies`
        // afterwards comes too late, since the queue does not go back.
        a.End(ActionStatus.Fail);
        b.Applies = true;
        Assert.Equal(["a", "broken", "c"], _told);
        c.End();
        a.End();
        // The step has already ended here; a repeated ending must not add a second "complete".
        a.End();
        Assert.Equal(["a", "broken", "c", "a", "complete"], _told);
        Assert.True(queue.IsComplete);
    }

    [Fact]
    public void A_step_whose_condition_throws_is_reported_and_passed_over()
    {
        // The count of four fits two undecided steps asked twice each: once as the queue reaches
        // them and once when `GetActiveActions` sorts out the steps that apply.
        _game.Expect("on purpose", times: 4);
        var a = new Step("a", _told);
        var queue = Queue(new Undecided(), a, new Undecided());
        queue.ExecuteActionQueue();
        a.End();
        Assert.Equal(["a", "complete"], _told);
        Assert.Equal([a], queue.GetActiveActions());
    }

    [Fact]
    public void A_queue_can_be_ended_after_a_step()
    {
        Step a = new("a", _told), b = new("b", _told);
        var queue = Queue(a, b);
        queue.ExecuteActionQueue();
        queue.ForceComplete();
        a.End();
        Queue().ExecuteActionQueue();
        // `b` never starts, although `a` ends. One "complete" belongs to the forced queue, the
        // other to the empty queue, which completes as soon as it is executed.
        Assert.Equal(["a", "complete", "complete"], _told);
        Assert.Null(ConditionActionQueue.CreateNotEmptyConditionActionQueue([]));
    }

    [Fact]
    public void A_disposed_queue_does_not_go_on()
    {
        Step a = new("a", _told), b = new("b", _told);
        var queue = Queue(a, b);
        queue.ExecuteActionQueue();
        queue.Dispose();
        // The step outlives its queue, so its ending must neither start `b` nor report completion.
        a.End();
        Assert.Equal(["a"], _told);
        Assert.Equal("Disposing not completed ConditionActionQueue", Assert.Single(_game.Log).Text);
    }

    [Fact]
    public void Steps_can_stand_in_the_scene()
    {
        SceneStep a = new() { Told = _told }, gone = new() { Told = _told };
        var queue = new MBConditionActionQueue { _conditionsList = [a, gone, a] };
        queue.ExecutionComplete += done => _told.Add(done == queue ? "complete" : "?");
        _game.Add(new SceneObject("Queue") { queue, a, gone });
        _game.Game.DestroyNow(gone);
        Assert.Equal([a, a], queue.GetActiveActions());
        // Each `SceneStep` ends inside its own `StartAction`, so the whole queue runs through
        // within this call and has to cope with an ending that arrives before the start has
        // returned. The destroyed step is skipped.
        queue.ExecuteActionQueue();
        Assert.Equal(["step", "step", "complete"], _told);
    }

    [Fact]
    public void A_scenario_item_always_finishes()
    {
        _game.Expect("on purpose");
        var plain = new SimpleScenarioItem(() => _told.Add("ran"));
        // The condition is false, yet `Execute` is still called below: the item runs without
        // asking it. The exception must not keep `ExecutionFinished` from being raised, and
        // `IsRemovable` turns from False to True by then.
        var failing = new SimpleScenarioItem(() => false, () => throw new InvalidOperationException("on purpose"));
        foreach (var item in new[] { plain, failing })
        {
            item.ExecutionFinished += done => _told.Add($"finished {done.IsRemovable}");
            _told.Add($"{item.CheckCondition()} {item.IsRemovable}");
            item.Execute();
        }
        Assert.Equal(["True True", "ran", "finished True", "False False", "finished True"], _told);
        Assert.Single(_game.Log);
    }

    [Fact]
    public void Actions_in_a_row_run_one_after_the_other()
    {
        Slow a = new() { Told = _told }, gone = new() { Told = _told }, b = new() { Told = _told };
        var row = new CompositeAsyncAction { items = [a, null, gone, b] };
        _game.Add(new SceneObject("Actions") { a, gone, b, row });
        _game.Game.DestroyNow(gone);
        row.Run(row.Do());
        // The first action runs up to its `yield` at once. The second may not begin until the
        // first has told "end", and the null and destroyed entries tell nothing.
        Assert.Equal(["begin"], _told);
        _game.Step(2);
        Assert.Equal(["begin", "end", "begin", "end"], _told);
    }

    [Fact]
    public void Requests_wait_in_order_while_their_service_is_busy()
    {
        var service = new Service();
        _game.Add(new SceneObject("Service") { service });
        IRequestQueue queue = new BaseRequestQueueScriptlet { iServiceSceneNode = service.Object };
        BaseRequest[] requests = [new(), new(), new()];
        foreach (var request in requests) queue.AddRequest(request);
        // The idle service gets the first request immediately, while two wait. Each `Finish`
        // releases exactly one more, so two calls bring the total to three.
        Assert.Single(service.Processed);
        service.Finish();
        service.Finish();
        Assert.Equal(requests, service.Processed);
    }

    sealed class Step(string name, List<string> told) : ConditionAction
    {
        public bool Applies = true, Fails;

        public override bool CheckCondition() => Applies;

        public override bool StartAction()
        {
            told.Add(name);
            // The name is recorded before the throw, so a broken step still shows up in the list
            // as started.
            return Fails ? throw new InvalidOperationException("on purpose") : true;
        }

        public void End(ActionStatus status = ActionStatus.Success) => OnActionComplete(status);
    }

    sealed class Undecided : ConditionAction
    {
        public override bool CheckCondition() => throw new InvalidOperationException("on purpose");
    }

    sealed class SceneStep : MBConditionAction
    {
        public List<string> Told = [];

        public override bool StartAction()
        {
            Told.Add("step");
            OnActionComplete(ActionStatus.Success);
            return true;
        }
    }

    sealed class Slow : AbstractAsyncAction
    {
        public List<string> Told = [];

        public override IEnumerator Do()
        {
            Told.Add("begin");
            yield return null;
            Told.Add("end");
        }
    }

    sealed class Service : Component, IService
    {
        public readonly List<IRequest> Processed = [];

        public event Action? IdleEventHandler;

        public bool IsBusy { get; private set; }

        public void ProccessRequest(IRequest request)
        {
            IsBusy = true;
            Processed.Add(request);
        }

        public void Finish()
        {
            // Cleared before the event, because a listener may hand over the next request from
            // inside it, and `ProccessRequest` then sets the flag again.
            IsBusy = false;
            IdleEventHandler?.Invoke();
        }
    }
}
