/*
 * Places a scene object from a stored position, rotation, scale and active flag. The state does
 * the placing itself, so that the box provider and TransformStateSaver can share it.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

public sealed class TransformStateProvider : InternalStateElementProvider<SceneObject, TransformBaseState>
{
    protected override void Apply(SceneObject element, TransformBaseState state) => state.Place(element);
}

public class TransformBaseState : BaseState
{
    public Vector3 position;
    public Quaternion rotation;
    public Vector3 scale;
    public bool enabled;

    /// <summary>
    /// Writes all four values. A state left at its defaults has scale zero and enabled false, so it
    /// hides the object.
    /// </summary>
    internal void Place(SceneObject element)
    {
        element.Position = position;
        element.Rotation = rotation;
        element.Scale = scale;
        element.ActiveSelf = enabled;
    }
}
