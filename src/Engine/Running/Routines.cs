/*
 * Keeps a game's running routines in one list and moves them forward. Begin takes a routine's
 * first step at once; later passes, one for ordinary waits and one for frame ends, advance those
 * that are due. Advancing runs iterators until a yielded value calls for a pause, which is
 * recorded on the routine for the due check to read. Ended routines stay listed until a pass is
 * over, so indexes hold while routines start or stop others.
 */
using System.Collections;

namespace Spindrift.Engine;

/// <summary>
/// Runs the routines of a game. An iterator may yield null (continue in the next frame), a <see cref="Wait"/>,
/// another iterator, which starts in the same frame, or a running <see cref="Routine"/> to wait for.
/// </summary>
public sealed class Routines
{
    /// <summary>The most steps without a wait. A routine that takes more would never let the frame end.</summary>
    const int MostSteps = 10_000;

    readonly Game _game;
    readonly List<Routine> _all = [];
    int _frameEnds;

    internal Routines(Game game) => _game = game;

    internal Routine Begin(Component owner, IEnumerator steps)
    {
        _game.MainThread.Check();
        var routine = new Routine(owner, steps);
        if (owner.IsEnding || owner.Object is not { Active: true })
        {
            Log.Error($"Routine of {owner.GetType().Name} not started: {owner.Object?.Name ?? "its object"} is inactive", owner);
            routine.IsDone = true;
            return routine;
        }
        owner.HasRoutines = true;
        // Listed before its first step, so that a StopAll made during that step finds it.
        _all.Add(routine);
        Advance(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        owner.HasRoutines = false;
        for (var i = 0; i < _all.Count; i++)
            if (_all[i].Owner == owner) _all[i].Stop();
    }

    internal void Step() => Step(atFrameEnd: false);

    internal void StepFrameEnds()
    {
        _frameEnds++;
        Step(atFrameEnd: true);
    }

    void Step(bool atFrameEnd)
    {
        var count = _all.Count; // those started meanwhile have had their first step
        for (var i = 0; i < count; i++)
        {
            var r = _all[i];
            if (!r.IsDone && r.AtFrameEnd == atFrameEnd && IsDue(r)) Advance(r);
        }
        _all.RemoveAll(static r => r.IsDone);
    }

    /// <summary>
    /// A half-second wait begun in frame 10 at time 2 has Until 2.5, so it is due from frame 11 on,
    /// once the clock reads 2.5. A plain null leaves Until at 0 and needs only the later frame.
    /// </summary>
    bool IsDue(Routine r)
    {
        if (r.WaitsFor != null) return r.WaitsFor.IsDone;
        if (r.AtFrameEnd) return r.FrameEnd < _frameEnds;
        return r.Frame < _game.Clock.Frame && !((r.IsReal ? _game.Clock.Real : _game.Clock.Now) < r.Until);
    }

    void Advance(Routine r)
    {
        r.AtFrameEnd = r.IsReal = false;
        r.Until = 0;
        r.WaitsFor = null;
        for (var steps = 0; steps < MostSteps; steps++)
        {
            var top = r.Steps.Peek();
            // Stop called from inside the step only sets IsDone, because a running iterator can't
            // be disposed; the unwinding happens here, after MoveNext has returned.
            if (!TryStep(r, top, out var more) || r.IsDone)
            {
                r.Unwind();
                Finish(r);
                return;
            }
            if (!more)
            {
                r.Steps.Pop();
                if (r.Steps.Count > 0) continue;
                Finish(r);
                return;
            }
            // A WaitWhile lands here too, being an iterator: each true MoveNext yields null and
            // pauses for a frame, and false pops it. A routine that is already done causes no
            // pause.
            if (top.Current is IEnumerator inner) r.Steps.Push(inner);
            else if (top.Current is not Routine { IsDone: true })
            {
                Pause(r, top.Current);
                return;
            }
        }
        Log.Error($"A routine of {r.Owner.GetType().Name} took {MostSteps} steps without waiting; it goes on in the next frame", r.Owner);
        Pause(r, null);
    }

    static bool TryStep(Routine r, IEnumerator top, out bool more)
    {
        r.IsStepping = true;
        try
        {
            more = top.MoveNext();
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, r.Owner);
            return more = false;
        }
        finally
        {
            r.IsStepping = false;
        }
    }

    /// <summary>Ends a routine. Routines that wait for it go on in the same frame.</summary>
    void Finish(Routine r)
    {
        r.IsDone = true;
        if (!r.IsAwaited) return;
        // A routine stopped between steps doesn't come through here; its waiters see IsDone in the
        // next pass.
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
                // The counter rises before its pass, so a wait begun during pass 3 resumes in pass
                // 4.
                r.FrameEnd = _frameEnds;
                break;
            case Wait.ForSeconds wait:
                r.IsReal = wait.IsReal;
                r.Until = (wait.IsReal ? _game.Clock.Real : _game.Clock.Now) + wait.Length;
                break;
        }
    }
}
