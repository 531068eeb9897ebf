/*
 * Paints one sheet that exercises the painter: fills, gradients, rounded boxes, frames, arcs,
 * lines, polygons, shadows and glows. Build puts a Sample on a full-size canvas, and its Draw does
 * the painting in rows at fixed coordinates. The shared state is painter.Place, the transform for
 * what follows, so the order of statements matters. Draw first moves the origin to the corner of
 * its box, later shifts it and back, and finally replaces it for each of the scaled buttons.
 */
using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Every shape that can be painted.</summary>
static class Shapes
{
    internal static SceneObject Build() => new("Shapes", Box.Fill()) { new Canvas(), new Sample() };

    sealed class Sample : Drawable
    {
        static readonly Color s_hi = Color.Hex("#FFDC7A"), s_base = Color.Hex("#FFB52E"), s_lo = Color.Hex("#F58A14"),
            s_lip = Color.Hex("#9C4608"), s_dark = Color.Hex("#020C12"), s_lamp = Color.Hex("#FFF4DE"), s_mint = Color.Hex("#2FD79B"),
            s_coral = Color.Hex("#FF5F4E"), s_foam = Color.Hex("#A9E4DE");

        /// <summary>
        /// Stops run in ascending order from 0 to 1. Draw also takes the last one, by index 3, as
        /// its background, so adding or removing a stop means adjusting that index.
        /// </summary>
        static readonly (float At, Color Color)[] s_sea =
        [
            (0, Color.Hex("#155264")), (0.28f, Color.Hex("#0C3545")), (0.62f, Color.Hex("#07202C")), (1, Color.Hex("#030F16")),
        ];

        static readonly (float At, Color Color)[] s_ball = [(0, Color.White), (0.6f, Color.Hex("#FFE2A6")), (1, Color.Hex("#FFB84A"))];

        static readonly Vector2[] s_zigzag = [new(60, 1040), new(200, 1180), new(260, 1020), new(420, 1160), new(450, 1030)];

        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            // The plain fill has the colour in which the gradient ends, so no seam shows where the
            // circle of radius 1150 stops short of the area.
            painter.Fill(area, s_sea[3].Color);
            painter.Radial(area.Centre, 1150, s_sea);
            // The new translation stands on the left, so it applies before the existing transform,
            // and everything below can use coordinates relative to the box.
            painter.Place = Matrix3x2.CreateTranslation(area.X, area.Y) * painter.Place;

            Button(painter, new Rect(60, 1660, 300, 150), 48);
            Button(painter, new Rect(400, 1680, 200, 110), 32);
            painter.Round(new Rect(640, 1660, 180, 150), new Corners(60, 0, 60, 0), new Paint(s_mint, s_dark));
            painter.Round(new Rect(860, 1660, 150, 150), Corners.Top(40), s_coral);

            painter.Frame(new Rect(60, 1440, 300, 150), 44, 6, s_foam);
            painter.Frame(new Rect(400, 1440, 200, 150), 10, 24, new Paint(s_hi, s_coral));
            painter.Frame(new Rect(640, 1440, 180, 150), new Corners(75, 20, 0, 40), 3, s_lamp);
            painter.Frame(new Rect(860, 1440, 150, 150), 0, 1, s_lamp);

            painter.Circle(new Vector2(130, 1320), 60, new Paint(s_mint, s_lip));
            painter.Radial(new Vector2(290, 1320), 60, s_ball);
            painter.Ring(new Vector2(450, 1320), 50, 16, s_coral);
            painter.Arc(new Vector2(610, 1320), 50, 16, 60, 290, new Paint(s_mint, s_coral));
            painter.Arc(new Vector2(770, 1320), 50, 16, 90, -200, s_lamp, roundEnds: false);
            painter.Sector(new Vector2(890, 1320), 60, 90, -130, s_foam.Fade(0.5f));
            painter.Sector(new Vector2(1010, 1320), 50, 90, 250, s_foam.Fade(0.5f));

