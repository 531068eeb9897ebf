/*
 * Copies two flags from a stored state to an animator; both are off when the text yields no state.
 */
using Spindrift.Engine;

namespace Spindrift.Dormant;

public sealed class AnimatorStateProvider : InternalStateElementProvider<Animator, AnimatorState>
{
    protected override void Apply(Animator element, AnimatorState state)
    {
        element.Enabled = state.enabled;
        element.IsUnscaled = state.unscaled;
    }
}

public sealed class AnimatorState : BaseState
{
    public bool enabled, unscaled;
}
