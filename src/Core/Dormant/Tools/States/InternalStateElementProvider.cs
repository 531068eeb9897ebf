/*
 * Turns the untyped call of a state saver into a typed one: the public method casts the element,
 * reads the text as a state and hands both to the subclass.
 */
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Base of providers whose states are plain records.</summary>
public abstract class InternalStateElementProvider<TElement, TState> : IInternalStateElementProvider
    where TElement : EngineObject where TState : BaseState, new()
{
    /// <summary>
    /// An element of another type throws InvalidCastException. A text that reads as null still
    /// changes the element, to the default values of the state.
    /// </summary>
    public void Apply(EngineObject component, string state) => Apply((TElement)component, RecordJson.Read<TState>(state) ?? new TState());

    protected abstract void Apply(TElement element, TState state);
}

public class BaseState
{
    public BaseState Clone() => (BaseState)MemberwiseClone();
}
