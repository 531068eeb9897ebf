using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Draws the ribbon of a <see cref="Trail"/> through a list of rungs. Its own object stays at the origin of the world.</summary>
public sealed class TrailMesh : Drawable
{
    public Color Tint = Color.White;

    /// <summary>The picture that is stretched over the whole ribbon; null for none.</summary>
    public Texture? Texture;

    /// <summary>Raised when no camera sees the ribbon any more.</summary>
    public event Action? Vanished;

    public List<Rung> Rungs { get; } = new(100);

    public override Rect WorldBounds
    {
        get
        {
            if (Rungs.Count == 0) return base.WorldBounds;
            Vector2 min = Rungs[0].Left, max = min;
            foreach (var (left, right, _, _) in Rungs)
                (min, max) = (Vector2.Min(min, Vector2.Min(left, right)), Vector2.Max(max, Vector2.Max(left, right)));
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    protected override void LeftView() => Events.Tell(Vanished);

    protected override void Draw(Painter painter)
    {
        if (Rungs.Count < 2) return;
        painter.Use(Texture);
        var patch = painter.Take(2 * Rungs.Count, 6 * (Rungs.Count - 1));
        for (var i = 0; i < Rungs.Count; i++)
        {
            var (left, right, color, along) = Rungs[i];
            var ink = Ink.Pack(color * Tint, painter.Alpha);
            patch.Vertices[2 * i] = new Vertex(painter.ToPixels(left), Texture is null ? Painter.White : new Vector2(along, 0), ink);
            patch.Vertices[2 * i + 1] = new Vertex(painter.ToPixels(right), Texture is null ? Painter.White : new Vector2(along, 1), ink);
        }
        Painter.StripIndices(patch, Rungs.Count, 2);
    }

    /// <param name="Along">The position along the ribbon: 0 at the newest rung, 1 at the oldest.</param>
    public readonly record struct Rung(Vector2 Left, Vector2 Right, Color Color, float Along);
}
