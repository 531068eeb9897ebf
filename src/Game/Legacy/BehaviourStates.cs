using Spindrift.Gameplay;

namespace Spindrift.Legacy;

/// <summary>The states of the menus: which elements and windows show, and the event that each of them calls.</summary>
public sealed class BehaviourStates : IGlobalStatesController
{
    public event Action<string>? OnBehaviourMenuElementsCalledAction;

    /// <summary>Elements of an index are to be shown.</summary>
    public event Action<int>? ElementsCalled;

    /// <summary>The window of an index is to be shown.</summary>
    public event Action<int>? WindowCalled;

    /// <summary>The named event of each index of elements.</summary>
    public Dictionary<int, string> Events { get; } = [];

    public void ShowBehaviourElements(int index)
    {
        ElementsCalled?.Invoke(index);
        if (Events.TryGetValue(index, out var name)) OnBehaviourMenuElementsCalledAction?.Invoke(name);
    }

    public void ShowBehaviourWindows(int index) => WindowCalled?.Invoke(index);
}
