using System.Numerics;

namespace Spindrift.Tests;

public class ShapeTests
{
    static readonly Dictionary<string, (Action<Painter> Draw, float Area)> s_shapes = new()
    {
        ["rectangle"] = (p => p.Round(new Rect(0, 0, 60, 40), 0, Color.White), 2400),
        ["rounded"] = (p => p.Round(new Rect(0, 0, 60, 40), 12, Color.White), 2400 - (4 - MathF.PI) * 144),
        ["leaf"] = (p => p.Round(new Rect(0, 0, 60, 40), new Corners(20, 0, 20, 0), Color.White), 2400 - (2 - MathF.PI / 2) * 400),
        ["three colours"] = (p => p.Round(new Rect(0, 0, 60, 40), 12, new Paint(Color.White, Color.Black, 0.1f, Color.White)),
            2400 - (4 - MathF.PI) * 144),
        ["circle"] = (p => p.Circle(default, 20, Color.White), MathF.PI * 400),
        ["frame"] = (p => p.Frame(new Rect(0, 0, 60, 40), 0, 5, Color.White), 2400 - 1500),
        ["round frame"] = (p => p.Frame(new Rect(0, 0, 60, 40), 20, 4, Color.White),
            2400 - (4 - MathF.PI) * 400 - (52 * 32 - (4 - MathF.PI) * 256)),
        ["line"] = (p => p.Line([new(0, 0), new(50, 0)], 8, Color.White), 400 + MathF.PI * 16),
        ["hairline"] = (p => p.Line(new(0, 0), new(100, 0), 0.5f, Color.White), 50),
        ["bent line"] = (p => p.Line([new(0, 0), new(50, 0), new(50, 50)], 8, Color.White), 800 - 16 + MathF.PI * (16 + 4)),
        ["closed line"] = (p => p.Line([new(0, 0), new(50, 0), new(50, 50), new(0, 50)], 8, Color.White, loops: true),
            58 * 58 - 42 * 42 - (4 - MathF.PI) * 16),
        ["arc"] = (p => p.Arc(default, 30, 8, 20, 180, Color.White), MathF.PI * 30 * 8 + MathF.PI * 16),
        ["cut arc"] = (p => p.Arc(default, 30, 8, 20, -180, Color.White, roundEnds: false), MathF.PI * 30 * 8),
        ["ring"] = (p => p.Ring(default, 30, 8, Color.White), 2 * MathF.PI * 30 * 8),
        ["sector"] = (p => p.Sector(default, 30, 90, -270, Color.White), MathF.PI * 900 * 0.75f),
        ["triangle"] = (p => p.Polygon([new(0, 0), new(0, 40), new(60, 0)], Color.White), 1200),
        ["gradient"] = (p => p.Radial(default, 30, [(0, Color.White), (0.5f, Color.Black), (1, Color.White)]), MathF.PI * 900),
    };

    public static TheoryData<string> Names => [.. s_shapes.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_shape_covers_its_area_at_any_scale(string name)
    {
        var (draw, area) = s_shapes[name];
        foreach (var scale in new[] { 0.5f, 1, 7 }) Assert.Equal(1, Covered(draw, scale) / (area * scale * scale), 0.035f);
        Assert.InRange(Covered(draw, 0.002f), 0, 1);
        Assert.InRange(Covered(draw, 1e5f), 1e10f, 1e15f);
    }

    [Fact]
    public void A_full_frame_allocates_nothing_the_second_time()
    {
        var painter = new Painter();
        Fill(painter);
        Assert.Equal(0, Garbage.Of(() => Fill(painter)));
    }

    static void Fill(Painter painter)
    {
        painter.Begin();
        for (var i = 0; painter.Indices.Length < 40_000 * 3; i++)
        {
            painter.Clip = i % 40 == 0 ? new Rect(0, 0, i + 1, 9) : null;
            painter.Round(new Rect(0, 0, 300, 150), 48, new Paint(Color.White, Color.Black, 0.26f, Color.White));
            painter.Frame(new Rect(0, 0, 300, 150), 48, 3, Color.White);
            painter.Arc(default, 300, 8, 20, 180, Color.White);
            painter.Line([new(0, 0), new(50, 0), new(50, 50)], 8, Color.White);
        }
        painter.End();
    }

    static float Covered(Action<Painter> draw, float scale)
    {
        var painter = new Painter();
        painter.Begin();
        painter.Place = Matrix3x2.CreateRotation(0.4f) * Matrix3x2.CreateScale(-scale, scale) * Matrix3x2.CreateTranslation(300, 200);
        draw(painter);
        painter.End();
        return Coverage.Of(painter);
    }
}
