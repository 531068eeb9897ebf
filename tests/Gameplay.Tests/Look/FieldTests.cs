/*
 * Checks how the field is drawn by filling a Painter from the game's view and reading the vertices
 * it holds, without a picture. Ring builds an open ring whose colours have no green, so that light
 * and flashes can be told from the ring itself. Start puts the things before a camera and takes a
 * step; the tests then fill the painter, change a ring, and compare colours or the number of
 * vertices. The last test measures a crowded field for garbage.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class FieldTests
{
    readonly Painter _painter = new();

    static SceneObject Ring(RingMaterial material, float scale, RingMarks marks = RingMarks.None, int depth = 1)
    {
        var colors = new Gradient(new Color(0.5f, 0, 0), new Color(0, 0, 0.5f));
        var line = new RingLine { Material = material, Width = 0.15f, Gradient = colors, Marks = marks, Depth = depth };
        // 101 points lie 3.2 degrees apart, from 20 to 340, on a circle of radius 1. That leaves
        // an opening of 40 degrees to the right, and the object's scale sets the size.
        var points = new Vector3[101];
        for (var i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((20 + i * 3.2f) * MathF.PI / 180);
            points[i] = new Vector3(cos, sin, 0);
        }
        line.SetPoints(points);
        return new SceneObject("Ring", scale: scale) { line };
    }

    static TestGame Start(params SceneObject[] things)
    {
        var game = TestGame.Start();
        game.Add(new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } });
        foreach (var thing in things) game.Add(thing);
        game.Step();
        return game;
    }

    /// <summary>The strongest green of the ring's body: its own colours have none.</summary>
    int Green(TestGame game)
    {
        // Fills the painter first, so the vertices belong to the current state. The ring has to be
        // the first thing drawn: the loop reads 4 * 101 = 404 vertices from the start.
        game.Game.View.Fill(_painter);
        var most = 0;
        // Four vertices in each row; the first two are the body, the others the white light line.
        for (var i = 0; i < 404; i++)
            if (i % 4 < 2) most = Math.Max(most, (int)(_painter.Vertices[i].Color >> 8 & 0xFF));
        return most;
    }

    /// <summary>
    /// The ball at x = -1.8 is 0.2 away from a ring of radius 2, on the side opposite the opening,
    /// and 10.2 away from one of radius 12.
    /// </summary>
    [Theory]
    [InlineData(2f, 100, 255)]
    [InlineData(12f, 0, 15)]
    public void Rings_shine_next_to_the_ball_only(float radius, int least, int most)
    {
        using var game = Start(Ring(new RingMaterial(), radius), new SceneObject("Ball", at: new Vector3(-1.8f, 0, 0)) { new Lantern() });

        Assert.InRange(Green(game), least, most);
    }

    [Fact]
    public void A_hit_turns_the_ring_white()
    {
        var ring = Ring(new RingMaterial(), 3);
        using var game = Start(ring);
        var line = ring.Get<RingLine>()!;
        line.Block = new PropertyBlock();
        // Set through the line's own block and not on the material, which rings may share.
        line.Block.Set(RingMaterial.Flash, 1);

        game.Game.View.Fill(_painter);

        var faded = 0;
        // Red is the lowest byte and green the next. The gradient has at most half of red and no
        // green, so a body vertex with both above 200 comes from the flash.
        foreach (var vertex in _painter.Vertices)
            if ((vertex.Color & 0xFF) > 200 && (vertex.Color >> 8 & 0xFF) > 200) faded++;
        Assert.InRange(faded, 200, int.MaxValue);
    }

    [Fact]
    public void A_ring_that_is_used_again_does_not_shine_from_afar()
    {
        // Depth 0 is the ring that glows, and the glow takes vertices of its own.
        var ring = Ring(new RingMaterial(), 3, depth: 0);
        using var game = Start(ring);
        game.Game.View.Fill(_painter);
        var glowing = _painter.Vertices.Length;
        var line = ring.Get<RingLine>()!;
        // Switched off and on again as when a ring is taken back into use. The new depth is
        // assigned before Enabled, so it is there when the line wakes up.
        line.Enabled = false;
        (line.Depth, line.Enabled) = (9, true);

        game.Game.View.Fill(_painter);

        Assert.True(_painter.Vertices.Length < glowing);
    }

    [Fact]
    public void Marks_neither_appear_nor_vanish_while_a_ring_shrinks()
    {
        var ring = Ring(new RingMaterial(), 9, RingMarks.Bomb);
        using var game = Start(ring);
        game.Game.View.Fill(_painter);
        var before = _painter.Vertices.Length;

        ring.Scale = new Vector3(2, 2, 1);
        game.Game.View.Fill(_painter);

        // The number of marks must not depend on the size: one that came or went on the way from 9
        // to 2 would change the count.
        Assert.Equal(before, _painter.Vertices.Length);
    }

    [Fact]
    public void A_full_field_leaves_no_garbage()
    {
        var material = new RingMaterial();
        // 34 rings share one material, and i % 6 is worked out before the shift, so each of six
        // marks gets its turn. All other looks of the field are added too.
        using var game = Start(
            [.. Enumerable.Range(0, 34).Select(i => Ring(material, 2 + i * 0.5f, (RingMarks)(1 << i % 6), i)),
            new SceneObject("Sea") { new Backdrop(), new FieldShade(), new CoreLook() },
            new SceneObject("Ball", scale: 0.32f) { new BallLook(), new Lantern() }]);
        // The first fill lets buffers grow to their size before the measurement begins.
        game.Game.View.Fill(_painter);

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 20; i++)
            {
                game.Game.Step(TestGame.Frame);
                game.Game.View.Fill(_painter);
            }
        }));
    }
}
