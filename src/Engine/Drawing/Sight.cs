/*
 * Keeps the last visibility found for each watcher; Look calls LeftView only when it turns from
 * seen to unseen. Watchers start as unseen, so an object that has not yet appeared is not
 * reported.
 */
namespace Spindrift.Engine;

/// <summary>Tells components when their object, seen before, is no longer in view of any camera.</summary>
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
            // Stored before the call, while i still names this watcher even if LeftView alters the
            // list.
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
            // With a Box the bounds are compared as pixels directly; otherwise each camera that
            // sees the object maps them at its depth.
            if (o.Box != null && IsOnScreen(bounds)) return true;
            foreach (var camera in cameras)
                if (o.Box is null && camera.Sees(o) && IsOnScreen(bounds.Mapped(camera.ToPixels(o.WorldPosition.Z)))) return true;
        }
        return false;
    }

    static bool IsOnScreen(in Rect pixels) => pixels.Right >= 0 && pixels.Top >= 0 && pixels.X <= Screen.Width && pixels.Y <= Screen.Height;
}
