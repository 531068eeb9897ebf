/*
 * Keeps the index of the current state and has the subclass apply it, from the setter and again on
 * waking. An index without a state is stored but never reaches the subclass.
 */
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Stores the current state and applies it when it changes, and once at the beginning.</summary>
public abstract class RememberingStateSaver : Component, IStateSaver
{
    public int currentState = -1;

    public int CurrentState
    {
        get => currentState;
        set
        {
            // Choosing the same index again doesn't restore a look that was changed meanwhile.
            if (currentState == value) return;
            // Must be stored first, because ApplyCurrent reads the field.
            currentState = value;
            ApplyCurrent();
        }
    }

    int IStateSaver.Length => Count;

    protected abstract int Count { get; }

    public string? GetName(int index) => this.IsStateValid(index) ? NameOf(index) : null;

    protected override void Wake() => ApplyCurrent();

    protected abstract string NameOf(int index);

    protected abstract void ApplyState(int index);

    void ApplyCurrent()
    {
        if (this.IsCurrentStateValid) ApplyState(currentState);
    }
}
