using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>One ring of a level: authored, generated or read from a file. Angles are in degrees, sizes in world units.</summary>
public sealed class RingModel
{
    public double hp = 1000;

    public bool useRotate;

    /// <summary>It turns only while it is the innermost ring that still has hit points.</summary>
    public bool useRotateIfCurrent;

    /// <summary>Degrees per second; clockwise on screen when positive.</summary>
    public float rotateSpeed = 50;

    public bool useDecreaseScale;

    /// <summary>It shrinks only while it is the innermost ring that still has hit points.</summary>
    public bool useDecreaseIfCurrent;

    /// <summary>Scale lost per second; twice as much once the ring is small.</summary>
    public float decreaseSpeed = 1;

    /// <summary>The ring also shrinks by itself while it is larger than <see cref="minRadiusAutoDecrease"/>.</summary>
    public bool useAutoScaleCorrect;

    public float autoDecreaseSpeed = 1;

    public float minRadiusAutoDecrease = 2;

    /// <summary>Least distance in scale to the ring inside this one.</summary>
    public float space = 0.5f;

    public bool allowPlaceSpikes;

    /// <summary>Hit while current, it counts down and then rushes inwards.</summary>
    public bool isBomb;

    /// <summary>Scale lost per second once the countdown has ended.</summary>
    public float bombDecreaseSpeed = 5;

    /// <summary>Countdown in seconds.</summary>
    public float boomTime = 15;

    /// <summary>Width of the opening; 0 is a closed ring.</summary>
    public float gapSize = 40;

    /// <summary>The ring at the end of a stretch of an endless run, or the guardian of a dungeon.</summary>
    public bool isGate;

    /// <summary>Gives time in a timed run.</summary>
    public bool isClock;

    /// <summary>Multiplies <see cref="radius"/>; the line keeps its width.</summary>
    public float scale = 2;

    public Vector3 rotation;

    public float radius = 1;

    /// <summary>Straight pieces that the arc is drawn with.</summary>
    public int segments = 100;

    /// <summary>The outline that the ball meets has half as many pieces as the drawn one.</summary>
    public bool halfCollider = true;

    public float lineWidth = 0.2f;

    /// <summary>Colours along the arc. The model owns it.</summary>
    public Gradient lineColor = new();

    /// <summary>
    /// The ring can be built, and a ball can get past it. A damaged file may bring any number, and one that is far out would close
    /// its level for good. No level comes near these limits.
    /// </summary>
    public bool IsPlayable =>
        hp is > 0 and < 1e18
        && segments is > 0 and <= 1000
        && scale is > LevelRingsGenerator.PlayerDeathRingScale and < 100 && radius is >= 0 and < 100 && space is >= 0 and < 100
        && gapSize is >= 0 and < 360 && lineWidth is >= 0 and < 10
        && decreaseSpeed is >= 0 and < 10 && autoDecreaseSpeed is >= 0 and < 10 && bombDecreaseSpeed is >= 0 and < 100
        && float.IsFinite(rotateSpeed + minRadiusAutoDecrease + boomTime + rotation.X + rotation.Y + rotation.Z);
}
