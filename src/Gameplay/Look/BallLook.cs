using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The ball: a small warm lantern with its halos and a fading trail. A rival's ball takes a colour of its own.</summary>
public sealed class BallLook : Drawable
{
    /// <summary>The radius of the drawn disc in local units.</summary>
    public float Radius = 1.125f;

    /// <summary>The colour of a skin or of a rival's ball; white for the ball's own colours.</summary>
    public Color Tint = Color.White;

    /// <summary>The colour of a skin for the trail; null for the colour of the ball.</summary>
    public Color? TrailTint;

    /// <summary>The length of the trail, in seconds of flight.</summary>
    public float TrailTime = 0.35f;

    const int MostSteps = 64;

    /// <summary>A squashed ball swings from flat to long and back. These are its seconds, its number of swings and its strength.</summary>
    const float SquashTime = 0.35f, SquashSwings = 1.5f, SquashDepth = 0.42f;

    static readonly (float Way, Color Color)[] s_core =
    [
        (0, Palette.White), (0.12f, Palette.White), (0.5f, Color.Hex("#FFF6E2")), (0.87f, Color.Hex("#FFE2A6")), (1, Color.Hex("#FFB84A")),
    ];

    static readonly Color s_rim = Color.Hex("#A8762E"), s_outer = Color.Hex("#FF6A2A"), s_middle = Color.Hex("#FFA03C"),
        s_inner = Color.Hex("#FFE2B0");

    readonly (Vector2 At, double Time)[] _way = new (Vector2, double)[MostSteps];
    int _last = -1, _steps;
    Vector2 _squashWay;
    float _squash = 1;

    public BallLook() => Order = 10;

    /// <summary>Squashes the ball against something in the given direction. It springs back by itself.</summary>
    public void Squash(Vector3 against)
    {
        _squashWay = against.LengthSquared() < 1e-6f ? Vector2.UnitY : Vector2.Normalize(new Vector2(against.X, against.Y));
        _squash = 0;
    }

    /// <summary>Clears the trail, for a ball that is moved elsewhere.</summary>
    public void CutTrail() => _steps = 0;

    protected override void Enable() => CutTrail();

    protected override void LateUpdate()
    {
        if (Time.Delta <= 0) return;            // the trail stays while the game is paused
        if (_squash < 1) _squash = MathF.Min(1, _squash + Time.Delta / SquashTime);
        var at = Object.WorldPosition;
        _last = (_last + 1) % MostSteps;
        _way[_last] = (new Vector2(at.X, at.Y), Time.Now);
        _steps = Math.Min(_steps + 1, MostSteps);
    }

    protected override void Draw(Painter painter)
    {
        var place = painter.Place;
        var centre = new Vector2(place.M31, place.M32);
        var radius = Radius / painter.Pixel;
        if (radius < 0.5f) return;
        painter.Use(FieldSheet.Current.Texture);
        var halos = new Stamps(painter.Take(8, 12));
        Halo(ref halos, centre, radius * 11, Ink.Pack(Tinted(s_outer), 0.7f * painter.Alpha));
        Halo(ref halos, centre, radius * 4.6f, Ink.Pack(Tinted(s_middle), 0.85f * painter.Alpha));
        DrawTrail(painter, centre, radius);
        var inner = new Stamps(painter.Take(4, 6));
        Halo(ref inner, centre, radius * 3, Ink.Light(Tinted(s_inner), 0.95f * painter.Alpha));
        var flat = SquashDepth * (1 - _squash) * (1 - _squash) * MathF.Cos(MathF.Tau * SquashSwings * _squash);
        DrawCore(painter, centre, radius, Side, _squashWay, flat);
    }

    static void Halo(ref Stamps stamps, Vector2 at, float reach, uint ink) =>
        stamps.Add(FieldSheet.Glow, at, new Vector2(0, reach), reach, ink);

    Color? Side => Tint == Color.White ? null : Tint;

    Color Tinted(Color c) => DuelSideTint.Toward(c, Side);