            painter.Line(s_zigzag, 26, new Paint(s_coral, s_hi));
            // Moves the zigzag 480 to the right for a closed, translucent copy with a thin open
            // line over it. The opposite translation afterwards restores the transform; without it
            // the polygons and all that follows up to the scaled buttons would be shifted too.
            painter.Place = Matrix3x2.CreateTranslation(480, 0) * painter.Place;
            painter.Line(s_zigzag, 26, s_foam.Fade(0.5f), loops: true);
            painter.Line(s_zigzag, 2, s_lamp);
            painter.Place = Matrix3x2.CreateTranslation(-480, 0) * painter.Place;

            painter.Polygon([new(60, 800), new(200, 780), new(240, 900), new(140, 970), new(40, 900)], s_coral);
            painter.Polygon([new(300, 800), new(360, 960), new(420, 800)], new Paint(s_lamp, s_coral));
            // Goes from barely visible to clearly visible sizes: the radius is 0.125 times (i + 1)
            // squared, from 0.125 to 18, and the line width grows from 0.5 to 6.
            for (var i = 0; i < 12; i++)
            {
                painter.Circle(new Vector2(480 + i * 44, 940), 0.25f * (i + 1) * (i + 1) * 0.5f, s_lamp);
                painter.Line(new Vector2(480 + i * 44, 800), new Vector2(500 + i * 44, 890), 0.5f + i * 0.5f, s_lamp);
            }

            // Each shadow is painted before its shape, which then covers the middle. The second
            // shadow is also moved by 20 and made slightly smaller than its shape.
            painter.Shadow(new Rect(60, 560, 300, 150), 44, 50, Color.Black);
            painter.Round(new Rect(60, 560, 300, 150), 44, s_foam);
            painter.Shadow(new Rect(60, 380, 300, 130).Grown(-2), 64, 20, Color.Black);
            painter.Round(new Rect(60, 400, 300, 130), 64, s_mint);
            painter.Glow(new Vector2(560, 630), 130, Paint.Light(s_base));
            painter.Glow(new Vector2(840, 630), 130, s_coral);

            for (var i = 0; i < 4; i++)
            {
                // The scales are 0.1, 0.22, 0.484 and about 1.065, at x = 60, 160, 460 and 960, as
                // the squared index widens the gaps for the growing buttons.
                var scale = 0.1f * MathF.Pow(2.2f, i);
                // Assigned afresh instead of multiplied onto the current value, so the buttons do
                // not accumulate each other's transforms. View has to supply the box offset and
                // the object's world transform again.
                painter.Place = Matrix3x2.CreateRotation(0.2f) * Matrix3x2.CreateScale(scale)
                    * Matrix3x2.CreateTranslation(60 + 100 * i * i, 240) * View(area);
                Button(painter, new Rect(0, 0, 300, 150), 48);
            }
        }

        Matrix3x2 View(Rect area)
        {
            var w = Object.World;
            // Reduces the 4x4 world matrix to its flat part: the upper left 2x2 block, and the
            // translation from M41 and M42. Depth is dropped.
            return Matrix3x2.CreateTranslation(area.X, area.Y) * new Matrix3x2(w.M11, w.M12, w.M21, w.M22, w.M41, w.M42);
        }

        static void Button(Painter painter, Rect face, float radius)
        {
            // Three layers, back to front. The lip is the face shifted by 12, and the dark outline
            // surrounds both by 5: it starts at 12 + 5 = 17 before the face and is 12 + 5 + 5 = 22
            // taller.
            painter.Round(face.Grown(5) with { Y = face.Y - 17, Height = face.Height + 22 }, radius + 5, s_dark);
            painter.Round(face with { Y = face.Y - 12 }, radius, s_lip);
            painter.Round(face, radius, new Paint(s_hi, s_base, 0.26f, s_lo));
        }
    }
}
