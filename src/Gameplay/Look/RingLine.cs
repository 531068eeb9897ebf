using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>What a ring is. Each kind has a shape of its own, so that colours stay free.</summary>
[Flags]
public enum RingMarks
{
    None = 0,

    /// <summary>No way out: riveted, with a steel clasp on the seam.</summary>
    Solid = 1,

    /// <summary>Dark dashes.</summary>
    Bomb = 2,

    /// <summary>Two thin lines beside it.</summary>
    Gate = 4,

    /// <summary>The ticks of a clock face.</summary>
    Clock = 8,

    /// <summary>White crystals.</summary>
    Frost = 16,

    /// <summary>Flames outside.</summary>
    Burn = 32,
}

/// <summary>The line of a ring with everything about it that shows. <see cref="RingMaterial"/> draws it.</summary>
public sealed class RingLine : LineRenderer
{
    public RingMarks Marks;

    /// <summary>How many rings lie between this one and the ball. The current ring, at 0, glows; distant ones sink into the dark.</summary>
    public int Depth;

    internal readonly Arc Arc = new();

    float _shownDepth = -1;

    /// <summary>Follows <see cref="Depth"/> within a quarter of a second, so that the rings light up one after another.</summary>
    internal float ShownDepth
    {
        get
        {
            if (_shownDepth < 0) return _shownDepth = Depth;
            if (_shownDepth != Depth)
            {
                var step = Time.UnscaledDelta * 4;
                _shownDepth = Math.Abs(Depth - _shownDepth) <= step ? Depth : _shownDepth + MathF.CopySign(step, Depth - _shownDepth);
            }
            return _shownDepth;
        }
    }

    /// <summary>A ring that appears is at its depth at once, wherever it was used before.</summary>
    protected override void Enable()
    {
        base.Enable();
        _shownDepth = -1;
    }
}
