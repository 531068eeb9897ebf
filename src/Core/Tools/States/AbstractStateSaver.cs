/*
 * Keeps an index into a list of state names and hands it to the subclass's ApplyState on waking
 * and whenever it changes, provided that it is valid.
 */
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Base of savers that know themselves how a state looks.</summary>
public abstract class AbstractStateSaver : Component, IStateSaver
{
    public List<string> states = [];
    public int currentState = -1;

    public int CurrentState
    {
        get => currentState;
        set
        {
            if (currentState == value) return;
            // Stored before applying, so ApplyState already sees the new index. An invalid index
            // is stored too.
            currentState = value;
            ApplyCurrent();
        }
    }

    public int Lenght => states.Count;

    int IStateSaver.Length => Lenght;

    public string? GetName(int index) => this.IsStateValid(index) ? states[index] : null;

    protected override void Wake() => ApplyCurrent();

    protected abstract void ApplyState(int index);

    void ApplyCurrent()
    {
        if (this.IsCurrentStateValid) ApplyState(currentState);
    }
}