    void DrawTrail(Painter painter, Vector2 centre, float radius)
    {
        const int Across = 4;       // soft sides around an even middle
        var now = Time.Now;
        var count = 0;
        while (count < _steps && now - _way[(_last - count + MostSteps) % MostSteps].Time < TrailTime) count++;
        if (count < 3) return;
        var unit = 1 / painter.Pixel / Object.WorldScale.X;
        var home = new Vector2(Object.WorldPosition.X, Object.WorldPosition.Y);
        var patch = painter.Take(count * Across, (count - 1) * (Across - 1) * 6);
        var side = Vector2.UnitX;
        for (var i = 0; i < count; i++)
        {
            var (at, time) = _way[(_last - i + MostSteps) % MostSteps];
            var next = _way[(_last - Math.Min(i + 1, count - 1) + MostSteps) % MostSteps].At;
            var step = at - next;
            if (step.LengthSquared() > 1e-8f) side = Vector2.Normalize(new Vector2(-step.Y, step.X));
            var age = Math.Clamp((float)(now - time) / TrailTime, 0, 1);
            var half = radius * (1 - 0.85f * age);
            var color = Color.Mix(Palette.SaffronHi, Palette.LampShade, MathF.Min(1, age * 2.5f));
            var ink = Ink.Pack(DuelSideTint.Toward(color, TrailTint ?? Side), 0.6f * MathF.Pow(1 - age, 1.2f) * painter.Alpha);
            var on = centre + (at - home) * unit;
            for (var lane = 0; lane < Across; lane++)
            {
                var (way, isEdge) = (lane * 2f / (Across - 1) - 1, lane is 0 or Across - 1);
                var place = on + side * half * way * (isEdge ? 1.15f : 1.6f);
                patch.Vertices[i * Across + lane] = new Vertex(place, FieldSheet.White, isEdge ? 0 : ink);
            }
        }
        Painter.StripIndices(patch, count, Across);
    }

    /// <summary>Draws the ball without its trail, in pixels. The glow reaches as far as the given multiple of the radius.</summary>
    internal static void DrawSign(Painter painter, Vector2 centre, float radius, float reach)
    {
        var halos = new Stamps(painter.Take(12, 18));
        Halo(ref halos, centre, radius * reach, Ink.Pack(s_outer, 0.6f * painter.Alpha));
        Halo(ref halos, centre, radius * reach * 0.6f, Ink.Pack(s_middle, 0.8f * painter.Alpha));
        Halo(ref halos, centre, radius * reach * 0.38f, Ink.Light(s_inner, 0.9f * painter.Alpha));
        DrawCore(painter, centre, radius);
    }

    /// <summary>Draws rings of colour around a light spot that sits a little up and to the left.</summary>
    static void DrawCore(Painter painter, Vector2 centre, float radius, Color? side = null, Vector2 flatWay = default, float flat = 0)
    {
        const int Spokes = 32, Rings = 7;
        var patch = painter.Take((Spokes + 1) * Rings, Spokes * (Rings - 1) * 6);
        var spot = new Vector2(-0.28f, 0.28f) * radius;
        var rim = Ink.Pack(DuelSideTint.Toward(s_rim, side), 0.9f * painter.Alpha);
        Span<uint> inks = stackalloc uint[s_core.Length];
        for (var k = 0; k < inks.Length; k++)
        {
            var (share, color) = s_core[k];
            inks[k] = Ink.Pack(Color.Mix(color, DuelSideTint.Toward(color, side), share), painter.Alpha);
        }
        for (var i = 0; i <= Spokes; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Spokes);
            var way = new Vector2(cos, sin);
            for (var k = 0; k < s_core.Length; k++)
            {
                var share = s_core[k].Way;
                patch.Vertices[i * Rings + k] =
                    new Vertex(centre + spot * (1 - share) + way * (radius - 1) * share, FieldSheet.White, inks[k]);
            }
            patch.Vertices[i * Rings + 5] = new Vertex(centre + way * radius, FieldSheet.White, rim);
            patch.Vertices[i * Rings + 6] = new Vertex(centre + way * (radius + 1.2f), FieldSheet.White, 0);
        }
        if (flat != 0) Press(patch.Vertices, centre, flatWay, flat);
        Painter.StripIndices(patch, Spokes + 1, Rings);
    }

    /// <summary>Squashes a round shape along a direction and widens it across. Negative values do the reverse.</summary>
    static void Press(Span<Vertex> vertices, Vector2 centre, Vector2 way, float flat)
    {
        foreach (ref var vertex in vertices)
        {
            var away = vertex.Place - centre;
            vertex.Place = centre + away * (1 + 0.6f * flat) - way * (Vector2.Dot(away, way) * 1.6f * flat);
        }
    }
}
