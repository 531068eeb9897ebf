using System.Collections;

namespace Spindrift.Engine;

/// <summary>
/// Steps the routines of a game. An iterator may yield null (next frame), a <see cref="Wait"/>, another iterator, which is
/// entered in the same frame, or the <see cref="Routine"/> of one that runs already.
/// </summary>
public sealed class Routines
{
    readonly Game _game;
    readonly List<Routine> _all = [];

    internal Routines(Game game) => _game = game;

    internal Routine Begin(Component owner, IEnumerator steps)
    {
        var routine = new Routine { Owner = owner };
        routine.Steps.Push(steps);
        if (!owner.Object.Active)
        {
            Log.Error($"Routine of {owner.GetType().Name} not started: {owner.Object.Name} is inactive", owner);
            routine.IsDone = true;
            return routine;
        }
        Advance(routine);
        if (!routine.IsDone) _all.Add(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        foreach (var routine in _all)
            if (routine.Owner == owner) routine.IsDone = true;
    }

    internal void Step() => Step(atFrameEnd: false);

    internal void StepFrameEnds() => Step(atFrameEnd: true);

    void Step(bool atFrameEnd)
    {
        var count = _all.Count;         // those started meanwhile have had their first step
        for (var i = 0; i < count; i++)
        {
            var r = _all[i];
            if (!r.IsDone && (r.Owner.IsDestroyed || !r.Owner.Object.Active)) r.IsDone = true;
            if (!r.IsDone && r.AtFrameEnd == atFrameEnd && IsDue(r, atFrameEnd)) Advance(r);
        }
        _all.RemoveAll(static r => r.IsDone);
    }

    bool IsDue(Routine r, bool atFrameEnd)
    {
        if (r.WaitsFor != null) return r.WaitsFor.IsDone;
        if (atFrameEnd) return true;
        if (r.Frame >= _game.Clock.Frame) return false;
        if (r.Condition != null) return !r.Condition.KeepsWaiting;
        return (r.IsReal ? _game.Clock.Real : _game.Clock.Now) >= r.Until;
    }

    void Advance(Routine r)
    {
        r.AtFrameEnd = r.IsReal = false;
        r.Until = 0;
        r.Condition = null;
        r.WaitsFor = null;
        while (!r.IsDone)
        {
            var top = r.Steps.Peek();
            bool more;
            try
            {
                more = top.MoveNext();
            }
            catch (Exception e)
            {
                Log.Exception(e, r.Owner);
                r.IsDone = true;
                return;
            }
            if (!more)
            {
                r.Steps.Pop();
                if (r.Steps.Count == 0) Finish(r);
                continue;
            }
            if (top.Current is IEnumerator inner)
            {
                r.Steps.Push(inner);
                continue;
            }
            if (top.Current is Routine { IsDone: true }) continue;
            Pause(r, top.Current);
            return;
        }
    }

    /// <summary>Whoever waits for this routine goes on in the same frame: only real waits cost one.</summary>
    void Finish(Routine r)
    {
        r.IsDone = true;
        if (!r.IsAwaited) return;
        for (var i = 0; i < _all.Count; i++)
            if (_all[i].WaitsFor == r && !_all[i].IsDone) Advance(_all[i]);
    }

    void Pause(Routine r, object? yielded)
    {
        r.Frame = _game.Clock.Frame;
        switch (yielded)
        {
            case Routine other:
                r.WaitsFor = other;
                other.IsAwaited = true;
                break;
            case Wait.UntilFrameEnd:
                r.AtFrameEnd = true;
                break;
            case Wait.ForSeconds wait:
                r.IsReal = wait.IsReal;
                r.Until = (wait.IsReal ? _game.Clock.Real : _game.Clock.Now) + wait.Length;
                break;
            case WaitWhile condition:
                r.Condition = condition;
                break;
        }
    }
}
