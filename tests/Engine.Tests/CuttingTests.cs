/*
 * Measures masks and holes by the area that the drawn triangles cover, and checks draw order,
 * garbage and touches around them. Each test puts 600 by 600 sheets or buttons on canvases of one
 * game. Covered fills the shared painter and turns the pixels from Coverage into canvas units.
 * Coverage reads the alpha of the vertices and not the texture, so the blank textures used here
 * still count as opaque.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

/// <summary>Round masks, holes and other rewritten triangles, measured by the area that they cover.</summary>
public sealed class CuttingTests : IDisposable
{
    readonly ScriptedInput _input = new();
    readonly TestGame _game;
    readonly Painter _painter = new();

    public CuttingTests() => _game = TestGame.Start(new Devices { Input = _input });

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The cases are a full circle, rounded and turned corners, a mirrored shape, and a radius of
    /// 0, which leaves a plain square.
    /// </summary>
    [Theory]
    [InlineData(float.MaxValue, 0, 1)]
    [InlineData(40, 30, 1)]
    [InlineData(40, 0, -1)]
    [InlineData(0, 45, 1)]
    public void A_round_mask_keeps_its_shape_and_a_hole_keeps_the_rest(float radius, float angle, float mirrored)
    {
        var shape = new SceneObject("Shape", Box.Of(200, 200), angle: angle) { new RoundMask { Radius = radius }, Sheet() };
        shape.Scale = new Vector3(mirrored, 1, 1);
        // A radius can't exceed half of the 200 side. Each corner loses r² - πr²/4, so all four
        // lose (4 - π)r²: radius 40 leaves about 38627 of 40000, and the largest radius leaves the
        // circle of about 31416.
        var corner = Math.Min(radius, 100);
        var area = 200 * 200 - (4 - MathF.PI) * corner * corner;
        var canvas = _game.AddCanvas(shape);
        Assert.Equal(area, Covered(), area * 0.004f);

        // With its sheet hidden the shape draws nothing itself, but it still serves as the outline
        // of the hole.
        shape.Children[0].ActiveSelf = false;
        var dark = Sheet();
        dark.Add(new Hole { Shape = shape, Radius = radius });
        canvas.Add(dark);
        Assert.Equal(600 * 600 - area, Covered(), area * 0.004f);

        // A shape shrunk to nothing cuts no hole, so the whole sheet is back.
        shape.Scale = Vector3.Zero;
        Assert.Equal(600 * 600, Covered(), 1f);
    }

    [Fact]
    public void What_is_cut_keeps_its_texture_leaves_its_neighbours_alone_and_makes_no_garbage()
    {
        var texture = new Texture(1, 1, new byte[4]);
        var picture = Sheet();
        picture.Get<Image>()!.Sprite = Sprite.Whole(texture);
        _game.AddCanvas(Sheet(), new SceneObject("Mask", Box.Of(200, 200)) { new RoundMask(), picture }, Sheet());
        // Two whole sheets and a circle of radius 100 between them. A mask that also cut a
        // neighbour would lower the sum by far more than the 150 allowed.
        Assert.Equal(2 * 600 * 600 + MathF.PI * 100 * 100, Covered(), 150f);
        Assert.Equal([null, texture, null], _painter.Calls.ToArray().Select(call => call.Texture));
        // Covered has already filled this painter with the same scene, so the measured Fill is a
        // repeat.
        Assert.Equal(0, Garbage.Of(() => _game.Game.View.Fill(_painter)));
    }

    /// <summary>
    /// The dark button lies over the spot. A point 90 to the right and 90 up is within the 200
    /// square but about 127 from its centre, outside the circle of radius 100, so the dark button
    /// gets it.
    /// </summary>
    [Theory]
    [InlineData(0, "spot")]
    [InlineData(90, "dark")]
    public void Touches_go_through_a_hole_but_not_through_its_corners(float offset, string pressed)
    {
        var told = "";
        var spot = new SceneObject("Spot", Box.Of(200, 200)) { new Button(() => told += "spot") };
        _game.AddCanvas(spot, new SceneObject("Dark", Box.Fill())
        {
            new Button(() => told += "dark"), new Hole { Shape = spot, LetsTouchesThrough = true },
        });
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            _input.Touch(spot.Box!.ToScreen(new Vector2(offset)), phase);
            _game.Step();
        }
        Assert.Equal(pressed, told);
    }

    [Fact]
    public void The_camera_of_a_canvas_draws_over_it_and_below_higher_ones()
    {
        var camera = new Camera();
        _game.Add(new SceneObject("Camera") { camera });
        var texture = new Texture(1, 1, new byte[4]);
        _game.Add(new SceneObject("Spark") { new SpriteRenderer { Sprite = Sprite.Whole(texture) } });
        _game.AddCanvas(Sheet()).Get<Canvas>()!.Camera = camera;
        _game.AddCanvas(Sheet()).Get<Canvas>()!.Order = 1;
        _game.Game.View.Fill(_painter);
        // Only the spark has a texture, so its place in the middle shows that it comes after the
        // sheet of its own canvas and before the sheet of order 1.
        Assert.Equal([null, texture, null], _painter.Calls.ToArray().Select(call => call.Texture));
    }

    static SceneObject Sheet() => new("Sheet", Box.Of(600, 600)) { new Image() };

    /// <summary>In square canvas units, each counted by its alpha.</summary>
    float Covered()
    {
        _game.Game.View.Fill(_painter);
        return Coverage.Of(_painter) / (Screen.Scale * Screen.Scale);
    }
}
