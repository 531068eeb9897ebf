/*
 * Holds one square of the map, whose three layers are loaded and dropped together. On start it
 * waits for the controller and registers with it; the controller then calls Load or Unload as the
 * camera moves. Load starts one routine per missing layer, and each puts its drawing on its
 * renderer. Which ground is shown is a separate switch and does not affect what is loaded.
 */
using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>A square of the map. It shows either detailed ground and water or the simple ground.</summary>
public sealed class LobbyMapFragment : Component
{
    public PathAndBundleNamePair groundMaskPath = new(), waterPath = new(), groundSimplePath = new();
    public SeaRenderer groundRenderer = null!, waterRenderer = null!, groundSimpleRenderer = null!;

    /// <summary>Half the width and height.</summary>
    public float extents;

    /// <summary>
    /// The first number changes with each unload and marks older routines as outdated; the second
    /// counts the layers still awaited.
    /// </summary>
    int _request, _loading;
    bool _isWanted, _hasFailed;

    public bool CanBeLoaded => CommonAssetBundleManager.Instance?.ExistsCurrentOrIncludedBundle(groundSimplePath.assetBundleName) == true;

    /// <summary>
    /// Before the ground is loaded, a square around the position stands in, so visibility can be
    /// tested without a drawing.
    /// </summary>
    public Rect Bounds => groundRenderer.Drawing != null
        ? groundRenderer.WorldBounds
        : new Rect(Object.WorldPosition.X, Object.WorldPosition.Y, 0, 0).Grown(extents);

    /// <summary>Whether all its layers have been loaded or have failed.</summary>
    public bool IsLoaded => _isWanted && _loading == 0;

    public bool IsVisible(Rect cameraBounds, float boundsMutiplier)
    {
        var bounds = Bounds;
        // Boxes overlap when their centres are no further apart than half their summed sizes. A
        // fragment 10 wide with factor 1.5 and a view 20 wide reach 17.5, so it counts as visible
        // up to 2.5 beyond the view's edge.
        Vector2 apart = Vector2.Abs(bounds.Centre - cameraBounds.Centre), reach = (bounds.Size * boundsMutiplier + cameraBounds.Size) / 2;
        return apart.X <= reach.X && apart.Y <= reach.Y;
    }

    /// <summary>Loads the layers of the fragment. After a failure, another call tries again.</summary>
    public void Load()
    {
        // A retry waits until all layers have answered, and Fetch then skips those that already
        // have a drawing.
        if (_loading > 0 || (_isWanted && !_hasFailed)) return;
        (_isWanted, _hasFailed) = (true, false);
        Fetch(groundMaskPath, groundRenderer);
        Fetch(waterPath, waterRenderer);
        Fetch(groundSimplePath, groundSimpleRenderer);
    }

    public void Unload()
    {
        if (!_isWanted) return;
        (_isWanted, _loading) = (false, 0);
        // Routines still under way now see another number and stop. Otherwise they would fill an
        // unloaded fragment and push the count below zero.
        _request++;
        groundRenderer.Drawing = waterRenderer.Drawing = groundSimpleRenderer.Drawing = null;
        CommonAssetBundleManager.Instance?.UnloadBundle(groundMaskPath.assetBundleName, unloadAllLoadedObjects: true);
    }

    public void EnableGround() => ShowGround(true);

    public void DisableGround() => ShowGround(false);

    protected override void Start() => Run(Registering());

    void ShowGround(bool isDetailed)
    {
        groundRenderer.Object.ActiveSelf = waterRenderer.Object.ActiveSelf = isDetailed;
        groundSimpleRenderer.Object.ActiveSelf = !isDetailed;
    }

    IEnumerator Registering()
    {
        LobbyMapController? map;
        while ((map = S.DI<LobbyMapController>()) is null) yield return null;
        map.RegisterFragment(this);
    }

    void Fetch(PathAndBundleNamePair path, SeaRenderer layer)
    {
        if (Life.Alive(layer.Drawing)) return;
        _loading++;
        Run(Fetching(new AssetReference(path) { TypeHint = typeof(SeaDrawing) }, layer, _request));
    }

    IEnumerator Fetching(AssetReference drawing, SeaRenderer layer, int request)
    {
        yield return drawing.LoadAssetAsyncCoroutine();
        if (request != _request) yield break;
        layer.Drawing = drawing.IsLoaded ? drawing.Asset as SeaDrawing : null;
        // A missing asset or one of another type is a failure, yet it is counted off below, so
        // IsLoaded does not wait for it forever.
        _hasFailed |= layer.Drawing is null;
        _loading--;
    }
}
