using System.Numerics;

namespace Spindrift.Framework;

/// <summary>When a destination plays its animation. For a flight away from it, that is always at the start.</summary>
public enum FlyingRewardNotificationType
{
    AfterAllObjects = 0,
    AfterFirstObject = 1,
    DoNotNotify = 2,
}

/// <summary>
/// Settings for the flight of a batch of objects. Curves run from 0 to 1 over one object's flight. Lengths are canvas units in the user
/// interface, otherwise world units.
/// </summary>
public sealed record FlyingRewardParametersPreset
{
    public string presetName = "";

    /// <summary>The delay before the batch, and the duration of one object's flight, in seconds.</summary>
    public float delay, flyTime;

    /// <summary>If above 0, the duration is calculated from it.</summary>
    public float velocity;

    /// <summary>The share of the distance covered.</summary>
    public Curve moveCurve = Curve.Line(0, 1);

    /// <summary>The deviation from the straight line: upwards if the flight is mostly horizontal, otherwise to the right.</summary>
    public Curve flyCurve = Curve.Constant(0);

    /// <summary>The rotation in radians.</summary>
    public Curve rotationCurve = Curve.Constant(0);

    public Vector3 scaleTo;

    /// <summary>The progress from the object's own scale to <see cref="scaleTo"/>.</summary>
    public required Curve scaleCurve;

    public int amountObjects = 1;
    public FlyingRewardNotificationType notify;

    /// <summary>Object i of n starts after <c>delaysCurve(i / n) * delayBetweenObjects * n</c> seconds.</summary>
    public float delayBetweenObjects;

    public Curve delaysCurve = Curve.Line(0, 1);

    /// <summary>Whether the velocity applies to the length of the curved path.</summary>
    public bool calculatePathAlongCurve;

    /// <summary>Whether objects point in the direction of flight, and whether they rotate by <see cref="rotationCurve"/>.</summary>
    public bool useRotation, useZRotation;

    /// <summary>How far the objects burst apart at the start.</summary>
    public float burst;

    /// <summary>Whether to always fly away from the destination.</summary>
    public bool reverse;
}
