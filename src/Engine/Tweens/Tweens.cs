namespace Spindrift.Engine;

/// <summary>The running tweens of a game.</summary>
sealed class Tweens
{
    readonly List<Tween> _all = [];

    internal static void Step(Clock clock) => Game.Shared<Tweens>().StepAll(clock);

    internal void Add(Tween tween) => _all.Add(tween);

    void StepAll(Clock clock)
    {
        if (_all.Count == 0) return;
        var count = _all.Count;             // those that a callback starts begin in the next frame
        for (var i = 0; i < count; i++)
            if (_all[i].IsRunning) _all[i].Step(clock);
        _all.RemoveAll(static t => !t.IsRunning);
    }
}
