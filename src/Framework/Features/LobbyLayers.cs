namespace Spindrift.Framework;

/// <summary>The lobby while it is built, from back to front. Nothing in it is awake yet.</summary>
public sealed class LobbyLayers
{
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

    /// <summary>The world behind everything.</summary>
    public SceneObject Sea { get; } = new("Sea");

    public SceneObject Tabs { get; } = Layer("Tabs", 0);

    /// <summary>The buttons at both sides. It is switched off on every tab but Home.</summary>
    public SceneObject Sides { get; } = Layer("Sides", 5);

    /// <summary>The upper right corner, on the reference canvas: it gives way to the store.</summary>
    public SceneObject Corner { get; } = new("EventsFactor", Box.Fill());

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

    public IReadOnlyDictionary<LobbyTab, LobbyPage> Pages => _pages;

    public SceneObject[] All => [Sea, Tabs, Sides, Frame, Windows, Guide, Flow];

    /// <summary>A step of the queue, asked each time the lobby is calm. Those of one turn come in the order of their features.</summary>
    public void AddStep(AbstractScenarioItem step, LobbyTurn turn = LobbyTurn.Last)
    {
        var place = _turns.FindLastIndex(earlier => earlier <= turn) + 1;
        Flow.Add(step);
        _turns.Insert(place, turn);
        Idle.Items.Insert(place, step);
    }

    /// <summary>
    /// What a tab shows; without it the tab is locked. The page is built when the tab is first opened, into the rectangle between
    /// counters and bar: 1080 wide and at least 1568 high, from 120 below the top (the store's from the very top, since the header
    /// gives way to it). It is switched on and off with its tab, so <c>Enable</c> is the moment in which it opens.
    /// </summary>
    /// <param name="whyLocked">What the player is told while the tab is not to be opened yet; else null.</param>
    public void AddPage(LobbyTab tab, Func<SceneObject> build, Func<string?>? whyLocked = null) =>
        _pages.Add(tab, new LobbyPage(build, whyLocked));

    /// <summary>
    /// Puts the red "!" on a tab while something waits there: <c>lobby.AddNotice(tab, CanBuy).Currency(Currency.Coins)</c>.
    /// It is asked when the lobby opens, when tabs change, and for whatever the follower is told to follow.
    /// </summary>
    public Follower AddNotice(LobbyTab tab, Func<bool> waits)
    {
        var notice = new TabNotice(tab, waits);
        Flow.Add(notice);
        return notice.Follows;
    }

    /// <summary>
    /// Gives a button its fixed place at a side: 120 x 190, the lower orders above. It slides away with the lobby's edges, and its
    /// place closes while the returned object is switched off.
    /// </summary>
    /// <param name="name">By which tutorials and rewards find it.</param>
    public SceneObject AddSideButton(LobbySide side, int order, SideButton button, string name)
    {
        var placed = button.In(Box.Of(120, 190)).Named(name)
            .OnPanel(side == LobbySide.Left ? PanelItemLocation.Left : PanelItemLocation.Right, name);
        Side(side).Add(placed);
        placed.SiblingIndex = _sideButtons.Count(other => other.Side == side && other.Order <= order);
        _sideButtons.Add((side, order));
        return placed;
    }

    /// <summary>The column that scrolls at a side, 200 wide. What is added to it stands below the fixed buttons.</summary>
    public SceneObject Side(LobbySide side) => side == LobbySide.Left ? Left : Right;

    SceneObject Left { get; } = SideColumn("Left");

    SceneObject Right { get; } = SideColumn("Right");

    static SceneObject SideColumn(string name) =>
        new(name, Box.FromTop()) { new Column { Spacing = 16, Padding = new Insets(0, 20, 0, 0), Pack = Pack.Start } };

    static SceneObject Layer(string name, int order) => new(name, Box.Fill()) { new Canvas { Order = order } };
}

public enum LobbySide
{
    Left,
    Right,
}
