using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// The canvas for flying objects, above all others. It survives scene changes and takes no touches. Also converts positions for flights.
/// </summary>
public static class FlightLayer
{
    sealed class Shared
    {
        public SceneObject? Object;
    }

    public static SceneObject Object
    {
        get
        {
            var shared = Game.Shared<Shared>();
            if (shared.Object is { } known) return known;
            shared.Object = new SceneObject("Flights", Box.Fill())
            {
                new Canvas { Order = 100 }, new CanvasGroup { BlocksTouches = false },
            };
            shared.Object.OutlivesScenes = true;
            Game.Current.Root.Add(shared.Object);
            return shared.Object;
        }
    }

    /// <summary>
    /// Moves an object, or a copy of it, from its layout to another parent, on top of its siblings and without a visible change.
    /// </summary>
    public static SceneObject Lift(SceneObject o, SceneObject? parent, bool asCopy)
    {
        var (at, turn, scale, size) = (o.WorldPosition, o.WorldRotation, o.WorldScale, o.Box?.Size ?? default);
        var lifted = asCopy ? o.Copy() : o;
        if (lifted.Box is { } box) (box.AnchorMin, box.AnchorMax, box.SizeDelta, box.IgnoresLayout) = (new(0.5f), new(0.5f), size, true);
        parent ??= Game.Current.Root;
        parent.Add(lifted);
        (lifted.WorldPosition, lifted.WorldRotation, lifted.Scale) = (at, turn, scale / parent.WorldScale);
        return lifted;
    }

    /// <summary>The centre of an object in pixels, on a canvas or in the world.</summary>
    public static Vector2 OnScreen(SceneObject o) => o.Box is { } box
        ? box.OnScreen.Centre
        : (CameraExtension.GetCameraByLayer(o.Layer)?.WorldToScreen(o.WorldPosition) ?? o.WorldPosition).AsVector2();

    /// <summary>The position at which an object covers another one, even if one is on a canvas and the other in the world.</summary>
    public static Vector3 PlaceOf(SceneObject target, SceneObject seenFrom)
    {
        var camera = CameraExtension.GetCameraByLayer(seenFrom.Layer);
        var isOneWorld = seenFrom.Box is null && target.Box is null && camera == CameraExtension.GetCameraByLayer(target.Layer);
        return isOneWorld ? target.WorldPosition : PlaceOf(OnScreen(target), seenFrom);
    }

    public static Vector3 PlaceOf(Vector2 pixel, SceneObject seenFrom) =>
        seenFrom.Box is null && CameraExtension.GetCameraByLayer(seenFrom.Layer) is { } camera
            ? camera.ScreenToWorldPointForPerspectiveCamera(new Vector3(pixel, 0), seenFrom.WorldPosition.Z)
            : new Vector3(pixel, 0);
}
