/*
 * Draws the graph of a run as hexes and connectors and reports presses through the callback,
 * without changing the run itself. Build creates a view for each node and each way and keeps them
 * in two collections; Show then sets their states from the run. Build must therefore come first,
 * and Show has to be called again after a selection changes.
 */
using System.Numerics;
using static Spindrift.Modes.DungeonHexView;

namespace Spindrift.Modes;

/// <summary>The hexes of a run's map and the paths between them.</summary>
sealed class DungeonMapBoard(DungeonMapRun run, Action<DungeonMapNode> pressed)
{
    public static readonly Vector2 BossAt = new(540, 274);

    const float StartY = 1352, RowStep = 176, Between = 288;

    /// <summary>Where on its way the arrow to the boss lies. The boss is larger than others, and its number must stay readable.</summary>
    const float BeforeBoss = 0.4f;

    readonly Dictionary<string, DungeonHexView> _hexes = [];
    readonly List<(DungeonMapNode From, DungeonMapNode To, DungeonConnectorView View)> _ways = [];

    public Func<DungeonMapNode, string> LabelOf { get; init; } = DungeonMapText.HexLabel;

    public DungeonHexView this[string id] => _hexes[id];

    public SceneObject Build()
    {
        // The order in which these layers are added at the end puts planks below hexes and arrow
        // discs above them, so the two parts of a connector go to different layers.
        SceneObject planks = new("Planks", Box.Fill()), hexes = new("Hexes", Box.Fill()), discs = new("Connectors", Box.Fill());
        foreach (var node in run.Graph.Nodes)
        {
            var hex = _hexes[node.Id] = new DungeonHexView { HexKind = KindOf(node), Animated = true };
            hex.SetLabels(LabelOf(node), run.RingsOf(node));
            hexes.Add(hex.Around(PlaceOf(node)).Named("Hex_" + node.Id).With(new Button(() => pressed(node))));
        }
        foreach (var (from, to) in run.Graph.Edges.Select(edge => (run.Graph[edge.From]!, run.Graph[edge.To]!)))
        {
            // A way that can be walked in both directions appears as two edges. Only the first
            // gets a view, and Show turns it as needed.
            if (_ways.Exists(way => way.From == to && way.To == from)) continue;
            var view = new DungeonConnectorView();
            Vector2 begin = PlaceOf(from), end = PlaceOf(to), middle = (begin + end) / 2;
            var at = Vector2.Lerp(begin, end, to.IsBoss ? BeforeBoss : 0.5f);
            planks.Add(view.Plank(Vector2.Distance(begin, end)).At(middle.X, middle.Y, 0, 0));
            discs.Add(view.At(at.X, at.Y, 0, 0).Named($"Way_{from.Id}_{to.Id}"));
            _ways.Add((from, to, view));
        }
        Show();
        return new SceneObject("Board", Box.Fill()) { planks, hexes, discs };
    }

    public void Show()
    {
        var (available, ahead) = (run.Available, run.Graph.Reachable(run.Current.Id));
        foreach (var node in run.Graph.Nodes)
        {
            var hex = _hexes[node.Id];
            // The first match wins: a selected hex is also available, and an available one is also
            // ahead. Locked hexes can still be reached from the current one, skipped ones no
            // longer.
            hex.HexState = run.State.IsCompleted(node.Id) ? (node == run.Current ? State.Current : State.Completed)
                : node == run.Selected ? State.Selected
                : available.Contains(node) ? State.Available
                : ahead.Contains(node.Id) ? State.Locked
                : State.Skipped;
            // A single available stage starts by itself, so hexes take touches only if there are
            // at least two to choose from.
            hex.TakesTouches = hex.Object.Get<Button>()!.Interactable = available.Count > 1 && available.Contains(node);
            hex.AwaitsChoice = available.Count > 1;
        }
        // Lit hexes are added last, since their light is drawn over the others.
        foreach (var node in available.Prepend(run.Current).OrderBy(node => node == run.Selected))
            _hexes[node.Id].Object.SiblingIndex = int.MaxValue;
        foreach (var (from, to, view) in _ways) Show(view, from, to, available);
    }

    void Show(DungeonConnectorView view, DungeonMapNode from, DungeonMapNode to, List<DungeonMapNode> available)
    {
        // Turns the pair in the direction of travel, since the angle below is taken from it.
        if (IsOpen(to, from) || IsWalked(to, from)) (from, to) = (to, from);
        view.ConnectorState = IsOpen(from, to) ? DungeonConnectorView.State.Available
            : IsWalked(from, to) ? DungeonConnectorView.State.Passed
            : DungeonMapGraph.IsSideStep(from, to) ? DungeonConnectorView.State.MutedSide
            : DungeonConnectorView.State.MutedForward;
        var way = PlaceOf(to) - PlaceOf(from);
        // Screen y grows downwards, hence the minus: a hex straight above gives (0, -176) and 90
        // degrees, one to the right gives 0.
        view.Angle = float.RadiansToDegrees(MathF.Atan2(-way.Y, way.X));

        bool IsOpen(DungeonMapNode a, DungeonMapNode b) => !run.AtStart && a == run.Current && available.Contains(b);

        // Both must follow each other in the completed list. Without the check for 0, a hex not
        // completed (-1) would seem to lead to the first completed one.
        bool IsWalked(DungeonMapNode a, DungeonMapNode b) =>
            run.State.completed.IndexOf(a.Id) is >= 0 and var step && run.State.completed.IndexOf(b.Id) == step + 1;
    }

    Vector2 PlaceOf(DungeonMapNode node)
    {
        if (node.IsBoss) return BossAt;
        var row = run.Graph.Nodes.Where(other => other.Row == node.Row).ToList();
        // Centres a row on the boss: three hexes lie at x 252, 540 and 828, two at 396 and 684.
        // Row 2 lies at y 1352 - 352 = 1000.
        return new Vector2(BossAt.X + Between * (row.IndexOf(node) - (row.Count - 1) / 2f), StartY - RowStep * node.Row);
    }
}
