namespace Spindrift.Dormant;

public interface ITreeElement<out TKey, out TValue>
{
    TKey Key { get; }

    TValue Value { get; }
}

/// <summary>
/// A tree of elements, built once from its edges. Every key of an edge needs an element, and edges
/// must not form a circle. If there are several trees, the root is the top that came last.
/// </summary>
public sealed class GenericTree<TKey, TValue> where TKey : notnull
{
    sealed class Node(TKey key, bool isRoot)
    {
        public readonly TKey Key = key;
        public readonly List<TKey> Children = [];
        public bool IsRoot = isRoot;
        public Node? Parent;
        public int DeepLevel;
    }

    readonly Dictionary<TKey, ITreeElement<TKey, TValue>> _values = [];
    readonly OrderedDictionary<TKey, Node> _nodes = [];
    readonly Node? _root;

    public GenericTree(IEnumerable<ITreeElement<TKey, TValue>> data, IEnumerable<(TKey Parent, TKey Child)> edges)
    {
        foreach (var element in data) _values.Add(element.Key, element);
        foreach (var (parentKey, childKey) in edges)
        {
            if (!_nodes.TryGetValue(parentKey, out var parent)) _nodes[parentKey] = _root = parent = new Node(parentKey, isRoot: true);
            if (!_nodes.TryGetValue(childKey, out var child)) _nodes[childKey] = child = new Node(childKey, isRoot: false);
            else if (!child.IsRoot) continue;           // the first parent counts
            child.IsRoot = false;
            child.Parent = parent;
            parent.Children.Add(childKey);
        }
        if (HasRoot) MaxDeepLevel = SetLevels(_root!, 0);
    }

    public static IEnumerable<ITreeElement<TKey, TValue>> NoData => [];

    public static IEnumerable<(TKey Parent, TKey Child)> NoEdges => [];

    public bool HasRoot => _root is { IsRoot: true };

    public ITreeElement<TKey, TValue> Root => this[(_root ?? throw new InvalidOperationException("The tree has no root")).Key];

    /// <summary>The distance from the root to the element furthest below it.</summary>
    public int MaxDeepLevel { get; }

    public ITreeElement<TKey, TValue> this[TKey key] => _values[key];

    public bool IsRoot(TKey key) => _nodes[key] == _root;

    /// <summary>The parent of an element, or null at the top.</summary>
    public ITreeElement<TKey, TValue>? Parent(TKey key) => _nodes[key].Parent is { } parent ? this[parent.Key] : null;

    /// <summary>The elements at a distance from the root. The root is level 0, and so are elements outside its tree.</summary>
    public IEnumerable<ITreeElement<TKey, TValue>> ElementsOnLevel(int level) =>
        _nodes.Values.Where(node => node.DeepLevel == level).Select(node => this[node.Key]);

    public IEnumerable<ITreeElement<TKey, TValue>> ChildrenDirect(TKey key) =>
        _nodes.TryGetValue(key, out var node) ? node.Children.Select(child => this[child]) : [];

    /// <summary>All elements below one, each before its own children.</summary>
    public IEnumerable<ITreeElement<TKey, TValue>> ChildrenRecursively(TKey key) =>
        ChildrenDirect(key).SelectMany(child => ChildrenRecursively(child.Key).Prepend(child));

    /// <summary>A new tree of an element and everything below it.</summary>
    public GenericTree<TKey, TValue> SubTree(TKey key)
    {
        var below = ChildrenRecursively(key);
        return new GenericTree<TKey, TValue>(below.Prepend(this[key]), below.Select(child => (_nodes[child.Key].Parent!.Key, child.Key)));
    }

    int SetLevels(Node node, int level)
    {
        node.DeepLevel = level;
        var deepest = level;
        foreach (var child in node.Children) deepest = Math.Max(deepest, SetLevels(_nodes[child], level + 1));
        return deepest;
    }
}
