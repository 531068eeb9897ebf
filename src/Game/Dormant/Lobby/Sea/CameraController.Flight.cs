using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Lobby;

/// <summary>Flights along a path that was drawn beforehand.</summary>
public sealed partial class CameraController
{
    /// <summary>Flies the path as it lies around a place, wherever that leads.</summary>
    public void ApplyMovingDescr(CameraMoveAnimDescr descr, Vector3 pos)
    {
        var path = descr.Path();
        Run(Flying());

        IEnumerator Flying()
        {
            for (var elapsed = 0f; elapsed < descr.duration;)
            {
                Put(Eased(descr.easing, (elapsed += Time.Delta) / descr.duration));
                yield return null;
            }
            Put(1);
        }

        void Put(float share) => (Position, _hasViewChanged) = ((path(share) + pos - descr.relativePosition).AsVector2(), true);
    }
}
