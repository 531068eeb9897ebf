using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Finds places across cameras: where something that one of them draws would have to be for another to show it there too.
/// </summary>
public static class CameraExtension
{
    sealed class Cameras : Dictionary<int, Camera>;

    static Cameras CamerasMap => Game.Shared<Cameras>();

    /// <summary>The first camera that is on and draws the layer; else one that did and is only off.</summary>
    public static Camera? GetCameraByLayer(int layer)
    {
        var known = CamerasMap.GetValueOrDefault(layer).Live();
        if (known is { IsOn: true }) return known;
        foreach (var camera in Camera.All)
            if (camera.Draws(layer)) return CamerasMap[layer] = camera;
        return known;
    }

    /// <summary>Forgets which camera was found for which layer.</summary>
    public static void ResetCamerasMap() => CamerasMap.Clear();

    /// <summary>Where the target is for the camera that draws the one who asks.</summary>
    public static Vector3 GetPosition(Component whoAsks, SceneObject target) =>
        GetPosition(whoAsks, GetCameraByLayer(whoAsks.Object.Layer), target);

    public static Vector3 GetPosition(Component whoAsks, Camera? fromCamera, SceneObject target)
    {
        var place = target.WorldPosition;
        if (GetCameraByLayer(target.Layer) is not { } camera || fromCamera is null || camera == fromCamera) return place;
        var onScreen = camera.WorldToScreen(place);
        return fromCamera.IsPerspective
            ? fromCamera.ScreenToWorldPointForPerspectiveCamera(onScreen, whoAsks.Object.WorldPosition.Z)
            : fromCamera.ScreenToWorld(onScreen);
    }

    /// <summary>What is seen at a pixel, at a depth of the world.</summary>
    public static Vector3 ScreenToWorldPointForPerspectiveCamera(this Camera aCamera, Vector3 screenPosition, float z)
    {
        var ray = aCamera.Ray(new Vector2(screenPosition.X, screenPosition.Y));
        return ray.At(Near.Same(ray.Direction.Z, 0) ? 0 : (z - ray.Origin.Z) / ray.Direction.Z);
    }

    /// <summary>The same for a point from 0 to 1 across the window.</summary>
    public static Vector3 ViewportToWorldPointForPerspectiveCamera(this Camera aCamera, Vector3 viewportPosition, float z) =>
        aCamera.ScreenToWorldPointForPerspectiveCamera(viewportPosition * new Vector3(Screen.Width, Screen.Height, 1), z);
}
