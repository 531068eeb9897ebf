using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>Builds the map, its camera and its effects a few frames after the scene, so that the lobby does not wait for them.</summary>
public sealed class SeaChart : Component
{
    /// <summary>The layer that only the chart's camera draws.</summary>
    public const int Layer = 20;

    const int Columns = 3, Rows = 4, FramesToWait = 3;

    CameraController? _camera;

    /// <summary>Whether the map is loaded and the camera follows fingers.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Registers the drawings of the map. Each is made when the camera first comes near it, and then kept.</summary>
    internal static void Declare()
    {
        for (var i = 0; i < Columns * Rows; i++)
        {
            var index = i;
            Bundled.Add(Link("Ground", i), () => SeaDrawings.Ground(index, PlaceOf(index)));
            Bundled.Add(Link("Water", i), () => SeaDrawings.Water(PlaceOf(index)));
            Bundled.Add(Link("Simple", i), () => SeaDrawings.Simple(PlaceOf(index)));
        }
    }

    protected override void Start() => Run(Unrolling());

    // The window may be resized, and the point under the finger must still follow it.
    protected override void Update() => _camera?.cameraSpeedMult = -2 * _camera.MinZoom / Math.Max(1, Screen.Height);

    static PathAndBundleNamePair Link(string layer, int index) => Bundled.Link(Bundled.Lobby, $"Sea{layer}{index}");

    static Vector2 PlaceOf(int index) =>
        new Vector2(index % Columns - (Columns - 1) / 2f, (Rows - 1) / 2f - index / Columns) * 2 * SeaDrawings.Extents;

    IEnumerator Unrolling()
    {
        for (var i = 0; i < FramesToWait; i++) yield return null;
        var map = new LobbyMapController();
        _camera = new CameraController { defaultMinZoom = 11, defaultMaxZoom = 27, zoomBoundOffset = 1.2f, cameraZoomMult = 0.03f };
        var view = new Camera { HalfHeight = 19, Order = 1, Layers = 1u << Layer };
        var chart = new SceneObject("Chart") { map, new SceneObject("ChartCamera", at: new(0, 0, -10)) { view, _camera } };
        SeaMaterial ground = new(), water = new();
        for (var i = 0; i < Columns * Rows; i++) chart.Add(Fragment(i, ground, water));
        Reef[] reefs = [.. Enumerable.Range(0, Columns * Rows).SelectMany(static i => SeaDrawings.Reefs(i, PlaceOf(i)))];
        SceneObject glints = Effect(new Glints(reefs)), beacons = Effect(new Beacons(reefs)), surf = Effect(new Surf(reefs));
        chart.Add([glints, beacons, surf]);
        chart.Add(new FXDisabler { blicks = glints, lightObjects = beacons, waterfalls = surf });
        Object.Add(chart);
        while (!map.Initialized) yield return null;
        _camera.Init();
        IsReady = true;
    }

    static SceneObject Effect(ReefEffect effect) => new(effect.GetType().Name, layer: Layer) { effect };

    static SceneObject Fragment(int index, SeaMaterial ground, SeaMaterial water)
    {
        var fragment = new LobbyMapFragment
        {
            extents = SeaDrawings.Extents,
            groundMaskPath = Link("Ground", index),
            waterPath = Link("Water", index),
            groundSimplePath = Link("Simple", index),
            groundRenderer = new SeaRenderer { Material = ground, Order = 1 },
            waterRenderer = new SeaRenderer { Material = water, Sway = 0.55f },
            groundSimpleRenderer = new SeaRenderer(),
        };
        return new SceneObject($"Fragment {index}", at: new Vector3(PlaceOf(index), 0))
        {
            fragment,
            new SceneObject("Ground", layer: Layer) { fragment.groundRenderer },
            new SceneObject("Water", layer: Layer) { fragment.waterRenderer },
            new SceneObject("Simple", layer: Layer, active: false) { fragment.groundSimpleRenderer },
        };
    }
}
