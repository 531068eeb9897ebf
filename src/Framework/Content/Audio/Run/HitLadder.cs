namespace Spindrift.Framework;

/// <summary>
/// Chooses the note of a hit: each further hit on the same ring sounds one step higher. At the top the melody goes back and forth, so that
/// rings with hundreds of hits stay pleasant. After a pause it starts again at the bottom.
/// </summary>
struct HitLadder
{
    const int Top = 10, Turn = 4;
    const double Pause = 1.6;

    int _hits;
    double _last;

    /// <summary>Seconds since the previous hit.</summary>
    internal double Gap { get; private set; }

    internal int Next(double now)
    {
        Gap = now - _last;
        _last = now;
        if (Gap > Pause) _hits = 0;
        var hit = _hits++;
        if (hit <= Top) return hit;
        var turn = (hit - Top) % (2 * Turn);
        return Top - (turn <= Turn ? turn : 2 * Turn - turn);
    }

    internal void Restart() => _hits = 0;
}
