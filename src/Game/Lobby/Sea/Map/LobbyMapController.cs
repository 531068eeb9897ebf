/*
 * Decides which map fragments are loaded, from the camera's view and a margin that grows with the
 * machine's memory. Fragments add themselves through RegisterFragment; the start routine waits for
 * the camera and then a few frames for them, shows the detailed ground, loads what is near and
 * sets Initialized. From then on each camera move runs the same test again. The ground and water
 * setters reach only the fragments registered at the time of the call.
 */
using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>Loads the map fragments near the camera and unloads all others.</summary>
public sealed class LobbyMapController : Component, ISceneComponent
{
    public readonly record struct MemoryAndBoundsMultiplier(int ramAmount, float boundsMutliplier);

    /// <summary>The factor by which a fragment counts as larger when its visibility is tested, by memory in MB.</summary>
    public MemoryAndBoundsMultiplier minBounds = new(1024, 1.2f), maxBounds = new(8192, 1.8f);

    readonly List<LobbyMapFragment> _fragments = [];
    CameraController? _camera;

    public bool Initialized { get; private set; }

    /// <summary>
    /// False until the camera is found. Fragments out of view do not count, so an empty list gives
    /// true.
    /// </summary>
    public bool IsVisibleLoaded =>
        _camera != null && _fragments.TrueForAll(fragment => fragment.IsLoaded || !fragment.IsVisible(_camera.View, Margin));

    float Margin
    {
        get
        {
            float span = maxBounds.ramAmount - minBounds.ramAmount;
            // With the default bounds, 4608 MB is halfway between 1024 and 8192 and gives 1.5.
            // Equal amounts of memory would divide by zero, so they give the lower factor.
            var share = span == 0 ? 0 : Math.Clamp((Game.Devices.Machine.SystemMemoryMB - minBounds.ramAmount) / span, 0, 1);
            return float.Lerp(minBounds.boundsMutliplier, maxBounds.boundsMutliplier, share);
        }
    }

    public void RegisterFragment(LobbyMapFragment fragment) => _fragments.Add(fragment);

    /// <summary>
    /// The centres of the corner fragments, and half a fragment's size. The map must extend left of and above the origin.
    /// </summary>
    public void CalculateBorders(out Vector2 leftTop, out Vector2 rightBottom, out float extents)
    {
        (leftTop, rightBottom) = (Vector2.Zero, new Vector2(float.MinValue, float.MaxValue));
        // A corner moves only to a fragment at least as far out on both axes. The right bottom
        // starts at the extremes, so the first loadable fragment replaces it; without one, the
        // extremes are returned.
        foreach (var fragment in _fragments.Where(static fragment => fragment.CanBeLoaded))
        {
            var at = fragment.Object.WorldPosition.AsVector2();
            if (at.X >= rightBottom.X && at.Y <= rightBottom.Y) rightBottom = at;
            if (at.X <= leftTop.X && at.Y >= leftTop.Y) leftTop = at;
        }
        // Taken from the first fragment for the whole map, so all fragments must have the same
        // size.
        extents = _fragments.Count > 0 ? _fragments[0].extents : 0;
    }

    public void EnableGround()
    {
        DebugConsole.Log("LobbyMapController::EnableGround");
        foreach (var fragment in _fragments) fragment.EnableGround();
    }

    public void DisableGround()
    {
        DebugConsole.Log("LobbyMapController::DisableGround");
        foreach (var fragment in _fragments) fragment.DisableGround();
    }

    public void SetWater(Color tint, float gloss, float spec)
    {
        foreach (var fragment in _fragments)
        {
            // Without a material the renderer's own colour is left alone too.
            if (fragment.waterRenderer.Live() is { Material: { } material } water)
                (water.Color, material.Color, material.Gloss, material.Spec) = (tint, tint, gloss, spec);
        }
    }

    public void SetGround(Color tint, float desature)
    {
        foreach (var fragment in _fragments)
            if (fragment.groundRenderer.Live()?.Material is { } material) (material.Color, material.Desature) = (tint, desature);
    }

    public void SetSimpleGround(Color tint)
    {
        foreach (var fragment in _fragments) fragment.groundSimpleRenderer.Live()?.Color = tint;
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(LobbyMapController), this);

    protected override void Start() => Run(Starting());

    protected override void Destroyed() => _camera?.OnCameraPosChanged -= LoadAround;

    IEnumerator Starting()
    {
        DebugConsole.Log("LobbyMapController::Start");
        while ((_camera = S.DI<CameraController>()) is null) yield return null;
        // Subscribed before the wait, so a camera move during it already loads the fragments
        // registered by then.
        _camera.OnCameraPosChanged += LoadAround;
        for (var i = 0; i < 4; i++) yield return null;          // gives the fragments time to register
        EnableGround();
        // Needed even if the camera has moved: fragments that registered since would otherwise
        // stay empty until the next move.
        LoadAround(_camera.View);
        Initialized = true;
    }

    void LoadAround(Rect view)
    {
        var margin = Margin;
        foreach (var fragment in _fragments)
        {
            // Runs on every camera move, which is cheap because both calls return early when
            // nothing has to change. It also retries failed fragments.
            if (fragment.IsVisible(view, margin)) fragment.Load();
            else fragment.Unload();
        }
    }
}
