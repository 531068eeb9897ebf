using System.Numerics;

namespace Spindrift.Framework;

/// <summary>When a destination plays its animation. Of a flight away from it, it is told at the start.</summary>
public enum FlyingRewardNotificationType
{
    AfterAllObjects = 0,
    AfterFirstObject = 1,
    DoNotNotify = 2,
}

/// <summary>
/// How a batch of objects flies. Curves are read from 0 to 1 over the flight of one object; lengths are canvas units in the user
/// interface, and world units elsewhere.
/// </summary>
public sealed record FlyingRewardParametersPreset
{
    public string presetName = "";

    /// <summary>Seconds before the batch, and of one object's flight.</summary>
    public float delay, flyTime;

    /// <summary>Above 0 it decides the time.</summary>
    public float velocity;

    /// <summary>The share of the way.</summary>
    public Curve moveCurve = Curve.Line(0, 1);

    /// <summary>How far it leaves the straight line: upwards for a flight that is mostly sideways, else to the right.</summary>
    public Curve flyCurve = Curve.Constant(0);

    /// <summary>Radians.</summary>
    public Curve rotationCurve = Curve.Constant(0);

    public Vector3 scaleTo;

    /// <summary>The share of the way from the object's own scale to <see cref="scaleTo"/>.</summary>
    public required Curve scaleCurve;

    public int amountObjects = 1;
    public FlyingRewardNotificationType notify;

    /// <summary>Object i of n waits <c>delaysCurve(i / n) * delayBetweenObjects * n</c> seconds.</summary>
    public float delayBetweenObjects;

    public Curve delaysCurve = Curve.Line(0, 1);

    /// <summary>The velocity counts along the bow.</summary>
    public bool calculatePathAlongCurve;

    /// <summary>It turns to where it goes; it spins by <see cref="rotationCurve"/>.</summary>
    public bool useRotation, useZRotation;

    /// <summary>How far the objects jump apart at first.</summary>
    public float burst;

    /// <summary>Always away from the destination.</summary>
    public bool reverse;
}
