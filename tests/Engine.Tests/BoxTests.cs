using System.Numerics;

namespace Spindrift.Tests;

public class BoxTests
{
    /// <summary>Left, bottom, width and height of a box on a canvas of 1080 x 1920.</summary>
    static float[] OnScreen(Box box) => [box.OnScreen.X, box.OnScreen.Y, box.OnScreen.Width, box.OnScreen.Height];

    public static TheoryData<Box, float[]> Boxes => new()
    {
        { Box.At(10, 20, 100, 50), [10, 1850, 100, 50] },
        { Box.On(1, 0, 100, 50, -50, 25), [980, 0, 100, 50] },
        { Box.Fill(10, 20, 30, 40), [10, 40, 1040, 1860] },
        { Box.Across(80), [0, 920, 1080, 80] },
        { new Box { Pivot = new(0, 1), Place = new(5, 5), SizeDelta = new(10, 20) }, [545, 945, 10, 20] },
        { new Box { AnchorMin = new(0.25f, 0), AnchorMax = new(0.75f, 0.5f), SizeDelta = new(-40, 10), Place = new(0, 3) }, [290, -2, 500, 970] },
    };

    [Theory]
    [MemberData(nameof(Boxes))]
    public void Anchors_pivot_and_offsets_give_the_place(Box box, float[] expected)
    {
        using var game = TestGame.Start();
        game.AddCanvas(new SceneObject("A", box));

        Assert.Equal(expected, OnScreen(box));
    }

    [Fact]
    public void Anchors_and_offsets_may_be_set_in_any_order()
    {
        Action<Box>[] steps =
        [
            b => b.AnchorMin = new(0, 0.5f), b => b.AnchorMax = new(1, 1), b => b.OffsetMin = new(30, 40), b => b.OffsetMax = new(-50, -60),
        ];
        using var game = TestGame.Start();
        var canvas = game.AddCanvas();
        for (var seed = 0; seed < 20; seed++)
        {
            new Random(seed).Shuffle(steps);
            var box = new Box { Pivot = new(0.2f, 0.9f) };
            canvas.Add(new SceneObject("A", box));
            foreach (var step in steps)
            {
                step(box);
                _ = box.OnScreen;           // whoever looks in between must not freeze anything
            }
            Assert.Equal([30, 1000, 1000, 860], OnScreen(box));
        }
    }

    [Fact]
    public void Children_follow_when_a_parent_is_resized_moved_scaled_or_turned()
    {
        using var game = TestGame.Start();
        var inner = Box.Fill(10, 10, 10, 10);
        var leaf = Box.On(1, 1, 20, 20);
        var outer = Box.On(0, 0, 200, 100, 100, 50);
        var parent = new SceneObject("Outer", outer) { new SceneObject("Inner", inner) { new SceneObject("Leaf", leaf) } };
        game.AddCanvas(parent);
        Assert.Equal([180, 80, 20, 20], OnScreen(leaf));

        outer.Size = new(400, 200);
        Assert.Equal([280, 130, 20, 20], OnScreen(leaf));
        Assert.Equal(new Vector2(380, 180), inner.Size);

        parent.Position += new Vector3(5, 0, 0);
        Assert.Equal(new Vector2(105, 50), outer.Place);
        Assert.Equal([285, 130, 20, 20], OnScreen(leaf));

        parent.Scale = new(0.5f);
        Assert.Equal([195, 90, 10, 10], OnScreen(leaf));

        parent.Scale = Vector3.One;
        parent.Angle = 90;
        Span<Vector3> corners = stackalloc Vector3[4];
        outer.Corners(corners);
        Assert.True(Near(corners[0], 205, -150) && Near(corners[1], 5, -150) && Near(corners[2], 5, 250) && Near(corners[3], 205, 250));
        Assert.True(outer.Contains(new(10, 240)) && !outer.Contains(new(300, 50)));
        Assert.True(Vector2.Distance(outer.ToScreen(outer.FromScreen(new(7, 9))!.Value), new(7, 9)) < 0.01f);

        static bool Near(Vector3 corner, float x, float y) => Vector3.Distance(corner, new(x, y, 0)) < 0.01f;
    }

    [Theory]
    [InlineData(1080, 1920, 1080, 1920)]
    [InlineData(540, 1170, 1080, 2340)]
    [InlineData(1920, 1080, 1920 / 0.5625f, 1920)]
    public void A_canvas_covers_the_window_and_holds_the_reference_size(int width, int height, float canvasWidth, float canvasHeight)
    {
        var window = new QuietWindow();
        using var game = TestGame.Start(new Devices { Window = window });
        var canvas = game.AddCanvas();
        (window.Width, window.Height) = (width, height);
        game.Step();

        Assert.Equal(new Vector2(canvasWidth, canvasHeight), canvas.Box!.Size, (a, b) => Vector2.Distance(a, b) < 0.01f);
        Assert.Equal([0, 0, width, height], OnScreen(canvas.Box).Select(x => MathF.Round(x, 2)));
    }
}
