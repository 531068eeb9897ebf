/*
 * Builds the path before the routine starts, so that a wrong number of points throws at the call,
 * then moves the camera once a frame.
 */
using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Dormant;

/// <summary>Camera flights along prepared paths.</summary>
public static class CameraFlights
{
    /// <summary>Flies a path relative to a position. The camera's limits are ignored.</summary>
    public static void ApplyMovingDescr(this CameraController camera, CameraMoveAnimDescr descr, Vector3 pos)
    {
        var path = descr.Path();
        camera.Run(Flying());

        IEnumerator Flying()
        {
            // With a duration of 1 and frames of 0.4, the shares before easing are 0.4 and 0.8;
            // 1.2 ends the loop, and Put(1) reaches the exact end.
            for (var elapsed = Time.Delta; elapsed < descr.duration; elapsed += Time.Delta)
            {
                Put(Math.Clamp(descr.easing.At(elapsed / descr.duration), 0, 1));
                yield return null;
            }
            Put(1);
        }

        void Put(float share)
        {
            // The path has a Z of 0, so the camera keeps its own depth.
            camera.Object.WorldPosition = (path(share) + pos - descr.relativePosition) with { Z = camera.Object.WorldPosition.Z };
            camera.InternalCameraPosChanged();
        }
    }
}
