namespace Spindrift.Lobby;

public interface ICameraControl
{
    /// <summary>Fingers move the camera again once every caller has allowed it.</summary>
    void ForbidCameraControl(object caller);

    void AllowCameraControl(object caller);
}

/// <summary>Zoom limits for screens from so many inches on.</summary>
public sealed record ScreenOverrideZoomSettings(float minScreenSize, float minZoom = 2.8f, float maxZoom = 10.7f);
