/*
 * Checks what sprites, gradients and lines turn into once drawn, mostly by reading the painter's
 * calls and vertices. Most expected values are worked out by hand from small inputs. Vertex
 * colours are packed with alpha in the highest byte and red in the lowest, so opaque red is
 * 0xFF0000FF. Tests that go through a game set the camera's half height to half the screen's,
 * which makes one world unit one pixel.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class DrawingTests
{
    [Fact]
    public void A_sprite_cut_from_a_texture_is_drawn_around_its_pivot_and_knows_its_bounds()
    {
        using var game = TestGame.Start();
        var texture = new Texture(8, 4, new byte[8 * 4 * 4]);
        // The pivot is the middle of the left edge. At scale 100 each pixel of the part is one
        // unit, so it reaches 4 to the right and 1 up and down. Turned by 90 degrees about (10,
        // 20), that becomes x from 9 to 11 and y from 20 to 24.
        var sprite = Sprite.Part(texture, new Rect(2, 1, 4, 2), new Vector2(0, 0.5f));
        var picture = new SpriteRenderer { Sprite = sprite, Color = new Color(1, 0, 0) };
        game.Add(new SceneObject("Camera") { new Camera { HalfHeight = Screen.Height / 2f } });
        game.Add(new SceneObject("Tile", at: new Vector3(10, 20, 0), scale: 100, angle: 90) { picture });

        var bounds = picture.WorldBounds;
        Assert.True(Near.Same(new Vector2(9, 20), bounds.Min) && Near.Same(new Vector2(11, 24), bounds.Max), $"{bounds}");

        var painter = game.Draw();
        Assert.Same(texture, painter.Calls[0].Texture);
        Assert.Equal(0xFF0000FF, painter.Vertices[0].Color);
        Assert.Equal(new Vector2(0.25f, 0.75f), painter.Vertices[0].Texture);       // the lower left corner of the part, from the texture's top
        // The opposite corner: 6 of 8 pixels across is 0.75, and 3 of 4 up from the bottom is 0.25
        // from the top.
        Assert.Equal(new Vector2(0.75f, 0.25f), painter.Vertices[2].Texture);

        picture.Sprite = null;
        Assert.Equal(0, game.Draw().Calls.Length);
    }

    [Fact]
    public void Plain_shapes_stay_white_after_a_picture_from_another_texture()
    {
        var painter = new Painter();
        painter.Begin();
        painter.Picture(Sprite.Whole(new Texture(1, 1, new byte[4])), new Rect(0, 0, 1, 1), ~0u);
        painter.Fill(new Rect(0, 0, 1, 1), ~0u);
        painter.End();

        Assert.Null(painter.Calls[1].Texture);
    }

    /// <summary>
    /// In order, the keys are black at 0.25, white at 0.5 and black at 0.75. Blended gives 0.5 at
    /// 0.375, halfway between two keys. Stepped holds the last key reached, so 0.49 is still black
    /// and 0.5 is white. Perceptual gives the root of 0.5 at the halfway point.
    /// </summary>
    [Theory]
    [InlineData(GradientMode.Blended, -1, 0)]
    [InlineData(GradientMode.Blended, 0.375f, 0.5f)]
    [InlineData(GradientMode.Blended, 2, 0)]
    [InlineData(GradientMode.Stepped, 0.1f, 0)]
    [InlineData(GradientMode.Stepped, 0.49f, 0)]
    [InlineData(GradientMode.Stepped, 0.5f, 1)]
    [InlineData(GradientMode.Stepped, 0.99f, 0)]
    [InlineData(GradientMode.Perceptual, 0.375f, 0.7071f)]
    public void Gradients_hold_their_ends_and_mix_as_their_mode_says(GradientMode mode, float time, float grey)
    {
        var gradient = new Gradient();
        var version = gradient.Version;
        gradient.Mode = mode;
        Assert.NotEqual(version, gradient.Version);
        // The keys are passed out of order on purpose, and without alpha keys the result must be
        // opaque.
        gradient.SetKeys([new(Color.White, 0.5f), new(Color.Black, 0.25f), new(Color.Black, 0.75f)], []);

        var color = gradient.At(time);

        Assert.Equal(grey, color.R, 0.001f);
        Assert.Equal(1, color.A);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_line_keeps_its_width_over_doubled_points_and_under_any_scale(bool loops)
    {
        using var game = TestGame.Start();
        var line = new LineRenderer { Width = 10, Loops = loops, Gradient = new Gradient(new Color(1, 0, 0), new Color(0, 0, 1)) };
        // Doubled points make pieces without length and so without a direction, from which no
        // width could be laid out.
        line.SetPoints([new(0, 0, 0), new(0, 0, 0), new(10, 0, 0), new(10, 0, 0), new(10, 0, 0), new(20, 0, 0)]);
        game.Add(new SceneObject("Camera") { new Camera { HalfHeight = Screen.Height / 2f } });
        game.Add(new SceneObject("Line", scale: 10) { line });

        var painter = game.Draw();

        // The line comes in groups of four vertices, and the second and third of a group lie
        // across from each other.
        for (var i = 0; i < painter.Vertices.Length; i += 4)
            Assert.Equal(10, Vector2.Distance(painter.Vertices[i + 1].Place, painter.Vertices[i + 2].Place), 0.01f);
        Assert.Equal((0xFF0000FF, 0xFFFF0000), (painter.Vertices[1].Color, painter.Vertices[^2].Color));
        // The scale of 10 stretches the points to 0 to 200 but leaves the width at 10, so 5 is
        // added on every side.
        Assert.Equal(new Rect(-5, -5, 210, 10), line.WorldBounds);
    }
}
