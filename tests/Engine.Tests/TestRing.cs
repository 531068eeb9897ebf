using System.Numerics;

namespace Spindrift.Tests;

/// <summary>A ring that turns and changes its size, in degrees and units per second.</summary>
public sealed class TestRing : Component
{
    const int Sides = 41;           // an odd number: with the gap on one side, a flat side lies straight across from it

    public float Turning, Growth, Smallest = 0.1f;

    public TestRing() => _ = new SceneObject("Ring", tag: "Ring") { Edge, this };

    public EdgeCollider Edge { get; } = new();

    /// <summary>In degrees, about the object's x axis.</summary>
    public float Gap { get; init; }

    public float Size { get => Object.Scale.X; set => Object.Scale = new Vector3(value); }

    public float Angle { init => Object.Angle = value; }

    protected override void Wake()
    {
        var points = new Vector2[Sides + 1];
        for (var i = 0; i <= Sides; i++)
        {
            var (sin, cos) = MathF.SinCos((Gap / 2 + i * (360 - Gap) / Sides) * MathF.PI / 180);
            points[i] = new Vector2(cos, sin);
        }
        Edge.SetPoints(points);
    }

    protected override void Update()
    {
        if (Turning != 0) Object.Angle += Turning * Time.Delta;
        if (Growth != 0) Size = MathF.Max(Smallest, Size + Growth * Time.Delta);
    }
}
