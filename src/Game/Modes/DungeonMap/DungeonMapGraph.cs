using static Spindrift.Modes.DungeonMapNodeKind;

namespace Spindrift.Modes;

public enum DungeonMapNodeKind
{
    Start = 0,
    White = 1,

    /// <summary>A harder stage, which adds card copies to the chest.</summary>
    Red = 2,
    Boss = 3,
}

/// <param name="Row">The row from 0 (start) up to the boss.</param>
public sealed record DungeonMapNode(string Id, int Row, DungeonMapNodeKind Kind, int DefaultRings)
{
    public bool IsRed => Kind == Red;

    public bool IsBoss => Kind == Boss;

    public bool IsStart => Kind == Start;
}

/// <summary>The stages of the map and the paths between them. No path leads down a row or into a dead end.</summary>
public sealed class DungeonMapGraph
{
    public const string StartId = "start", BossId = "boss";

    public static readonly DungeonMapGraph Regular = new();

    readonly List<DungeonMapNode> _nodes = [];
    readonly Dictionary<string, string[]> _links = [];

    DungeonMapGraph()
    {
        Add(StartId, 0, DungeonMapNodeKind.Start, 5, "1A", "1B");
        Add("1A", 1, White, 7, "2A", "1B");
        Add("1B", 1, Red, 8, "2C", "1A");
        Add("2A", 2, White, 8, "2B");
        Add("2B", 2, White, 10, "3A", "2C");
        Add("2C", 2, Red, 11, "3B", "2B");
        Add("3A", 3, White, 12, "4A", "3B");
        Add("3B", 3, Red, 14, "4C", "3A");
        Add("4A", 4, White, 14, "4B");
        Add("4B", 4, White, 16, "5A", "4C");
        Add("4C", 4, Red, 18, "5B", "4B");
        Add("5A", 5, White, 19, BossId, "5B");
        Add("5B", 5, Red, 22, BossId, "5A");
        Add(BossId, 6, Boss, 35);
    }

    /// <summary>The stages row by row, each from left to right.</summary>
    public IReadOnlyList<DungeonMapNode> Nodes => _nodes;

    public DungeonMapNode Start => _nodes[0];

    public IEnumerable<(string From, string To)> Edges => _nodes.SelectMany(node => _links[node.Id], static (node, to) => (node.Id, to));

    public DungeonMapNode? this[string? id] => _nodes.Find(node => node.Id == id);

    /// <summary>The map of a run. The tutorial run uses the same as all others.</summary>
    public static DungeonMapGraph Get(bool tutorial) => Regular;

    public static bool IsSideStep(DungeonMapNode? from, DungeonMapNode? to) => from != null && from.Row == to?.Row;

    /// <summary>The id in Cyrillic letters, as displayed.</summary>
    public static string DisplayId(string? id) => id?.Replace('A', 'А').Replace('B', 'Б').Replace('C', 'В') ?? "";

    public static bool Contains(IEnumerable<string> ids, string id) => ids.Contains(id);

    /// <summary>The stages that can be entered from a node, without those already cleared.</summary>
    public List<DungeonMapNode> Available(string? from, IEnumerable<string>? completed) =>
        [.. _links.GetValueOrDefault(from ?? "", []).Where(id => !Contains(completed ?? [], id)).Select(id => this[id]!)];

    public bool CanMove(string? from, string to, IEnumerable<string>? completed) =>
        Available(from, completed).Exists(node => node.Id == to);

    /// <summary>The node and all stages that can still be reached from it.</summary>
    public HashSet<string> Reachable(string from)
    {
        HashSet<string> reached = [from];
        for (var open = new Queue<string>(reached); open.TryDequeue(out var id);)
            foreach (var next in _links.GetValueOrDefault(id, []).Where(reached.Add)) open.Enqueue(next);
        return reached;
    }

    void Add(string id, int row, DungeonMapNodeKind kind, int rings, params string[] links)
    {
        _nodes.Add(new DungeonMapNode(id, row, kind, rings));
        _links[id] = links;
    }
}
