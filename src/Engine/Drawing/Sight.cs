using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Tells the components that want to know when no camera sees the drawables of their object any more.</summary>
sealed class Sight
{
    readonly List<(Component Watcher, bool WasSeen)> _watchers = [];

    internal void Add(Component watcher) => _watchers.Add((watcher, false));

    internal void Remove(Component watcher) => _watchers.RemoveAll(w => w.Watcher == watcher);

    internal void Look(Game game)
    {
        for (var i = 0; i < _watchers.Count; i++)
        {
            var (watcher, wasSeen) = _watchers[i];
            var isSeen = IsSeen(watcher.Object, game.View.Cameras);
            if (isSeen == wasSeen) continue;
            _watchers[i] = (watcher, isSeen);
            if (wasSeen) Game.Guard(watcher, static c => c.LeftView());
        }
    }

    static bool IsSeen(SceneObject o, List<Camera> cameras)
    {
        foreach (var drawable in o.Drawables)
        {
            if (!drawable.IsOn) continue;
            var bounds = drawable.WorldBounds;
            if (o.Box != null && IsOnScreen(bounds, Matrix3x2.Identity)) return true;
            foreach (var camera in cameras)
                if (o.Box is null && (camera.Layers >> o.Layer & 1) != 0 && IsOnScreen(bounds, camera.ToPixels(o.WorldPosition.Z))) return true;
        }
        return false;
    }

    static bool IsOnScreen(in Rect bounds, in Matrix3x2 toPixels)
    {
        Vector2 a = Vector2.Transform(bounds.Min, toPixels), b = Vector2.Transform(bounds.Max, toPixels);
        Vector2 c = Vector2.Transform(new(bounds.X, bounds.Top), toPixels), d = Vector2.Transform(new(bounds.Right, bounds.Y), toPixels);
        Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return max.X >= 0 && max.Y >= 0 && min.X <= Screen.Width && min.Y <= Screen.Height;
    }
}
