namespace Spindrift.Outside;

public enum Fault
{
    /// <summary>The request is not taken, and nothing comes until the server is healed.</summary>
    Silence,

    /// <summary>Not taken: status 200 with an error object.</summary>
    ErrorObject,

    /// <summary>Not taken: status 200 with a web page.</summary>
    NoJson,

    /// <summary>Taken; the connection ends after half of the answer.</summary>
    Cut,

    /// <summary>Taken; the second half of the answer waits until the server is healed.</summary>
    Stall,

    /// <summary>Taken; one byte in the middle of the answer is another.</summary>
    WrongByte,

    /// <summary>Taken; the connection ends before the first byte of the answer's body.</summary>
    AnswerLost,

    // Not taken, and refused with that status.
    Unauthorized = 401,
    NotFound = 404,
    Teapot = 418,
    ServerError = 500,
}

/// <summary>What the server is to do wrong. Any thread may tell it.</summary>
public sealed class Faults
{
    public const int Always = int.MaxValue;

    readonly List<(string Start, Fault Fault, int Left)> _planned = [];
    TaskCompletionSource _healed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    volatile StudioCall[] _held = [];

    /// <summary>The calls whose silent or stalled answer is being held back, also those whose caller has given up.</summary>
    public IReadOnlyList<StudioCall> Held => _held;

    public bool IsHolding => Held.Count > 0;

    /// <param name="start">How the path begins, or the whole address; "/" is everything.</param>
    public void Add(string start, Fault fault, int times = 1)
    {
        lock (_planned) _planned.Add((start, fault, times));
    }

    /// <summary>Forgets what was planned, and lets go of what is held back.</summary>
    public void Heal()
    {
        lock (_planned)
        {
            _planned.Clear();
            _held = [];
            _healed.SetResult();
            _healed = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        }
    }

    internal Fault? Take(StudioCall call)
    {
        lock (_planned)
        {
            var at = _planned.FindIndex(plan => plan.Left > 0
                && (call.Path.StartsWith(plan.Start, StringComparison.Ordinal)
                    || call.Url.StartsWith(plan.Start, StringComparison.Ordinal)));
            if (at < 0) return null;
            call.Healed = _healed.Task;
            _planned[at] = _planned[at] with { Left = _planned[at].Left - 1 };
            return _planned[at].Fault;
        }
    }

    /// <summary>Until the next healing; not at all when there has been one since the fault was taken.</summary>
    internal async Task Hold(StudioCall call, CancellationToken stop)
    {
        lock (_planned)
            if (!call.Healed.IsCompleted) _held = [.. _held, call];
        try
        {
            await call.Healed.WaitAsync(stop);
        }
        finally
        {
            lock (_planned) _held = Array.FindAll(_held, other => other != call);
        }
    }
}
