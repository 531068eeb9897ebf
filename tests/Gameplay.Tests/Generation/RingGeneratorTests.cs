/*
 * Checks the geometry RingGenerator draws: an arc with its opening centred on the positive x axis,
 * given to both the line and the edge collider.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class RingGeneratorTests
{
    /// <summary>
    /// The line has one point more than there are segments. The half collider takes every second
    /// step, so 100 segments give 51 points.
    /// </summary>
    [Theory]
    [InlineData(40f, 100, true, 51)]
    [InlineData(40f, 100, false, 101)]
    [InlineData(0f, 80, true, 41)]
    [InlineData(30f, 300, false, 301)]
    public void The_arc_leaves_its_opening_around_the_x_axis(float gap, int segments, bool half, int outline)
    {
        using var game = TestGame.Start();
        var line = new LineRenderer();
        var collider = new EdgeCollider();
        var ring = new RingGenerator { m_lineRenderer = line, radius = 2, gapSize = gap, segments = segments, halfCollider = half };
        // Only the line is assigned by hand; the ring has to find the collider on its own object,
        // so both must be in the scene before generating.
        game.Add(new SceneObject("Ring") { collider, ring, new SceneObject("Mesh") { line } });

        ring.GenerateCircle();

        Assert.Equal(segments + 1, line.PointCount);
        Assert.Equal(outline, collider.Points.Length);
        Assert.False(line.Loops);
        var (sin, cos) = MathF.SinCos(gap / 2 * MathF.PI / 180);
        // The arc runs from half the gap above the axis, through (-2, 0), to half the gap below. A
        // gap of 40 at radius 2 starts near (1.88, 0.68).
        Near(new Vector2(cos, sin) * 2, collider.Points[0]);
        Near(new Vector2(cos, -sin) * 2, collider.Points[^1]);
        Near(new Vector2(-2, 0), collider.Points[outline / 2]);

        ring.ClearCircle();
        Assert.Equal(0, line.PointCount + collider.Points.Length);
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 1e-4f, $"{expected} is not {actual}");
}
