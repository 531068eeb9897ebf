/*
 * Builds a jagged line on a key press, from the ball's position through one point for each ring
 * found, and hands it to the line renderer.
 */
using System.Numerics;
using Spindrift.DebugTools;

namespace Spindrift.Dormant;

/// <summary>Key for testing: L draws lightning from the ball through the remaining rings.</summary>
public sealed class TestLighting : Component
{
    public required LineRenderer lineRenderer;
    public int chainLength = 5;
    public Vector3[] points = [];

    protected override void Update()
    {
        if (!Trial.Pressed('L') || LevelManager.Instance is not { } level) return;
        var rings = level.GetFirstRings(chainLength);
        points = new Vector3[rings.Count + 1];
        points[0] = level.PlayerPosition();
        var degrees = Dice.Range(0f, 360f);
        for (var i = 0; i < rings.Count; i++)
        {
            // The angle carries over, so each point turns at most 20 degrees from the last.
            degrees += Dice.Range(-20, 20);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            // At 90 degrees a Scale of 2 gives about (0, 2, 0).
            points[i + 1] = new Vector3(cos, sin, 0) * rings[i].Scale;
        }
        lineRenderer.SetPoints(points);
    }
}
