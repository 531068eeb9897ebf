namespace Spindrift.Lobby;

public interface ICameraControl
{
    /// <summary>Stops fingers from moving the camera until every caller has called <see cref="AllowCameraControl"/>.</summary>
    void ForbidCameraControl(object caller);

    void AllowCameraControl(object caller);
}

/// <summary>Zoom limits for screens of at least that size in inches.</summary>
public sealed record ScreenOverrideZoomSettings(float minScreenSize, float minZoom = 2.8f, float maxZoom = 10.7f);
