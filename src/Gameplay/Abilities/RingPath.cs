using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>The way of something that flies outwards and meets one ring after another.</summary>
sealed class RingPath
{
    /// <summary>Used again by each shot.</summary>
    readonly List<Ring> _rings = [];
    int _next;

    /// <summary>It has rings before it.</summary>
    internal bool IsUnderWay => _next < _rings.Count;

    internal Vector3 Tip { get; private set; }

    internal Vector3 Direction { get; private set; }

    /// <param name="most">How many rings it can meet; they are those that stand now, from the innermost outwards.</param>
    internal void Begin(Vector3 from, Vector3 direction, IRingLevelOwner level, int most = int.MaxValue)
    {
        (Tip, Direction, _next) = (from, direction, 0);
        _rings.Clear();
        foreach (var ring in level.Rings)
            if (ring.HP > 0 && _rings.Count < most) _rings.Add(ring);
    }

    internal void GoOn(float distance) => Tip += Direction * distance;

    /// <summary>The next ring that it has come to, if there is one.</summary>
    internal Ring? Meet() => IsUnderWay && _rings[_next].Scale <= Tip.Length() ? _rings[_next++] : null;

    internal void End() => _next = _rings.Count;
}
