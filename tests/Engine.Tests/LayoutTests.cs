/*
 * Checks where rows, columns and grids put their children, and that sizes are right as soon as
 * they are read, without a step in between. Show puts a tree on a canvas, then Across and Down
 * describe the children as position+size pairs, which the tests compare with strings. With the
 * typewriter devices a letter of s_style is 10 wide and a line is 20 × 1.2 = 24 high, so text
 * sizes can be worked out by hand.
 */
using System.Numerics;

namespace Spindrift.Tests;

public class LayoutTests
{
    static readonly TextStyle s_style = new("Typewriter", 20) { LineHeight = 1.2f };

    static SceneObject Child(Box box) => new("Child", box);

    static SceneObject Text(Box box, string text, bool wraps = false) => new("Text", box) { new Label { Text = text, Style = s_style, Wraps = wraps } };

    /// <summary>Left edge and width of each child, from the left side of its parent.</summary>
    static string Across(SceneObject parent) => string.Join(" ", parent.Children.Select(c =>
        $"{c.Box!.OnScreen.X - parent.Box!.OnScreen.X:0.#}+{c.Box.Size.X:0.#}"));

    /// <summary>Top edge and height of each child, downwards from the top of its parent.</summary>
    static string Down(SceneObject parent) => string.Join(" ", parent.Children.Select(c =>
        $"{parent.Box!.OnScreen.Top - c.Box!.OnScreen.Top:0.#}+{c.Box.Size.Y:0.#}"));

    static SceneObject Show(TestGame game, SceneObject o)
    {
        game.AddCanvas(o);
        return o;
    }

    /// <summary>
    /// Padding leaves 190 of the 210, and the children with their spacing take 90, so 100 is spare.
    /// Start puts none of it in front, Middle 50 and End 100, while Apart puts all of it between
    /// the children.
    /// </summary>
    [Theory]
    [InlineData(Pack.Start, "10+50 70+30")]
    [InlineData(Pack.Middle, "60+50 120+30")]
    [InlineData(Pack.End, "110+50 170+30")]
    [InlineData(Pack.Apart, "10+50 170+30")]
    public void A_row_packs_its_children(Pack pack, string expected)
    {
        using var game = TestGame.Start();
        var row = Show(game, new SceneObject("Row", Box.Of(210, 100))
        {
            new Row { Spacing = 10, Padding = new Insets(10), Pack = pack }, Child(Box.Of(50, 20)), Child(Box.Of(30, 40)),
        });

        Assert.Equal(expected, Across(row));
        // Across the row the children are centred: (100 - 20) / 2 = 40 and (100 - 40) / 2 = 30.
        Assert.Equal("40+20 30+40", Down(row));
    }

    [Fact]
    public void Children_that_stretch_share_what_the_others_leave()
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var row = Show(game, new SceneObject("Row", Box.Of(210, 100))
        {
            new Row { Spacing = 5 }, Text(Box.Fit(), "abcde"), Child(Box.Fill(2, 0, 2)), Child(Box.Fill()),
        });
        // 210 less the text's 50 and two spacings of 5 leaves 150, so each stretching child gets
        // 75. The first gives up 2 on either side as its own margin, which makes it 71 wide and
        // moves it from 55 to 57.
        Assert.Equal("0+50 57+71 135+75", Across(row));

