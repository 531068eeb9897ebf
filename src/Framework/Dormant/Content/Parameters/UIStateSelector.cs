namespace Spindrift.Dormant;

/// <summary>Several state savers, by their numbers.</summary>
public sealed class UIStateSelector : Component
{
    public TransformStateSaver[] states = [];

    public int GetState(int stateIndex) => states.ElementAtOrDefault(stateIndex)?.CurrentState ?? 0;

    /// <summary>Returns the state, or 0 for one that the saver does not have.</summary>
    public int SetState(int stateIndex, int state) => states[stateIndex].IsStateValid(state) ? states[stateIndex].CurrentState = state : 0;
}
