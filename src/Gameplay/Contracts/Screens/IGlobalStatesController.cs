namespace Spindrift.Gameplay;

/// <summary>The state machine of the menus.</summary>
public interface IGlobalStatesController
{
    /// <summary>The elements of a behaviour are shown: the name of the event that led there, such as "StartLevel".</summary>
    event Action<string> OnBehaviourMenuElementsCalledAction;

    void ShowBehaviourElements(int index);

    void ShowBehaviourWindows(int index);
}

/// <summary>Indexes for <see cref="IGlobalStatesController.ShowBehaviourElements"/>.</summary>
public static class BehaviourElements
{
    public const int StartAgain = 0, EndOfLevel = 2, Lobby = 4;
}

/// <summary>Indexes for <see cref="IGlobalStatesController.ShowBehaviourWindows"/>.</summary>
public static class BehaviourWindows
{
    public const int CardOffers = 3, Revive = 5;
}
