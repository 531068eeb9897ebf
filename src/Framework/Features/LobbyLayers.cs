namespace Spindrift.Framework;

/// <summary>The lobby while it is built, from back to front. Nothing in it is awake yet.</summary>
public sealed class LobbyLayers
{
    /// <summary>The world behind everything.</summary>
    public SceneObject Sea { get; } = new("Sea");

    public SceneObject Tabs { get; } = Layer("Tabs", 0);

    /// <summary>The buttons at both sides.</summary>
    public SceneObject Sides { get; } = Layer("Sides", 5);

    /// <summary>Counters and the bar of the tabs.</summary>
    public SceneObject Frame { get; } = Layer("Frame", 10);

    /// <summary>Where windows and popups open, and their factories live.</summary>
    public SceneObject Windows { get; } = Layer("Windows", 20).With(new BehaviourMenuWindows());

    /// <summary>Tutorials and rewards, above the windows.</summary>
    public SceneObject Guide { get; } = Layer("Guide", 40);

    /// <summary>What is not seen, such as the steps of the lobby's queue.</summary>
    public SceneObject Flow { get; } = new("Flow");

    public SceneObject[] All => [Sea, Tabs, Sides, Frame, Windows, Guide, Flow];

    static SceneObject Layer(string name, int order) => new(name, Box.Fill()) { new Canvas { Order = order } };
}
