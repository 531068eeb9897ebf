namespace Spindrift.Dormant;

/// <summary>Several state savers, addressed by number.</summary>
public sealed class UIStateSelector : Component
{
    public TransformStateSaver[] states = [];

    public int GetState(int stateIndex) => states.ElementAtOrDefault(stateIndex)?.CurrentState ?? 0;

    /// <summary>Sets a state and returns it, or 0 if the saver does not have it.</summary>
    public int SetState(int stateIndex, int state) => states[stateIndex].IsStateValid(state) ? states[stateIndex].CurrentState = state : 0;
}
