/*
 * Computes a zigzag outline around the object's origin and gives it to a line renderer and, on
 * request, to an edge collider. The collider is looked up on waking, so an outline generated
 * earlier reaches only the line.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Draws a toothed circle, like the core of a level.</summary>
public sealed class RingCoreGenerator : Component
{
    public LineRenderer? m_lineRenderer;
    public float innerRadius = 3;
    public float outerRadius = 5;

    /// <summary>The number of teeth.</summary>
    public int points = 100;

    public bool generateCollider;
    public float lineWidth = 0.2f;
    public Gradient lineColor = new();
    public Material? lineMaterial;

    EdgeCollider? _edgeCollider;

    public void GenerateSawCircle()
    {
        // Without a live line renderer nothing is generated, not even the collider's outline.
        if (m_lineRenderer.Live() is not { } line) return;
        var outline = new Vector2[2 * points];
        for (var i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / outline.Length);
            // Even corners are tips and odd ones notches: two points with the default radii give
            // (5, 0), (0, 3), (-5, 0), (0, -3).
            outline[i] = new Vector2(cos, sin) * (i % 2 == 0 ? outerRadius : innerRadius);
        }
        line.SetPoints([.. outline.Select(p => new Vector3(p, 0))]);
        line.Loops = true;
        line.Width = lineWidth;
        line.Gradient = lineColor;
        if (lineMaterial.Live() is { } material) line.Material = material;
        if (generateCollider) _edgeCollider?.SetPoints(outline);
    }

    protected override void Wake() => _edgeCollider = Object.Get<EdgeCollider>();
}
