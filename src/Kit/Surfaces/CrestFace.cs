using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The crest of a rare card, around the middle of its box.</summary>
public sealed class CrestFace : PartFace
{
    public Crest Crest;

    public Color Color = Palette.Coral;

    static readonly Vector2[] s_horns =
        [new(-0.5f, -0.28f), new(-0.42f, 0.2f), new(-0.2f, 0), new(0, 0.28f), new(0.2f, 0), new(0.42f, 0.2f), new(0.5f, -0.28f)];
    static readonly Vector2[] s_light = [new(-0.18f, -0.09f), new(0, 0.28f), new(0.18f, -0.09f)];

    Sprite? _crown;

    /// <summary>How far a crest 130 high stands above the edge of its card, so that it leaves the word below it free.</summary>
    public static float Above(Crest crest) => crest == Crest.Diamond ? 65 : 84;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var size = MathF.Min(area.Width, area.Height);
        if (Crest == Crest.Diamond) DrawDiamond(painter, area.Centre, size * 0.16f);
        else if (Crest == Crest.Horns) DrawHorns(painter, area.Centre, size);
        else if (Crest == Crest.Crown && (_crown ??= Sheet.Current.Find(Icons.Crown)) is { } crown)
            painter.Picture(crown, area.Grown((size - area.Width) / 2), Ink.Pack(Color.White, painter.Alpha));
    }

    void DrawDiamond(Painter painter, Vector2 at, float half)
    {
        var place = painter.Place;
        painter.Place = Matrix3x2.CreateRotation(MathF.PI / 4) * Matrix3x2.CreateTranslation(at) * place;
        var area = new Rect(-half, -half, half * 2, half * 2);
        Relief.Outline(painter, area, half * 0.3f, half * 0.3f);
        painter.Place = place;
        Vector2 up = new(0, half * 1.3f), right = new(half * 1.3f, 0);
        painter.Polygon([at + up, at + right, at - up, at - right],
            new Paint(Color.Mix(Color, Color.White, 0.45f), Color, 0.45f, Color.Shade(0.75f)));
    }

    void DrawHorns(Painter painter, Vector2 at, float size)
    {
        Span<Vector2> points = stackalloc Vector2[7];
        for (var i = 0; i < points.Length; i++) points[i] = at + s_horns[i] * size;
        painter.Line(points, size * 0.1f, Palette.Abyss0, loops: true);
        for (var i = 0; i < 6; i++) painter.Polygon([at + new Vector2(0, -0.28f) * size, points[i], points[i + 1]], Color);
        for (var i = 0; i < 3; i++) points[i] = at + s_light[i] * size;
        painter.Polygon(points[..3], Palette.CoralHi);
    }
}
