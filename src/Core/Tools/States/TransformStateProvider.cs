/*
 * Copies a stored placement and active flag onto a scene object.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Core;

public sealed class TransformStateProvider : InternalStateElementProvider<SceneObject, TransformBaseState>
{
    protected override void Apply(SceneObject element, TransformBaseState state)
    {
        element.Position = state.position;
        element.Rotation = state.rotation;
        element.Scale = state.scale;
        element.ActiveSelf = state.enabled;
    }
}

public class TransformBaseState : BaseState
{
    /// <summary>
    /// Fields left unset mean zero scale, an all-zero rotation and enabled false, so a state must
    /// be filled before it is applied.
    /// </summary>
    public Vector3 position;
    public Quaternion rotation;
    public Vector3 scale;
    public bool enabled;
}
