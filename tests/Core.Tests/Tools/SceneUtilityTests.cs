/*
 * Tests the helpers around scene objects, cameras, boxes and sprites: layers, finding and copying
 * components, alpha tweens, places seen through different cameras, sizes and corners, and the
 * sprite cache. Most tests start a game of their own, as cameras, time and layout need a running
 * scene. Cameras and sprites are remembered between calls, and the tests clear that memory to show
 * what depends on it.
 */
using System.Numerics;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class SceneUtilityTests
{
    [Fact]
    public void Layers_reach_everything_below()
    {
        SceneObject leaf = new("leaf"), root = new("root") { new SceneObject { leaf } };
        // Changes only what lies below the root, down through the nameless object in between.
        // MoveToLayer includes the root itself.
        root.SetChildLayers(5);
        Assert.Equal((0, 5), (root.Layer, leaf.Layer));
        SceneNodeUtils.MoveToLayer(root, 6);
        Assert.Equal((6, 6), (root.Layer, leaf.Layer));
    }

    [Fact]
    public void Components_are_found_copied_and_hidden()
    {
        using var game = TestGame.Start();
        var tagged = game.Add(new SceneObject(tag: "Here") { new CustomNameProvider { customName = "me" } });
        var found = SceneNodeUtils.findComponent<INameProvider>("Here");
        Assert.Equal("me", found?.Name);
        Assert.Null(SceneNodeUtils.findComponent<INameProvider>("Nowhere"));
        var bare = game.Add(new SceneObject());
        Assert.Single(SceneNodeUtils.getComponents<INameProvider>([bare, tagged]));
        var copy = SceneNodeUtils.CopyComponent<Component>((Component)found!, bare);
        Assert.Equal(("me", bare), (((CustomNameProvider)copy).customName, copy.Object));
        copy.SetSceneNodeActive(false);
        Assert.False(bare.ActiveSelf);
        game.Game.DestroyNow(bare);
        // The object is destroyed by now, so the call has to do nothing instead of throwing or
        // switching it on.
        copy.SetSceneNodeActive(true);
        Assert.False(bare.ActiveSelf);
    }

    [Fact]
    public void Alpha_is_tweened_from_the_first_value_to_exactly_the_last()
    {
        var (image, seen) = (new Image { Color = Color.Black }, new List<float>());
        using var game = TestGame.Start(() => new SceneObject("", Box.Fill()) { new Canvas(), image });
        // Stops scaled time, so that only what runs on unscaled time can move on.
        Time.Scale = 0;
        image.Run(PlinthExtensions.TweenAlpha(0, 1, 0.5f, unscaled: true, seen.Add));
        // With a duration of 0 the last value is set at once, before any step and although scaled
        // time stands still.
        image.Run(image.TweenAlpha(1, 0.5f, 0, unscaled: false));
        Assert.Equal(Color.Black with { A = 0.5f }, image.Color);
        game.Step(6, 0.125f);
        // Steps of 0.125 s cut the 0.5 s into quarters. Six steps are more than needed, and still
        // 1 is reported once and not exceeded.
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 1], seen);

        image.CrossFadeAlphaFixed(0, 0.5f, ignoreTimeScale: true);
        game.Step(2, 0.125f);
        Assert.Equal(0.5f, image.Color.A, 2);
        game.Step(3, 0.125f);
        // Compared without a tolerance: the fade has to end on exactly 0.
        Assert.Equal(0, image.Color.A);
    }

    [Fact]
    public void A_place_is_found_across_cameras()
    {
        // Layers is a bit mask: 1 shows layer 0 only, and 1 << 5 shows layer 5 only.
        var (near, far) = (new Camera { HalfHeight = 5, Layers = 1 }, new Camera { HalfHeight = 10, Layers = 1 << 5 });
        SceneObject asks = new() { new Immortal() }, target = new(layer: 5, at: new(4, 2, 0));
        var home = new SceneObject { new SceneObject { near }, new SceneObject(at: new(0, 0, -10)) { far }, asks, target };
        using var game = TestGame.Start(() => home);
        Assert.Equal(far, CameraExtension.GetCameraByLayer(5));
        // The far camera shows twice the height, 10 against 5, so what it sees at (4, 2) appears
        // to the near one at (2, 1).
        Assert.True(Near.Same(new Vector2(2, 1), Flat(CameraExtension.GetPosition(asks.Components[0], target))));
        // Both objects are now on the layer of the same camera, so there is nothing to convert.
        target.Layer = 0;
        Assert.Equal(target.WorldPosition, CameraExtension.GetPosition(asks.Components[0], target));

        far.Enabled = false;
        // Once found, a camera is remembered for its layer, and it is still the answer when
        // disabled as long as no enabled one shows that layer.
        Assert.Equal(far, CameraExtension.GetCameraByLayer(5));
        Assert.Null(CameraExtension.GetCameraByLayer(6));
        near.Layers = uint.MaxValue;
        // An enabled camera that shows the layer goes before the remembered one.
        Assert.Equal(near, CameraExtension.GetCameraByLayer(5));
        CameraExtension.ResetCamerasMap();
        near.Enabled = false;
        // With the memory cleared and both cameras disabled, nothing is left to answer with.
        Assert.Null(CameraExtension.GetCameraByLayer(5));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pixel_is_found_at_a_depth(bool isPerspective)
    {
        var camera = new Camera { IsPerspective = isPerspective };
        using var game = TestGame.Start(() => new SceneObject(at: new(1, 1, -10)) { camera });
        var place = new Vector3(2, 3, 7);
        var onScreen = camera.WorldToScreen(place);
        // The 7 is the z of the place in the world, not its distance from the camera, which is 17.
        // Under perspective a mix-up of the two would shift x and y.
        Assert.Equal(place.X, camera.ScreenToWorldPointForPerspectiveCamera(onScreen, 7).X, 3);
        Assert.Equal(place.Y, camera.ViewportToWorldPointForPerspectiveCamera(camera.WorldToViewport(place), 7).Y, 3);
    }

    [Fact]
    public void Boxes_are_sized_around_their_pivot_and_placed_by_their_corners()
    {
        var o = new SceneObject("", Box.Of(100, 50));
        using var game = TestGame.Start(() => new SceneObject("", Box.Fill()) { new Canvas(), o });
        o.SetSize(new Vector2(120, 50));
        // The pivot is in the middle, so 120 by 50 reaches 60 to the left and 25 down, and the box
        // grows to both sides.
        Assert.Equal((new Vector2(-60, -25), 120f, 50f), (Flat(o.Position) + o.Box!.Rect.Min, o.GetWidth(), o.GetHeight()));
        // An uneven pivot: a box 120 wide reaches 30 to the left of it and 90 to the right. A
        // setter that ignored the pivot would miss its corner.
        o.SetPivotAndAnchors(new Vector2(0.25f, 1));
        (Action<SceneObject, Vector2> Set, Func<Rect, Vector2> Corner)[] corners =
        [
            (RectTransformExtensions.SetLeftBottomPosition, r => r.Min), (RectTransformExtensions.SetRightTopPosition, r => r.Max),
            (RectTransformExtensions.SetLeftTopPosition, r => new(r.X, r.Top)),
            (RectTransformExtensions.SetRightBottomPosition, r => new(r.Right, r.Y)),
        ];
        foreach (var (set, corner) in corners)
        {
            set(o, new Vector2(7, -8));
            Assert.Equal(new Vector2(7, -8), Flat(o.Position) + corner(o.Box.Rect));
        }
    }

    [Fact]
    public void A_texture_has_one_sprite()
    {
        using var game = TestGame.Start();
        // 40 times 20 pixels of four bytes each make the 3200 bytes.
        var texture = new Texture(40, 20, new byte[3200]);
        var sprite = SpriteUtils.CreateSprite(texture, 64, 10);
        // The 64 asked for is cut to the 40 the texture has. A height of 10 is half of 20, hence
        // the 0.5 in the Uv.
        Assert.Equal((new Vector2(40, 10), Vector2.Zero, new Rect(0, 0.5f, 1, 0.5f)), (sprite!.Size, sprite.Pivot, sprite.Uv));
        // The cache goes by the texture alone, so the other size is ignored until the cache is
        // cleared.
        Assert.Same(sprite, SpriteUtils.CreateSprite(texture, 5, 5));
        SpriteUtils.ClearSpriteCache();
        Assert.NotSame(sprite, SpriteUtils.CreateSprite(texture, 64, 10));
        Assert.Null(SpriteUtils.CreateSprite(null, 5, 5));
    }

    static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}
