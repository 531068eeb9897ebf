using System.Numerics;
using System.Runtime.CompilerServices;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A ring's place on the window, in pixels, with all that is needed to draw it.</summary>
readonly ref struct RingForm
{
    public readonly Arc Arc;
    public readonly Vector2 Centre, X, Y;
    public readonly float Radius, Width, Unit, Alpha;
    public readonly FieldSheet.Tube Tube;

    public RingForm(Painter painter, Arc arc, float width, float worldScale)
    {
        var place = painter.Place;
        var scale = 1 / painter.Pixel;
        Arc = arc;
        Centre = new Vector2(place.M31, place.M32);
        X = new Vector2(place.M11, place.M12) / scale;
        Y = new Vector2(place.M21, place.M22) / scale;
        Radius = arc.Radius * scale;
        Unit = scale / worldScale;
        Width = width * Unit;
        Alpha = painter.Alpha;
        Canvas = Screen.Scale;
        Tube = FieldSheet.Current.TubeFor(Width / Canvas);
    }

    /// <summary>A ring of a picture, placed relative to the painter.</summary>
    public RingForm(Painter painter, Arc arc, Vector2 centre, float angle, float radius, float width)
    {
        var scale = 1 / painter.Pixel;
        var (sin, cos) = MathF.SinCos(angle);
        Arc = arc;
        Centre = painter.ToPixels(centre);
        (X, Y) = (new Vector2(cos, sin), new Vector2(-sin, cos));
        Radius = radius * scale;
        Width = width * scale;
        Unit = scale;
        Alpha = painter.Alpha;
        Canvas = Screen.Scale;
        Tube = FieldSheet.Current.TubeFor(Width / Canvas);
    }

    /// <summary>The share of the ring's own colours that remains. <see cref="Add"/> is added to them.</summary>
    public Vector4 Keep { get; init; }

    public Vector4 Add { get; init; }

    public float Sheen { get; init; }

    /// <summary>The plate that the ring lies on, in pixels. The ring fades at the plate's rounded corners.</summary>
    public Rect? Plate { get; init; }

    public float PlateRadius { get; init; }

    /// <summary>The pixels of a canvas unit.</summary>
    public float Canvas { get; }

    /// <summary>Whether the ring is so large that the whole window lies inside it.</summary>
    public bool IsOutside
    {
        get
        {
            var corner = Vector2.Max(Vector2.Abs(Centre), Vector2.Abs(new Vector2(Screen.Width, Screen.Height) - Centre));
            return Radius - 3 * Width > corner.Length();
        }
    }

    public Vector2 Turn(Vector2 way) => X * way.X + Y * way.Y;

    public Vector2 At(Vector2 way) => Centre + way * Radius;

    /// <summary>The visibility at a point: 1 everywhere except in the corners of the plate.</summary>
    public float Visible(Vector2 at)
    {
        if (Plate is not { } plate) return 1;
        var inCorner = Vector2.Abs(at - plate.Centre) - plate.Size / 2 + new Vector2(PlateRadius);
        if (inCorner.X <= 0 || inCorner.Y <= 0) return 1;
        return Math.Clamp((PlateRadius - inCorner.Length()) / (6 * Canvas), 0, 1);
    }

    /// <summary>The direction to a point of the ring, from its first end at 0 to its last at 1.</summary>
    public Vector2 Way(float share)
    {
        var (sin, cos) = MathF.SinCos(Arc.Start + Arc.Sweep * share);
        return Turn(new Vector2(cos, sin));
    }

    /// <summary>The number of marks that fit on the ring, at the given distance in world units when it was made.</summary>
    public int Count(float step, int least) => Math.Clamp((int)(Arc.FirstLength * Arc.Sweep / MathF.Tau / step), least, 240);
}

/// <summary>A light near a ring, in pixels.</summary>
readonly record struct RingLight(Vector2 At, float Reach, Vector4 Color)
{
    public RingLight(Vector2 at, float reach, Color color, float strength = 1)
        : this(at, reach, new Vector4(color.R, color.G, color.B, 0) * strength) { }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector4 On(Vector2 point)
    {
        var near = 1 - Vector2.Distance(point, At) / Reach;
        return near <= 0 ? Vector4.Zero : Color * (near * near);
    }
}
