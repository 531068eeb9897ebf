/*
 * Copies a stored trigger flag, offset and size to a box collider; a text that yields no state
 * leaves it with size zero and no offset.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

public sealed class BoxCollider2DStateProvider : InternalStateElementProvider<BoxCollider, BoxCollider2DStateProvider.ColliderBaseState>
{
    public sealed class ColliderBaseState : BaseState
    {
        public bool isTrigger;
        public Vector2 offset, size;
    }

    protected override void Apply(BoxCollider element, ColliderBaseState state)
    {
        element.IsTrigger = state.isTrigger;
        element.Offset = state.offset;
        element.Size = state.size;
    }
}
