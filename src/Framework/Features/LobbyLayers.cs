namespace Spindrift.Framework;

/// <summary>The lobby while it is built, from back to front. Nothing in it is awake yet.</summary>
public sealed class LobbyLayers
{
    public LobbyLayers()
    {
        var cycle = new LobbyCycleController();
        Idle = new LobbyIdleScenario(cycle) { Enabled = false };
        Start = new BaseLobbyStartScenario(Idle);
        Flow = new SceneObject("Flow") { cycle, Idle, Start };
    }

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
    public SceneObject Flow { get; }

    public BaseLobbyStartScenario Start { get; }

    public LobbyIdleScenario Idle { get; }

    public SceneObject[] All => [Sea, Tabs, Sides, Frame, Windows, Guide, Flow];

    /// <summary>A step of the queue that is asked each time the lobby is calm. Steps come in the order of their features.</summary>
    public void AddStep(AbstractScenarioItem step)
    {
        Flow.Add(step);
        Idle.Items.Add(step);
    }

    static SceneObject Layer(string name, int order) => new(name, Box.Fill()) { new Canvas { Order = order } };
}
