/*
 * Checks that LevelBuilder turns a level model into ring objects in the scene and uses them again
 * for the next level. The builder works on a shell object: it publishes the rings in use on its
 * RingShelf and puts them under the RingsAnchor if there is one. Since objects outlive a level,
 * the tests build several levels in a row and look for anything left over from the one before.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class LevelBuilderTests
{
    static LevelRingsModel Level(int rings)
    {
        var level = new LevelRingsModel { name = "Seven" };
        // Hit points, scale and name all follow from the index, so a ring out of order shows up.
        for (var i = 0; i < rings; i++) level.rings.Add(new RingModel { hp = i + 1, scale = 2 + i, rotation = new Vector3(0, 0, 90) });
        return level;
    }

    [Fact]
    public void Rings_are_reused_hidden_and_shown_again()
    {
        using var game = TestGame.Start();
        var shelf = new RingShelf();
        var anchor = new SceneObject("Rings", active: false) { new RingsAnchor() };
        var builder = new LevelBuilder(game.Add(new SceneObject("Shell") { shelf, anchor }));

        builder.Build(Level(4), null, null, null);
        // This list is compared again after later builds, so Build has to put a new list on the
        // shelf rather than empty the old one.
        var first = shelf.Rings;
        builder.Build(Level(2), null, null, null);
        Assert.Equal(first[..2], shelf.Rings);
        Assert.Equal([true, true, false, false], first.Select(r => r.Object.ActiveSelf));
        builder.Build(Level(4), null, null, null);
        Assert.Equal(first, shelf.Rings);
        // Four children after three builds: hidden rings were kept and no new ones made.
        Assert.Equal(4, anchor.Children.Count);

        var outermost = first[3].Object;
        Assert.True(outermost.ActiveSelf);
        Assert.Equal(("Ring (3)", "Ring", new Vector3(5, 5, 1)), (outermost.Name, outermost.Tag, outermost.Scale));
        Assert.Equal(90, outermost.Angle, 3);
        Assert.Equal(4, first[3].m_hp);
        // A ring of 100 segments has 101 points. The search must include inactive objects because
        // the anchor is switched off.
        Assert.Equal(101, outermost.GetBelow<LineRenderer>(inactive: true)!.PointCount);

        builder.Build(Level(0), null, null, null);
        Assert.Empty(shelf.Rings);
        Assert.DoesNotContain(first, r => r.Object.ActiveSelf);
    }

    [Fact]
    public void Building_again_allocates_little()
    {
        using var game = TestGame.Start();
        var builder = new LevelBuilder(game.Add(new SceneObject("Shell") { new RingShelf() }));
        var level = Level(34);
        // The first build makes the objects and stays outside the measurement; only building again
        // over them is counted.
        builder.Build(level, null, null, null);

        Assert.InRange(Garbage.Of(() => builder.Build(level, null, null, null)), 0, 4000);     // the list of rings and their names
    }

    [Theory]
    [InlineData(false, false, 3.84f)]   // 9 : 16 with 4 units to each side, less the margin
    [InlineData(true, false, 0f)]
    [InlineData(false, true, 0f)]
    public void A_picture_lies_across_the_rings_until_the_next_level(bool follows, bool perspective, float radius)
    {
        using var game = TestGame.Start();
        var shelf = new RingShelf();
        // The view is 4 units wide to each side whatever the screen's shape, and 4 x 0.96 = 3.84.
        // A picture that follows the rings, or a perspective camera, gives a radius of 0.
        var camera = new Camera { HalfHeight = 4f * Screen.Height / Screen.Width, IsPerspective = perspective };
        game.Add(new SceneObject("Eye", at: new Vector3(0, 0, -10)) { camera });
        var builder = new LevelBuilder(game.Add(new SceneObject("Shell") { shelf }));
        var level = Level(3);
        level.picture = new Texture(1, 1, [255, 255, 255, 255]);
        level.pictureFollowsRings = follows;
        var material = new PictureMaterial();

        builder.Build(level, null, null, material);
        var line = shelf.Rings[0].Object.GetBelow<LineRenderer>(inactive: true)!;
        Assert.Same(material, line.Material);
        Assert.Equal(radius, line.Block!.Number("_PictureRadius"), 3);
        // Scales run from 2 to 4 and each edge lies 0.1 further out: the inner edge is 1.9 and the
        // outermost 4.1.
        Assert.Equal(1.9f / 4.1f, line.Block.Vector("_Band").X, 5);
        // Drawing once shows that the picture can be painted without anything being logged.
        game.Game.View.Fill(new Painter());

        builder.Build(Level(3), null, null, null);
        // The same line now serves a level without a picture, so the material and the texture must
        // be taken off again.
        Assert.Null(line.Material);
        Assert.False(line.Block.Has("_MainTex"));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_picture_without_its_material_leaves_the_rings_their_colours()
    {
        using var game = TestGame.Start();
        var shelf = new RingShelf();
        var level = Level(2);
        level.picture = new Texture(1, 1, [255, 255, 255, 255]);

        new LevelBuilder(game.Add(new SceneObject("Shell") { shelf })).Build(level, null, null, null);

        // The ring gets the model's own gradient object. Two rings still give a single message, so
        // the warning comes once for the level.
        Assert.Same(level.rings[0].lineColor, shelf.Rings[0].Object.GetBelow<LineRenderer>(inactive: true)!.Gradient);
        Assert.Equal("LevelBuilder: level 'Seven' has a picture but no picture material is assigned "
            + "(LevelGenerationBalanceConfig.pictureMaterial) - showing its plain ring colours.", Assert.Single(game.Log).Text);
    }
}
