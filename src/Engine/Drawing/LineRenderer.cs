using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A line through points in local coordinates, coloured along its length and drawn by its material.</summary>
public class LineRenderer : Drawable
{
    [Stored] Vector3[] _points = [];

    /// <summary>How the line is drawn; null draws a plain ribbon. All renderers that use the material share it.</summary>
    public Material? Material;

    public bool Loops;

    /// <summary>Width in world units, which does not change when the object is scaled.</summary>
    public float Width = 1;

    /// <summary>The width in the line's own coordinates, for its material to draw.</summary>
    public float LocalWidth => Width / MathF.Max(1e-6f, Object.WorldScale.X);

    /// <summary>Colours from the first point to the last.</summary>
    public Gradient Gradient = new();

    /// <summary>Overrides properties of the material for this line alone, or null.</summary>
    public PropertyBlock? Block;

    public ReadOnlySpan<Vector3> Points => _points;

    public int PointCount => _points.Length;

    /// <summary>Increases with every new set of points.</summary>
    [field: Stored]
    public int Version { get; private set; }

    public override Rect WorldBounds
    {
        get
        {
            if (_points.Length == 0) return base.WorldBounds;
            var world = Object.World;
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var point in _points)
            {
                var at = Vector3.Transform(point, world).AsVector2();
                (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
            }
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y).Grown(Width / 2);
        }
    }

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        if (_points.Length != points.Length) _points = new Vector3[points.Length];
        points.CopyTo(_points);
        Version++;
    }

    protected internal override void Draw(Painter painter)
    {
        if (_points.Length < 2 || Width <= 0) return;
        if (Material.Live() is { } material) material.Draw(this, painter);
        else Ribbon.Draw(this, painter);
    }
}
