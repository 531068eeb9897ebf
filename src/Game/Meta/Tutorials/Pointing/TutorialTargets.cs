using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Answers questions of tutorials about the objects at which they point.</summary>
static class TutorialTargets
{
    /// <summary>Converts an area of the screen to coordinates from an object's centre. Empty if the object is scaled to nothing.</summary>
    public static Rect RectIn(SceneObject space, Rect onScreen)
    {
        var box = space.Box!;
        if (box.FromScreen(onScreen.Min) is not { } min || box.FromScreen(onScreen.Max) is not { } max) return default;
        return Rect.Around([min - box.Rect.Centre, max - box.Rect.Centre]);
    }

    public static Rect RectIn(SceneObject space, SceneObject target) => RectIn(space, target.Box!.OnScreen);

    public static Button? ButtonOf(SceneObject target) => target.Get<Button>() ?? target.GetAbove<Button>();

    public static bool IsOnScreen(SceneObject? target) =>
        target.Live() is { Active: true, Box: { } box } && new Rect(0, 0, Screen.Width, Screen.Height).Contains(box.OnScreen.Centre);

    /// <summary>Whether a window covers the target. The player must then be able to close that window.</summary>
    public static bool IsCovered(SceneObject target) =>
        OpenPopups.Current.TopWindow is Component window && target != window.Object && !target.IsBelow(window.Object);

    /// <summary>Whether the target accepts touches, which is not the case while its window still opens.</summary>
    public static bool TakesTouches(SceneObject target)
    {
        for (var o = target; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { Enabled: true } group && !(group.BlocksTouches && group.Interactable)) return false;
        return true;
    }

    /// <summary>The pixel at which an object of the world or of a canvas appears.</summary>
    public static Vector2? PixelOf(SceneObject target)
    {
        if (target.Box is { } box) return box.OnScreen.Centre;
        var camera = Camera.Main is { } main && main.Draws(target.Layer) ? main : Camera.All.FirstOrDefault(c => c.Draws(target.Layer));
        return camera?.WorldToScreen(target.WorldPosition) is { } at ? new Vector2(at.X, at.Y) : null;
    }
}
