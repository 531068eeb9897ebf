using System.Numerics;

namespace Spindrift.Tests;

public class CanvasTests
{
    static readonly Sprite s_framed = new(null, new Rect(0, 0, 0.5f, 0.5f), new Vector2(100)) { Border = 20 };

    static SceneObject Patch(string color, Box box) => new(color, box) { new Image { Color = Color.Hex(color) } };

    static List<string> Colors(Painter painter)
    {
        var colors = new List<string>();
        foreach (var vertex in painter.Vertices)
        {
            var color = $"{vertex.Color & 0xFF:X2}{vertex.Color >> 8 & 0xFF:X2}{vertex.Color >> 16 & 0xFF:X2}{vertex.Color >> 24:X2}";
            if (colors.Count == 0 || colors[^1] != color) colors.Add(color);
        }
        return colors;
    }

    [Fact]
    public void Groups_fade_and_nested_canvases_rise_by_their_order()
    {
        using var game = TestGame.Start();
        var lifted = new SceneObject("Lifted", Box.Fill()) { new Canvas { Order = 5 }, Patch("00FF00", Box.Fill()) };
        game.AddCanvas(
            new SceneObject("Group", Box.Fill())
            {
                new CanvasGroup { Alpha = 0.5f }, lifted, Patch("FF0000", Box.Fill()),
                new SceneObject("Hidden", Box.Fill()) { new CanvasGroup { Alpha = 0 }, Patch("FFFFFF", Box.Fill()) },
            },
            Patch("0000FF", Box.Fill()));
        Assert.Equal(["80000080", "0000FFFF", "00800080"], Colors(game.Draw()));

        game.Game.DestroyNow(lifted.Get<Canvas>()!);
        Assert.Equal(["00800080", "80000080", "0000FFFF"], Colors(game.Draw()));
    }

    [Fact]
    public void Masks_cut_what_is_below_them_and_rows_out_of_sight_cost_nothing()
    {
        using var game = TestGame.Start();
        game.AddCanvas(
            new SceneObject("Outer", Box.On(0, 0, 400, 400, 200, 200))
            {
                new Mask(),
                new SceneObject("Inner", Box.On(1, 1, 200, 200))
                {
                    new Mask(),
                    new SceneObject("List", new Box { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default, FitsHeight = true })
                    {
                        new Column(), Enumerable.Range(0, 50).Select(_ => Patch("FF0000", Box.Across(100))),
                    },
                },
            },
            Patch("0000FF", Box.Fill()));

        var painter = game.Draw();

        Assert.Equal([new Rect(300, 300, 100, 100), null], painter.Calls.ToArray().Select(c => c.Clip));
        Assert.Equal(6 * 3, painter.Calls[0].IndexCount);
    }

    [Theory]
    [InlineData(FillFrom.Left, 0.05f, "0 10 10 10", "0 0.05 0.05 0.05")]
    [InlineData(FillFrom.Left, 0.5f, "0 20 100 100", "0 0.1 0.25 0.25")]
    [InlineData(FillFrom.Right, 0.95f, "10 20 180 200", "0.05 0.1 0.4 0.5")]
    public void A_framed_picture_is_cut_without_bending_its_corners(FillFrom from, float amount, string places, string textures)
    {
        using var game = TestGame.Start();
        var image = new Image { Sprite = s_framed, FillFrom = from, FillAmount = amount };
        game.AddCanvas(new SceneObject("Bar", Box.On(0, 0, 200, 100, 100, 50)) { image });

        var corners = game.Draw().Vertices[..4].ToArray();

        Assert.Equal(places, string.Join(" ", corners.Select(c => $"{c.Place.X:0.##}")));
        Assert.Equal(textures, string.Join(" ", corners.Select(c => $"{c.Texture.X:0.###}")));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.125f)]
    [InlineData(0.6f)]
    [InlineData(0.99f)]
    public void A_clock_covers_its_share(float amount)
    {
        using var game = TestGame.Start();
        var image = new Image { FillFrom = FillFrom.Clock, FillAmount = amount };
        game.AddCanvas(new SceneObject("Clock", Box.On(0, 0, 100, 100, 50, 50)) { image });

        // Equal angles cover unequal shares of a square, by less than a fortieth.
        Assert.InRange(Coverage.Of(game.Draw()) / 10000, amount - 0.025f, amount + 0.025f);
    }
}
