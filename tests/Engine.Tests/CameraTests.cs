using System.Numerics;

namespace Spindrift.Tests;

public class CameraTests
{
    /// <summary>The window of a test has 1080 x 1920 pixels.</summary>
    [Theory]
    [InlineData(false, 0, 0, 5, 3, 732, 960)]           // 192 pixels a unit
    [InlineData(false, 0, 90, 5, 3, 540, 768)]          // a camera that turns anticlockwise sees the world turn clockwise
    [InlineData(false, 96, 0, 5, 3, 636, 960)]
    [InlineData(true, 0, 0, 5, 3, 732, 960)]
    [InlineData(true, 0, 0, 10, 8, 636, 960)]           // twice as far, half as large
    public void Points_turn_into_pixels_and_back(
        bool perspective, float canvasUnits, float angle, float distance, float z, float x, float y)
    {
        using var game = TestGame.Start();
        var camera = new Camera { IsPerspective = perspective, FieldOfView = 90, CanvasUnits = canvasUnits };
        game.Add(new SceneObject("Eye", at: new Vector3(7, 4, -2), angle: angle) { camera });
        var point = new Vector3(8, 4, z);
        var pixel = new Vector3(x, y, distance);

        Assert.Equal(0, Vector3.Distance(pixel, camera.WorldToScreen(point)), 1e-2f);
        Assert.Equal(0, Vector3.Distance(point, camera.ScreenToWorld(pixel)), 1e-4f);
        var viewport = new Vector3(x / 1080, y / 1920, distance);
        Assert.Equal(0, Vector3.Distance(viewport, camera.WorldToViewport(point)), 1e-4f);
        Assert.Equal(0, Vector3.Distance(point, camera.ViewportToWorld(viewport)), 1e-4f);

        var ray = camera.Ray(new Vector2(x, y));
        Assert.Equal(1, ray.Direction.Length(), 1e-5f);
        Assert.Equal(0, Vector3.Distance(point, ray.At((z - ray.Origin.Z) / ray.Direction.Z)), 1e-4f);
    }

    [Fact]
    public void Cameras_draw_their_layers_in_their_order_and_nothing_behind_them()
    {
        using var game = TestGame.Start();
        var near = new Camera { Order = 1, Layers = 1 << 3, IsPerspective = true };
        var far = new Camera { Layers = ~(1u << 3) };
        game.Add(new SceneObject("Near") { near });
        game.Add(new SceneObject("Far") { far });
        Assert.Equal([far, near], Camera.All);
        Assert.Same(far, Camera.Main);

        var drawn = new List<string>();
        foreach (var (name, layer, z) in new[] { ("ahead", 3, 5), ("behind", 3, -5), ("plain", 0, -5) })
            game.Add(new SceneObject(name, layer: layer, at: new Vector3(0, 0, z)) { new Note { Drawn = drawn } });
        game.Draw();
        Assert.Equal(["plain", "ahead"], drawn);

        far.Enabled = false;
        Assert.Same(near, Camera.Main);
    }

    [Fact]
    public void A_pixel_finds_colliders_where_they_are_seen()
    {
        using var game = TestGame.Start();
        var camera = new Camera { IsPerspective = true, FieldOfView = 90, Layers = 1 };
        var far = new CircleCollider { Radius = 1 };
        game.Add(new SceneObject("Eye") { camera });
        game.Add(new SceneObject("Far", at: new Vector3(5, 0, 10)) { far });
        game.Add(new SceneObject("Near", at: new Vector3(5, 0, 5)) { new CircleCollider { Radius = 1 } });
        game.Add(new SceneObject("Unseen", at: new Vector3(5, 0, 10), layer: 1) { new CircleCollider { Radius = 1 } });
        var found = new List<Collider>();

        game.Game.Physics.At(camera, new Vector2(540 + 480, 960), found);

        Assert.Equal([far], found);
    }

    sealed class Note : Drawable
    {
        public required List<string> Drawn;

        protected override void Draw(Painter painter) => Drawn.Add(Object.Name);
    }
}
