namespace Spindrift.Framework;

/// <summary>The layers of the lobby while it is built, from back to front. Nothing in it is awake yet.</summary>
public sealed class LobbyLayers
{
    /// <summary>The gap between the buttons at a side. Their texts reach a little into it.</summary>
    public const float SideGap = 20;

    readonly Dictionary<LobbyTab, LobbyPage> _pages = [];
    readonly List<(LobbySide Side, int Order)> _sideButtons = [];
    readonly List<LobbyTurn> _turns = [];

    public LobbyLayers()
    {
        var cycle = new LobbyCycleController();
        Idle = new LobbyIdleScenario(cycle) { Enabled = false };
        Start = new BaseLobbyStartScenario(Idle);
        Flow = new SceneObject("Flow") { cycle, Idle, Start };
    }

    /// <summary>The world in the background.</summary>
    public SceneObject Sea { get; } = new("Sea");

    public SceneObject Tabs { get; } = Layer("Tabs", 0);

    /// <summary>The buttons at both sides, visible only on the Home tab.</summary>
    public SceneObject Sides { get; } = Layer("Sides", 5);

    /// <summary>The upper right corner on the reference canvas, hidden while the store is open.</summary>
    public SceneObject Corner { get; } = new("EventsFactor", Box.Fill());

    /// <summary>The currency counters and the tab bar.</summary>
    public SceneObject Frame { get; } = Layer("Frame", 10);

    /// <summary>The layer for windows and popups, which also holds their factories.</summary>
    public SceneObject Windows { get; } = Layer("Windows", 20).With(new BehaviourMenuWindows());

    /// <summary>Tutorials and rewards, shown above the windows.</summary>
    public SceneObject Guide { get; } = Layer("Guide", 40);

    /// <summary>Holds objects that are not visible, such as the steps of the lobby's queue.</summary>
    public SceneObject Flow { get; }

    public BaseLobbyStartScenario Start { get; }

    public LobbyIdleScenario Idle { get; }

    public IReadOnlyDictionary<LobbyTab, LobbyPage> Pages => _pages;

    public SceneObject[] All => [Sea, Tabs, Sides, Frame, Windows, Guide, Flow];

    /// <summary>
    /// Adds a step to the lobby's queue, which is checked each time the lobby is idle. Steps with the same turn run in the order of their
    /// features.
    /// </summary>
    public void AddStep(AbstractScenarioItem step, LobbyTurn turn = LobbyTurn.Last)
    {
        var place = _turns.FindLastIndex(earlier => earlier <= turn) + 1;
        Flow.Add(step);
        _turns.Insert(place, turn);
        Idle.Items.Insert(place, step);
    }

    /// <summary>
    /// Sets the page of a tab, which is locked without one. The page is built when the tab is first opened. Its area lies between counters
    /// and tab bar: 1080 wide and at least 1568 high, starting 120 below the top (at the very top for the store, which hides the header).
    /// It is activated with its tab, so <c>Enable</c> runs whenever the tab opens.
    /// </summary>
    /// <param name="whyLocked">Returns the message shown when a locked tab is pressed, or null if the tab can be opened.</param>
    public void AddPage(LobbyTab tab, Func<SceneObject> build, Func<string?>? whyLocked = null) =>
        _pages.Add(tab, new LobbyPage(build, whyLocked));

    /// <summary>
    /// Shows a red dot on a tab while the condition is true: <c>lobby.AddNotice(tab, CanBuy).Currency(Currency.Coins)</c>. It is checked
    /// when the lobby opens, when the tab changes, and on every change that the returned follower is told to follow.
    /// </summary>
    /// <param name="isReward">Whether a reward is ready to be taken, which shows a "!" instead.</param>
    public Follower AddNotice(LobbyTab tab, Func<bool> waits, bool isReward = false)
    {
        var notice = new TabNotice(tab, waits, isReward);
        Flow.Add(notice);
        return notice.Follows;
    }

    /// <summary>
    /// Adds a button of 120 x 190 at a side, lower orders first. It slides away with the lobby's edges, and the buttons below move up while
    /// the returned object is inactive.
    /// </summary>
    /// <param name="name">The name by which tutorials and rewards find the button.</param>
    public SceneObject AddSideButton(LobbySide side, int order, SideButton button, string name)
    {
        var placed = button.In(Box.Of(120, 190)).Named(name)
            .OnPanel(side == LobbySide.Left ? PanelItemLocation.Left : PanelItemLocation.Right, name);
        Side(side).Add(placed);
        placed.SiblingIndex = _sideButtons.Count(other => other.Side == side && other.Order <= order);
        _sideButtons.Add((side, order));
        return placed;
    }

    /// <summary>The scrolling column at a side, 200 wide. Objects added to it appear below the fixed buttons.</summary>
    public SceneObject Side(LobbySide side) => side == LobbySide.Left ? Left : Right;

    SceneObject Left { get; } = SideColumn("Left");

    SceneObject Right { get; } = SideColumn("Right");

    static SceneObject SideColumn(string name) =>
        new(name, Box.FromTop()) { new Column { Spacing = SideGap, Padding = new Insets(0, 15, 0, 0), Pack = Pack.Start } };

    static SceneObject Layer(string name, int order) => new(name, Box.Fill()) { new Canvas { Order = order } };
}

public enum LobbySide
{
    Left,
    Right,
}