        row.Children[0].Get<Label>()!.Text = "abcdefg";
        Assert.Equal("0+70 77+61 145+65", Across(row));
        row.Children[2].ActiveSelf = false;
        // The hidden child gives up its share and its spacing: 210 - 70 - 5 - 4 = 131.
        Assert.Equal(131, row.Children[1].Box!.Size.X);
    }

    [Fact]
    public void A_panel_is_as_high_as_its_texts_in_the_very_moment_they_are_set()
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var text = Text(Box.Across(), "aa bb cc", wraps: true);
        var panel = Show(game, new SceneObject("Panel", new Box { SizeDelta = new(70, 0), FitsHeight = true })
        {
            new Column { Padding = new Insets(10), Spacing = 6 },
            text,
            new SceneObject("Buttons", Box.Fit()) { new Row { Spacing = 2 }, Child(Box.Of(20, 30)), Child(Box.Of(20, 20)) },
        });
        // Padding leaves 50 for the text, room for five letters, so "aa bb" and "cc" make two
        // lines of 24. The panel is 10 + 48 + 6 + 30 + 10 = 104 high.
        Assert.Equal("10+48 64+30", Down(panel));
        Assert.Equal(104, panel.Box!.Size.Y);

        text.Get<Label>()!.Text = "aa bb cc dd ee";
        // A third line adds 24. The child added next makes the buttons 50 high instead of 30,
        // which adds 20 more, and the change passes up through both layouts.
        Assert.Equal(128, panel.Box.Size.Y);
        panel.Children[1].Add(Child(Box.Of(10, 50)));
        Assert.Equal(148, panel.Box.Size.Y);
        Assert.Equal(54, panel.Children[1].Box!.Size.X);
        panel.Children[1].Destroy();
        // Destroy takes effect only at the end of a step. Afterwards the spacing is gone as well:
        // 10 + 72 + 10 = 92.
        game.Step();
        Assert.Equal(92, panel.Box.Size.Y);
    }

    [Fact]
    public void A_layout_leaves_alone_what_was_moved_and_what_opted_out()
    {
        using var game = TestGame.Start();
        var (moved, apart) = (Child(Box.Of(20, 20)), Child(Box.At(3, 4, 20, 20)));
        apart.Box!.IgnoresLayout = true;
        var row = Show(game, new SceneObject("Row", Box.Of(100, 100)) { new Row { Pack = Pack.Start }, Child(Box.Of(10, 10)), moved, apart });
        // The row had put this child at 10, and the 7 comes on top of that. When the first child
        // grows to 30 the shift is kept, which gives 37. The child that ignores the layout stays
        // at 3 and takes no room.
        moved.Box!.Place = new Vector2(7, 0);
        Assert.Equal("0+10 17+20 3+20", Across(row));

        row.Children[0].Box!.Size = new(30, 10);

        Assert.Equal("0+30 37+20 3+20", Across(row));
    }

    /// <summary>
    /// Two cells and a gap take 90 of the 100, so each full line starts at 5. With 0 columns the
    /// grid finds that number itself. The third child is alone in its line, at 5 when aligned left
    /// and at (100 - 40) / 2 = 30 when centred.
    /// </summary>
    [Theory]
    [InlineData(TextAlign.Left, 0, "5+40 55+40 5+40")]
    [InlineData(TextAlign.Centre, 2, "5+40 55+40 30+40")]
    public void A_grid_fills_line_by_line(TextAlign last, int columns, string expected)
    {
        using var game = TestGame.Start();
        var grid = Show(game, new SceneObject("Grid", new Box { SizeDelta = new(100, 0), FitsHeight = true })
        {
            new Grid { Cell = new(40, 30), Spacing = new(10, 5), Columns = columns, LastLine = last },
            Enumerable.Range(0, 3).Select(_ => Child(Box.Fill())),
        });

        // Two lines of 30 with 5 between them.
        Assert.Equal(65, grid.Box!.Size.Y);
        Assert.Equal(expected, Across(grid));
        Assert.Equal("0+30 0+30 35+30", Down(grid));
    }

    [Fact]
    public void A_copied_row_arranges_itself()
    {
        using var game = TestGame.Start();
        var row = Show(game, new SceneObject("Row", Box.Fit()) { new Row { Spacing = 4 }, Child(Box.Of(20, 20)), Child(Box.Of(30, 20)) });

        var copy = row.Copy();
        // Added to the copy before it is on the canvas. The copy must count three children, with
        // the new one at 20 + 4 + 30 + 4 = 58, while the original stays 54 wide.
        copy.Add(Child(Box.Of(10, 10)));
        row.Parent!.Add(copy);

        Assert.Equal("0+20 24+30 58+10", Across(copy));
        Assert.Equal(54, row.Box!.Size.X);
    }
}
