namespace Spindrift.Engine;

/// <summary>The beginning: what the program hooked around the first scene runs once, in the order of the events below.</summary>
public sealed partial class Game
{
    public event Action? BeforeSplash;

    public event Action? BeforeFirstScene;

    /// <summary>The first scene is awake; nothing in it has started yet.</summary>
    public event Action? AfterFirstScene;

    /// <summary>Wakes the first scene, on the thread that will step the game.</summary>
    public void Begin(string firstScene)
    {
        MainThread.Enter();
        Events.Tell(BeforeSplash);
        Events.Tell(BeforeFirstScene);
        Scenes.Load(firstScene);
        Scenes.Step();
        Events.Tell(AfterFirstScene);
    }
}
