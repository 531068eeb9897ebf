using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Converts positions between cameras: where an object must be for one camera to appear at the place where another one shows it.
/// </summary>
public static class CameraExtension
{
    sealed class Cameras : Dictionary<int, Camera>;

    static Cameras CamerasMap => Game.Shared<Cameras>();

    /// <summary>The first enabled camera that draws the layer; else one that did before it was disabled.</summary>
    public static Camera? GetCameraByLayer(int layer)
    {
        var known = CamerasMap.GetValueOrDefault(layer).Live();
        if (known is { IsOn: true }) return known;
        foreach (var camera in Camera.All)
            if (camera.Draws(layer)) return CamerasMap[layer] = camera;
        return known;
    }

    /// <summary>Forgets which cameras were found for which layers.</summary>
    public static void ResetCamerasMap() => CamerasMap.Clear();

    /// <summary>The position of the target for the camera that draws the caller.</summary>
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

    /// <summary>The point of the world that is seen at a pixel, at the given depth.</summary>
    public static Vector3 ScreenToWorldPointForPerspectiveCamera(this Camera aCamera, Vector3 screenPosition, float z)
    {
        var ray = aCamera.Ray(new Vector2(screenPosition.X, screenPosition.Y));
        return ray.At(Near.Same(ray.Direction.Z, 0) ? 0 : (z - ray.Origin.Z) / ray.Direction.Z);
    }

    /// <summary>The point of the world that is seen at a point of the window, from 0 to 1 in both directions, at the given depth.</summary>
    public static Vector3 ViewportToWorldPointForPerspectiveCamera(this Camera aCamera, Vector3 viewportPosition, float z) =>
        aCamera.ScreenToWorldPointForPerspectiveCamera(viewportPosition * new Vector3(Screen.Width, Screen.Height, 1), z);
}
