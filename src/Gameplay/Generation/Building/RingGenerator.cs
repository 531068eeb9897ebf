/*
 * Turns a radius, an opening and a number of pieces into points on an arc, used for both the drawn
 * line and the collider. RingFactory.Configure fills in the public fields and then calls
 * GenerateCircle; until that call they have no effect. Arc works in the ring's own space, so the
 * object's scale and rotation play no part in it.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Draws a ring as an open arc and gives it the outline that the ball meets. The opening is centred on the ring's own x axis.
/// </summary>
public sealed class RingGenerator : Component
{
    const int MostOnStack = 256;

    public LineRenderer? m_lineRenderer;
    public float radius = 5;

    /// <summary>The width of the opening in degrees.</summary>
    public float gapSize = 30;

    public int segments = 100;
    public bool halfCollider = true;
    public float lineWidth = 0.2f;
    public Gradient lineColor = new();
    public Material? lineMaterial;

    EdgeCollider? _edgeCollider;

    public LineRenderer? LineRenderer => m_lineRenderer;

    EdgeCollider? Collider => _edgeCollider ??= Object.Get<EdgeCollider>();

    public void SetLineRenderer(LineRenderer line) => m_lineRenderer = line;

    public void GenerateCircle()
    {
        if (m_lineRenderer.Live() is not { } line) return;
        // An arc of n pieces has n + 1 points, so 255 pieces just fit on the stack.
        Span<Vector2> outline = segments < MostOnStack ? stackalloc Vector2[MostOnStack] : new Vector2[segments + 1];
        Span<Vector3> points = segments < MostOnStack ? stackalloc Vector3[MostOnStack] : new Vector3[segments + 1];

        outline = Arc(outline, segments);
        points = points[..outline.Length];
        for (var i = 0; i < points.Length; i++) points[i] = new Vector3(outline[i], 0);
        line.SetPoints(points);
        line.Loops = false;
        line.Width = lineWidth;
        line.Gradient = lineColor;
        if (lineMaterial.Live() is { } material) line.Material = material;

        // Arc overwrites the outline buffer here, so the line's points must have been copied out
        // before.
        Collider?.SetPoints(halfCollider ? Arc(outline, segments / 2) : outline);
    }

    /// <summary>Gives the whole ring one colour.</summary>
    public void Coloring(Color color)
    {
        // A new gradient is needed because the current one may belong to the ring's model.
        lineColor = new Gradient(color, color);
        if (m_lineRenderer.Live() is { } line) line.Gradient = lineColor;
    }

    public void ClearCircle()
    {
        m_lineRenderer.Live()?.SetPoints([]);
        Collider?.SetPoints([]);
    }

    protected override void Wake() => _ = Collider;

    Span<Vector2> Arc(Span<Vector2> points, int pieces)
    {
        if (pieces < 1) return [];
        var first = gapSize / 2;
        // A gap of 30 with 100 pieces runs from 15 to 345 degrees in steps of 3.3. With no gap the
        // last point meets the first.
        var step = (360 - gapSize) / pieces;
        for (var i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos((first + i * step) * (MathF.PI / 180));
            points[i] = new Vector2(cos, sin) * radius;
        }
        return points[..(pieces + 1)];
    }
}
