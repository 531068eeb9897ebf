namespace Spindrift.Dormant;

/// <summary>Shows one of several groups of objects.</summary>
public sealed class UIState : Component
{
    public OnOffObjects[] states = [];
    public int currentState;

    public int CurrentState => currentState;

    /// <summary>
    /// Shows the group of this number and returns the state. The number after the last group shows none; higher ones are ignored.
    /// </summary>
    public int SetState(int state)
    {
        if (state < 0 || state > states.Length) return currentState;
        for (var i = 0; i < states.Length; i++)
            if (i != state) states[i].Off();
        if (state < states.Length) states[state].On();      // last, since an object may be in two groups
        return currentState = state;
    }

    protected override void Wake() => SetState(currentState);
}
