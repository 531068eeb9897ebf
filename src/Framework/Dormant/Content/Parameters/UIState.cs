namespace Spindrift.Dormant;

/// <summary>Shows one of several groups of objects.</summary>
public sealed class UIState : Component
{
    public OnOffObjects[] states = [];
    public int currentState;

    public int CurrentState => currentState;

    /// <summary>The state after the last group shows none; any beyond is refused. Returns the one that holds now.</summary>
    public int SetState(int state)
    {
        if (state < 0 || state > states.Length) return currentState;
        for (var i = 0; i < states.Length; i++)
            if (i != state) states[i].Off();
        if (state < states.Length) states[state].On();      // last, for an object that is in two groups
        return currentState = state;
    }

    protected override void Wake() => SetState(currentState);
}
