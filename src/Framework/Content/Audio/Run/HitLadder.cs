namespace Spindrift.Framework;

/// <summary>
/// Which note a hit sounds: each one on the same ring is a step higher. Up there the melody turns back and forth,
/// so a ring that takes hundreds of hits stays pleasant. After a pause it starts again from below.
/// </summary>
struct HitLadder
{
    const int Top = 10, Turn = 4;
    const double Pause = 1.6;

    int _hits;
    double _last;

    /// <summary>Seconds since the hit before.</summary>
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
