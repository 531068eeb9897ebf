using System.Numerics;

namespace Spindrift.Meta;

/// <summary>What tutorials ask about the things that they point at.</summary>
static class TutorialTargets
{
    /// <summary>A part of the screen, measured from the middle of an object. Empty while that is shrunk out of sight.</summary>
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

    /// <summary>A window lies over it, which the player must be able to close.</summary>
    public static bool IsCovered(SceneObject target) =>
        OpenPopups.Current.TopWindow is Component window && target != window.Object && !target.IsBelow(window.Object);

    /// <summary>Whatever it stands in has finished opening.</summary>
    public static bool TakesTouches(SceneObject target)
    {
        for (var o = target; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { Enabled: true } group && !(group.BlocksTouches && group.Interactable)) return false;
        return true;
    }

    /// <summary>The pixel at which an object of the world or of a canvas is seen.</summary>
    public static Vector2? PixelOf(SceneObject target)
    {
        if (target.Box is { } box) return box.OnScreen.Centre;
        var camera = Camera.Main is { } main && main.Draws(target.Layer) ? main : Camera.All.FirstOrDefault(c => c.Draws(target.Layer));
        return camera?.WorldToScreen(target.WorldPosition) is { } at ? new Vector2(at.X, at.Y) : null;
    }
}
