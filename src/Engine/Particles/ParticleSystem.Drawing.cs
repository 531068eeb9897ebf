/*
 * Turns the living particles into triangles. Draw first sets the painter's place to suit the space
 * the positions are in, then lays down the streaks, and after them either one quad per particle or
 * one call to the material per particle. These loops walk the first _count entries of _particles
 * and use the same index for _ways and _custom. Nothing here moves or ages a particle.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Draws the particles directly into the frame's triangles.</summary>
public sealed partial class ParticleSystem
{
    protected internal override void Draw(Painter painter)
    {
        if (_count == 0) return;
        if (InWorld)
        {
            // World positions are first taken back into the object's space, because the painter's
            // place goes on from there. An object scaled to zero has no inverse and draws nothing.
            if (!Matrix3x2.Invert(View.Flat(Object.World), out var toWorld)) return;
            painter.Place = toWorld * painter.Place;
        }
        if (Trails is { } trails) DrawTrails(trails, painter);
        if (Material.Live() is { } material) DrawBy(material, painter);
        else DrawPictures(painter);
    }

    void DrawPictures(Painter painter)
    {
        var sprite = Sheet.Current.Find(Picture);
        painter.Use(sprite?.Texture);
        // Without a sprite the four corners share one point of the painter's white, so the
        // particle has a single plain colour.
        var uv = sprite?.Uv ?? new Rect(Painter.White.X, Painter.White.Y, 0, 0);
        Vector2 lowerLeft = new(uv.X, uv.Top), upperLeft = uv.Min, upperRight = new(uv.Right, uv.Y), lowerRight = uv.Max;
        var place = painter.Place;
        var vertices = painter.TakeQuads(_count);
        for (var i = 0; i < _count; i++)
        {
            ref readonly var p = ref _particles[i];
            var half = p.Size * (SizeOverLifetime is null ? 0.5f : SizeOverLifetime.At(p.Age) / 2);
            Vector2 along = new(half.X, 0), up = new(0, half.Y);
            if (Stretch != 1)
            {
                var speed = p.Velocity.Length();
                var way = speed > 1e-5f ? p.Velocity / speed : Vector2.UnitX;
                // Half sizes of 0.1 by 0.1 with a stretch of 3 give 0.3 along the flight and 0.1
                // across it. A particle that hardly moves points along x.
                along = way * (half.X * Stretch);
                up = new Vector2(-way.Y, way.X) * half.Y;
            }
            else if (p.Angle != 0)
            {
                var (sin, cos) = MathF.SinCos(p.Angle);
                along = new Vector2(cos, sin) * half.X;
                up = new Vector2(-sin, cos) * half.Y;
            }
            var centre = Vector2.Transform(p.Position, place);
            // These are offsets from the centre, so the place may turn and scale them but must not
            // shift them.
            along = Vector2.TransformNormal(along, place);
            up = Vector2.TransformNormal(up, place);
            var ink = Pack(ColorOf(p), painter.Alpha);
            var corners = vertices.Slice(i * 4, 4);
            corners[0] = new Vertex(centre - along - up, lowerLeft, ink);
            corners[1] = new Vertex(centre + along - up, lowerRight, ink);
            corners[2] = new Vertex(centre + along + up, upperRight, ink);
            corners[3] = new Vertex(centre - along + up, upperLeft, ink);
        }
    }

    /// <summary>Draws the streaks: brightest along the middle, fading to the sides, pointed at the end.</summary>
    void DrawTrails(ParticleTrails trails, Painter painter)
    {
        if (_ways.Length == 0) return;
        const int rows = WayPoints + 1, across = 3;
        painter.Use(null);
        // The end of the streak moves towards the last point but one until the next point is stored.
        var pause = trails.Lifetime / (WayPoints - 1);
        // With a lifetime of 0.7 the pause is 0.1 seconds; 0.04 seconds after the last store, the
        // end lies 0.4 of the way from the oldest point to the next. Without this the tail would
        // jump at each store.
        var crept = pause > 0 ? _sinceWayPoint / pause : 1;
        Span<Color> colors = stackalloc Color[rows];
        for (var i = 0; i < _count; i++)
        {
            ref readonly var p = ref _particles[i];
            var way = Way(i);
            var color = trails.ColorOverLifetime.At(p.Age, p.Dice);
            if (trails.InheritsColor) color = color * ColorOf(p);
            // Without a random part these colours depend on the row alone, so those worked out for
            // the first particle serve the rest.
            if (i == 0 || trails.ColorOverTrail.IsDrawn)
                for (var row = 0; row < rows; row++) colors[row] = trails.ColorOverTrail.At((float)row / (rows - 1), p.Dice);
            var half = p.Size.Y / 2 * (SizeOverLifetime?.At(p.Age) ?? 1);
            var patch = painter.Take(rows * across, (rows - 1) * (across - 1) * 6);
            var side = Vector2.Zero;
            var before = p.Position;
            for (var row = 0; row < rows; row++)
            {
                var at = row == 0 ? p.Position : way[row - 1];
                if (row == rows - 1) at = Vector2.Lerp(at, way[row - 2], crept);
                // The step points from the older point to the newer in each row, the first
                // included, so left and right do not swap. Points that coincide keep the side of
                // the row before.
                var step = (row == 0 ? way[0] : before) - at;
                if (row == 0) step = -step;
                if (step.LengthSquared() > 1e-10f) side = Vector2.Normalize(new Vector2(-step.Y, step.X)) * (half * (rows - row) / rows);
                var ink = Pack(color * colors[row], painter.Alpha);
                patch.Vertices[row * across] = new Vertex(painter.ToPixels(at + side), Painter.White, 0);
                patch.Vertices[row * across + 1] = new Vertex(painter.ToPixels(at), Painter.White, ink);
                patch.Vertices[row * across + 2] = new Vertex(painter.ToPixels(at - side), Painter.White, 0);
                before = at;
            }
            Painter.StripIndices(patch, rows, across);
        }
    }

    void DrawBy(ParticleMaterial material, Painter painter)
    {
        var place = painter.Place;
        for (var i = 0; i < _count; i++)
        {
            ref readonly var p = ref _particles[i];
            // Built from the saved place each time; starting from the painter's current one would
            // pile up the turns and shifts of earlier particles.
            painter.Place = Matrix3x2.CreateRotation(p.Angle) * Matrix3x2.CreateTranslation(p.Position) * place;
            material.Draw(new ParticleLook
            {
                Size = p.Size * (SizeOverLifetime?.At(p.Age) ?? 1),
                Color = ColorOf(p),
                Custom1 = _custom[0].Length > 0 ? _custom[0][i] : default,
                Custom2 = _custom[1].Length > 0 ? _custom[1][i] : default,
            }, painter);
        }
    }

    Color ColorOf(in Particle p) => ColorOverLifetime is { } over ? p.Color * over.At(p.Age, p.Dice) : p.Color;

    uint Pack(in Color color, float alpha) => IsLight ? Ink.Light(color, alpha) : Ink.Pack(color, alpha);
}
