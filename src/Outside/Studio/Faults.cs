namespace Spindrift.Outside;

public enum Fault
{
    /// <summary>The request is not processed, and no answer comes until <see cref="Faults.Heal"/>.</summary>
    Silence,

    /// <summary>The request is not processed; the answer is status 200 with an error object.</summary>
    ErrorObject,

    /// <summary>The request is not processed; the answer is status 200 with a web page.</summary>
    NoJson,

    /// <summary>The request is processed; the connection ends after half of the answer.</summary>
    Cut,

    /// <summary>The request is processed; the second half of the answer waits until <see cref="Faults.Heal"/>.</summary>
    Stall,

    /// <summary>The request is processed; one byte in the middle of the answer is wrong.</summary>
    WrongByte,

    /// <summary>The request is processed; the connection ends before the answer's body begins.</summary>
    AnswerLost,

    // The request is not processed, and refused with this status.
    Unauthorized = 401,
    NotFound = 404,
    Teapot = 418,
    ServerError = 500,
}

/// <summary>The faults that the server should simulate. Safe on any thread.</summary>
public sealed class Faults
{
    public const int Always = int.MaxValue;

    readonly List<(string Start, Fault Fault, int Left)> _planned = [];
    TaskCompletionSource _healed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    volatile StudioCall[] _held = [];

    /// <summary>The calls whose answer is held back, including those whose caller has given up.</summary>
    public IReadOnlyList<StudioCall> Held => _held;

    public bool IsHolding => Held.Count > 0;

    /// <param name="start">Beginning of the path or of the whole address; "/" matches everything.</param>
    public void Add(string start, Fault fault, int times = 1)
    {
        lock (_planned) _planned.Add((start, fault, times));
    }

    /// <summary>Forgets the planned faults, and sends the answers that are held back.</summary>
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

    /// <summary>Waits for the next <see cref="Heal"/>; returns at once if there was one since the fault was taken.</summary>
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
