using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>One ring of a level, authored, generated or read from a file. Angles are in degrees, sizes in world units.</summary>
public sealed class RingModel
{
    public double hp = 1000;

    public bool useRotate;

    /// <summary>Makes the ring turn only while it is the innermost one with hit points left.</summary>
    public bool useRotateIfCurrent;

    /// <summary>Degrees per second; clockwise on screen when positive.</summary>
    public float rotateSpeed = 50;

    public bool useDecreaseScale;

    /// <summary>Makes the ring shrink only while it is the innermost one with hit points left.</summary>
    public bool useDecreaseIfCurrent;

    /// <summary>Scale lost per second; twice as much once the ring is small.</summary>
    public float decreaseSpeed = 1;

    /// <summary>Makes the ring also shrink by itself while it is larger than <see cref="minRadiusAutoDecrease"/>.</summary>
    public bool useAutoScaleCorrect;

    public float autoDecreaseSpeed = 1;

    public float minRadiusAutoDecrease = 2;

    /// <summary>The least distance in scale to the next ring inside.</summary>
    public float space = 0.5f;

    public bool allowPlaceSpikes;

    /// <summary>Makes the ring a bomb: once hit while it is the current ring, it counts down and then rushes inwards.</summary>
    public bool isBomb;

    /// <summary>Scale that a bomb loses per second once its countdown has ended.</summary>
    public float bombDecreaseSpeed = 5;

    /// <summary>The countdown of a bomb in seconds.</summary>
    public float boomTime = 15;

    /// <summary>The width of the opening in degrees; 0 for a closed ring.</summary>
    public float gapSize = 40;

    /// <summary>Marks the ring at the end of a section of an endless run, or the guardian of a dungeon.</summary>
    public bool isGate;

    /// <summary>Marks a ring that gives extra time in a timed run.</summary>
    public bool isClock;

    /// <summary>Multiplies <see cref="radius"/>; the line keeps its width.</summary>
    public float scale = 2;

    public Vector3 rotation;

    public float radius = 1;

    /// <summary>The number of straight pieces that the arc is drawn with.</summary>
    public int segments = 100;

    /// <summary>Gives the collider half as many pieces as the drawn arc.</summary>
    public bool halfCollider = true;

    public float lineWidth = 0.2f;

    /// <summary>The colours along the arc. The gradient belongs to the model.</summary>
    public Gradient lineColor = new();

    /// <summary>
    /// Whether the ring can be built and a ball can get past it. A damaged file may hold any number, and one far off would lock the player
    /// out of its level for good. No level comes near these limits.
    /// </summary>
    public bool IsPlayable =>
        hp is > 0 and < 1e18
        && segments is > 0 and <= 1000
        && scale is > LevelRingsGenerator.PlayerDeathRingScale and < 100 && radius is >= 0 and < 100 && space is >= 0 and < 100
        && gapSize is >= 0 and < 360 && lineWidth is >= 0 and < 10
        && decreaseSpeed is >= 0 and < 10 && autoDecreaseSpeed is >= 0 and < 10 && bombDecreaseSpeed is >= 0 and < 100
        && float.IsFinite(rotateSpeed + minRadiusAutoDecrease + boomTime + rotation.X + rotation.Y + rotation.Z);
}
