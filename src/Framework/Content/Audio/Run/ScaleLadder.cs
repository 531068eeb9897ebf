namespace Spindrift.Framework;

/// <summary>
/// Chooses the note of a sound that repeats: each time it sounds one step higher. At the top the melody turns, and then wanders between
/// changing notes, so that hundreds of sounds in a row stay pleasant. After a pause it starts again at the bottom.
/// </summary>
/// <param name="top">The highest step. The lowest is 0.</param>
/// <param name="pause">Seconds without the sound after which it starts again.</param>
/// <param name="softest">The volume that it comes close to when it repeats very fast.</param>
struct ScaleLadder(int top, double pause, double softest = 0.5)
{
    /// <summary>
    /// The range, in steps, that the melody keeps to once it has reached the top, and the least distance between two turns.
    /// </summary>
    const int Range = 6, Least = 2;

    readonly int _top = top;
    int _step = -1, _turn = top;
    bool _falls;
    double _last = double.NegativeInfinity;

    /// <summary>
    /// The volume for the current sound. Many sounds within a second add up, so the closer it follows the previous one, the softer it is.
    /// </summary>
    internal float Volume { get; private set; }

    internal int Next(double now)
    {
        var gap = now - _last;
        _last = now;
        Volume = (float)Math.Min(1, softest + 1.5 * gap);
        if (gap > pause) Restart();
        if (_step == _turn) Turn();
        return _step += _falls ? -1 : 1;
    }

    internal void Restart() => (_step, _turn, _falls) = (-1, _top, false);

    void Turn()
    {
        var lowest = Math.Max(0, _top - Range);
        _falls = !_falls;
        _turn = _falls ? lowest + IdleDice.Below(_step - Least - lowest + 1) : _step + Least + IdleDice.Below(_top - Least - _step + 1);
    }
}
