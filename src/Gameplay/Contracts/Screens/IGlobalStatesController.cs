namespace Spindrift.Gameplay;

/// <summary>The state machine of the menus.</summary>
public interface IGlobalStatesController
{
    /// <summary>
    /// Raised when the elements of a behaviour are shown, with the name of the event that led there, such as "StartLevel".
    /// </summary>
    event Action<string> OnBehaviourMenuElementsCalledAction;

    void ShowBehaviourElements(int index);

    void ShowBehaviourWindows(int index);
}

/// <summary>Indexes for <see cref="IGlobalStatesController.ShowBehaviourElements"/>.</summary>
public static class BehaviourElements
{
    /// <summary>For a restart of the same level.</summary>
    public const int StartAgain = 0;

    /// <summary>For a level that was built and starts.</summary>
    public const int Level = 1;

    public const int EndOfLevel = 2;

    /// <summary>For the lobby after the start of the program, and after a level.</summary>
    public const int FirstLobby = 3, Lobby = 4;
}

/// <summary>Names of the events that <see cref="IGlobalStatesController.OnBehaviourMenuElementsCalledAction"/> reports.</summary>
public static class BehaviourEvents
{
    public const string StartGame = "StartGame", GoToMenu = "GoToMenu", StartLevel = "StartLevel", EndLevel = "EndLevel";
}

/// <summary>
/// Indexes for <see cref="IGlobalStatesController.ShowBehaviourWindows"/>. Only windows that a run opens have one; all others are opened by
/// their class.
/// </summary>
public static class BehaviourWindows
{
    public const int CardOffers = 3, CardInfo = 4, Revive = 5;
}
