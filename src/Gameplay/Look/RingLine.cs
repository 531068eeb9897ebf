using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The special kinds and states of a ring. Each is drawn with a shape of its own, so that it doesn't depend on colours.</summary>
[Flags]
public enum RingMarks
{
    None = 0,

    /// <summary>The ring has no opening. Drawn with rivets and a steel clasp on the seam.</summary>
    Solid = 1,

    /// <summary>Drawn with dark dashes.</summary>
    Bomb = 2,

    /// <summary>Drawn with two thin lines beside the ring.</summary>
    Gate = 4,

    /// <summary>Drawn with the ticks of a clock face.</summary>
    Clock = 8,

    /// <summary>Drawn with white crystals.</summary>
    Frost = 16,

    /// <summary>Drawn with flames outside the ring.</summary>
    Burn = 32,
}

/// <summary>The line of a ring and its marks. <see cref="RingMaterial"/> draws it.</summary>
public sealed class RingLine : LineRenderer
{
    public RingMarks Marks;

    /// <summary>The number of rings between this one and the ball. The current ring, at 0, glows; distant ones are darker.</summary>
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

    /// <summary>Resets the depth on display, so that a reused ring shows its new one at once.</summary>
    protected override void Enable()
    {
        base.Enable();
        _shownDepth = -1;
    }
}
