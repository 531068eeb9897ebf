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
    /// <summary>The same level is about to start again.</summary>
    public const int StartAgain = 0;

    /// <summary>A level was built and starts.</summary>
    public const int Level = 1;

    public const int EndOfLevel = 2;

    /// <summary>The lobby after the start of the program, and after a level.</summary>
    public const int FirstLobby = 3, Lobby = 4;
}

/// <summary>What <see cref="IGlobalStatesController.OnBehaviourMenuElementsCalledAction"/> tells.</summary>
public static class BehaviourEvents
{
    public const string StartGame = "StartGame", GoToMenu = "GoToMenu", StartLevel = "StartLevel", EndLevel = "EndLevel";
}

/// <summary>
/// Indexes for <see cref="IGlobalStatesController.ShowBehaviourWindows"/>. Only what a run asks for has a number; every other
/// window goes by its class.
/// </summary>
public static class BehaviourWindows
{
    public const int CardOffers = 3, CardInfo = 4, Revive = 5;
}
