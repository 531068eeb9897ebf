namespace Spindrift.Framework;

/// <summary>The states of the menus. Each state shows the elements assigned to its index, hides all others, and raises its event.</summary>
public sealed class BehaviourStates : IGlobalStatesController
{
    static readonly Dictionary<int, string> s_events = new()
    {
        [BehaviourElements.Level] = BehaviourEvents.StartLevel,
        [BehaviourElements.EndOfLevel] = BehaviourEvents.EndLevel,
        [BehaviourElements.FirstLobby] = BehaviourEvents.StartGame,
        [BehaviourElements.Lobby] = BehaviourEvents.GoToMenu,
    };

    public event Action<string>? OnBehaviourMenuElementsCalledAction;

    /// <summary>The index of the current state; -1 before the first.</summary>
    public int Current { get; private set; } = -1;

    public void ShowBehaviourElements(int index)
    {
        Current = index;
        foreach (var element in Find.All<UIDisplayElement>())
        {
            element.Initialization();
            if (element.BelongsTo(index)) element.ShowElement();
            else element.HideElement();
        }
        if (s_events.TryGetValue(index, out var name)) Events.Tell(OnBehaviourMenuElementsCalledAction, name);
    }

    public void ShowBehaviourWindows(int index)
    {
        if (BehaviourMenuWindows.Current is { } windows) windows.ShowWindow(index);
        else Log.Warning($"This scene has no windows, so window {index} cannot be shown");
    }
}
