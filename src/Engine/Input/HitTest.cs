using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Finds what lies under a pixel. In the user interface that is whatever takes touches or handles them, later siblings before
/// earlier ones, unless a group or a filter lets the touch through.
/// </summary>
static class HitTest
{
    internal static SceneObject? Top(Game game, Vector2 pixel)
    {
        var canvases = game.View.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (Search(canvases[i], pixel, null) is { } hit) return hit;
        return null;
    }

    internal static void All(Game game, Vector2 pixel, List<SceneObject> found)
    {
        var canvases = game.View.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--) Search(canvases[i], pixel, found);
    }

    static SceneObject? Search(Canvas canvas, Vector2 pixel, List<SceneObject>? found)
    {
        for (var o = canvas.Object.Parent; o != null; o = o.Parent)
            if (o.Group is { Enabled: true, BlocksTouches: false }) return null;
        return Search(canvas.Object, canvas, pixel, found);
    }

    /// <returns>The topmost hit, or null when all of them are collected.</returns>
    static SceneObject? Search(SceneObject o, Canvas canvas, Vector2 pixel, List<SceneObject>? found)
    {
        if (!o.ActiveSelf || o.Box is not { } box || (o.Canvas is { IsOn: true } own && own != canvas)) return null;
        if (o.Group is { Enabled: true, BlocksTouches: false }) return null;
        if (o.Mask is { IsOn: true } && !box.Contains(pixel)) return null;
        var isSolid = false;
        for (var i = 0; i < o.Components.Count; i++)
        {
            var c = o.Components[i];
            if (!c.IsOn) continue;
            if (c is ITouchFilter filter && !filter.Takes(pixel)) return null;
            isSolid |= c is Drawable { TakesTouches: true } or IPressHandler or IClickHandler or IDragHandler or IWheelHandler;
        }
        var children = o.ChildList;
        for (var i = children.Count - 1; i >= 0; i--)
            if (Search(children[i], canvas, pixel, found) is { } hit) return hit;
        if (!isSolid || !box.Contains(pixel)) return null;
        found?.Add(o);
        return found is null ? o : null;
    }
}
