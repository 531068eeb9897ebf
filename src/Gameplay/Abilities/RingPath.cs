using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>The path of something that flies outwards and meets one ring after another.</summary>
sealed class RingPath
{
    /// <summary>The rings on the path. Each shot reuses the list.</summary>
    readonly List<Ring> _rings = [];
    int _next;

    /// <summary>Whether there are rings left to meet.</summary>
    internal bool IsUnderWay => _next < _rings.Count;

    internal Vector3 Tip { get; private set; }

    internal Vector3 Direction { get; private set; }

    /// <param name="most">The most rings that it can meet, counted from the innermost one that stands now.</param>
    internal void Begin(Vector3 from, Vector3 direction, IRingLevelOwner level, int most = int.MaxValue)
    {
        (Tip, Direction, _next) = (from, direction, 0);
        _rings.Clear();
        foreach (var ring in level.Rings)
            if (ring.HP > 0 && _rings.Count < most) _rings.Add(ring);
    }

    internal void GoOn(float distance) => Tip += Direction * distance;

    /// <summary>Returns the next ring once the tip has reached it, otherwise null.</summary>
    internal Ring? Meet() => IsUnderWay && _rings[_next].Scale <= Tip.Length() ? _rings[_next++] : null;

    internal void End() => _next = _rings.Count;
}
