using System.Runtime.ExceptionServices;

namespace Spindrift.Framework;

/// <summary>One step of the start, and the features for which it has not run yet.</summary>
/// <param name="isNeeded">Whether an exception in a feature fails the start. Otherwise it is logged and the step counts as done.</param>
sealed class Moment(Func<Feature, IEnumerator?> begin, bool isNeeded)
{
    List<Feature>? _left;

    /// <summary>Real seconds after which the start stops waiting. Time spent waiting for the player does not count.</summary>
    internal float Patience { get; init; } = float.PositiveInfinity;

    internal static Moment Of(Action<Feature> act, bool isNeeded = true) => new(feature =>
    {
        act(feature);
        return null;
    }, isNeeded);

    internal static Moment Waiting(Func<Feature, IEnumerator?> begin, bool isNeeded = true) => new(begin, isNeeded);

    /// <summary>
    /// Runs the step for all features. It takes no frames unless a feature has to wait. The features' coroutines run on the given
    /// component.
    /// </summary>
    internal IEnumerator Pass(Component runner)
    {
        _left ??= [.. Features.All];
        List<Routine> running = [];
        Exception? fault = null;
        foreach (var feature in _left.ToArray())
        {
            if (fault is null && runner.Run(Have(feature)) is { IsDone: false } routine) running.Add(routine);
        }
        if (float.IsInfinity(Patience)) foreach (var routine in running) yield return routine;
        for (var waited = 0f; waited < Patience && running.Exists(static routine => !routine.IsDone);)
        {
            yield return null;
            if (!_left.Exists(static feature => feature.WaitsForPlayer)) waited += Time.UnscaledDelta;
        }
        if (fault != null) ExceptionDispatchInfo.Throw(fault);

        IEnumerator Have(Feature feature)
        {
            var witness = new Witness();
            yield return witness.Follow(Steps(feature));
            if (witness.Fault is null || !isNeeded) _left.Remove(feature);
            if (witness.Fault is null) yield break;
            if (isNeeded && fault is null) fault = witness.Fault;
            else Log.Exception(witness.Fault, feature);
        }
    }

    IEnumerator Steps(Feature feature)
    {
        if (begin(feature) is { } steps) yield return steps;
    }
}
