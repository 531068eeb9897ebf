namespace Spindrift.Engine;

/// <summary>The running tweens of a game.</summary>
sealed class Tweens
{
    readonly List<Tween> _all = [];

    internal void Add(Tween tween) => _all.Add(tween);

    internal void Step(Clock clock)
    {
        var count = _all.Count; // those that a callback starts begin in the next frame
        for (var i = 0; i < count; i++)
            if (_all[i].IsRunning) _all[i].Step(clock);
        _all.RemoveAll(static t => !t.IsRunning);
    }
}
