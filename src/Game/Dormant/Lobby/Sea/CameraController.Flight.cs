using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Lobby;

/// <summary>Camera flights along prepared paths.</summary>
public sealed partial class CameraController
{
    /// <summary>Flies a path relative to a position. The camera's limits are ignored.</summary>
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
