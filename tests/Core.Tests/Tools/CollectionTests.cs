/*
 * Checks the tree built from elements and edges, the conversions and comparisons of loosely typed
 * lists, and the search for a pattern in a grid. The tree tests write edges as short text, which
 * Tree turns into pairs, and read results back as text through Keys, so the order of elements is
 * tested too. Only the test that expects log messages needs a running game.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class CollectionTests
{
    sealed record Element(string Key, int Value = 0) : ITreeElement<string, int>;

    /// <summary>
    /// Each pair is parent then child, so "AB" puts B under A. All five elements exist whatever the
    /// edges say, which is how E can be asked for without having any.
    /// </summary>
    static GenericTree<string, int> Tree(string edges)
    {
        var pairs = edges.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return new("ABCDE".Select(c => new Element($"{c}")), pairs.Select(pair => ($"{pair[0]}", $"{pair[1]}")));
    }

    static string Keys(IEnumerable<ITreeElement<string, int>> elements) => string.Concat(elements.Select(e => e.Key));

    /// <summary>
    /// Edges may come in any order, as in the third row. Descendants are listed branch by branch:
    /// in the second row C follows its parent B before D. In the last row C stays below A, and B is
    /// the root with nothing on level 1.
    /// </summary>
    [Theory]
    [InlineData("AB AC CD", "A", 2, "BCD", "BC")]
    [InlineData("AB BC AD", "A", 2, "BCD", "BD")]
    [InlineData("BC AB", "A", 2, "BC", "B")]
    [InlineData("AC BC", "B", 0, "C", "")]
    public void A_tree_is_built_from_its_edges(string edges, string root, int deepest, string belowA, string onLevel1)
    {
        var tree = Tree(edges);
        Assert.True(tree.HasRoot && tree.IsRoot(root));
        Assert.Equal((root, deepest), (tree.Root.Key, tree.MaxDeepLevel));
        Assert.Equal((belowA, onLevel1), (Keys(tree.ChildrenRecursively("A")), Keys(tree.ElementsOnLevel(1))));
        Assert.Null(tree.Parent("A"));
        Assert.Equal("", Keys(tree.ChildrenDirect("E")));
    }

    [Fact]
    public void A_part_of_a_tree_is_a_tree()
    {
        var part = Tree("AB AC CD DE").SubTree("C");
        // Levels are counted anew from C, which puts E on level 2 instead of 3, and elements
        // outside the branch are unknown to the part.
        Assert.Equal(("C", 2, "D", "DE"), (part.Root.Key, part.MaxDeepLevel, part.Parent("E")?.Key, Keys(part.ChildrenRecursively("C"))));
        Assert.Throws<KeyNotFoundException>(() => part["A"]);
        var leaf = Tree("AB").SubTree("B");
        // A lone element can be looked up, but without an edge it does not count as a root.
        Assert.Equal((false, "B"), (leaf.HasRoot, leaf["B"].Key));
        Assert.Throws<InvalidOperationException>(() => new GenericTree<string, int>(
            GenericTree<string, int>.NoData, GenericTree<string, int>.NoEdges).Root);
    }

    [Fact]
    public void Lists_of_anything_are_converted_and_compared()
    {
        using var game = TestGame.Start();
        game.Expect("cannot be null");
        game.Expect("same key");
        // The second "a" loses to the first and the null key is skipped, each with a log message.
        // The fifth value has no key and is dropped silently.
        var map = CollectionUtils.CreateMap(new[] { "a", "a", null, "b" }, new[] { 1, 2, 3, 4, 5 });
        Assert.Equal([new("a", 1), new("b", 4)], map);
        Assert.Equal(2, game.Log.Count);

        // Order and repetition do not matter: both lists hold the same set of a and b.
        Assert.True(CollectionUtils.IsEquals(new[] { "a", "a", "b" }, new[] { "b", "a" }));
        Assert.False(CollectionUtils.IsEquals(new[] { "a" }, Array.Empty<string>()));

        object?[] mixed = ["a", null, new ArgumentNullException(), 5];
        Assert.Equal(3, CollectionUtils.ToList(mixed).Count);
        // The filter accepts derived types, so ArgumentNullException is found under
        // ArgumentException.
        Assert.Equal([mixed[2]], CollectionUtils.ToList(mixed, typeof(ArgumentException)));
        // The cast to object chooses the overload that needs elements of one type; for the mixed
        // array below it gives null.
        Assert.Equal([1, 2], CollectionUtils.ToList((object)new[] { 1, 2 }));
        Assert.Null(CollectionUtils.ToList((object)mixed));
        Assert.Equal(mixed, CollectionUtils.ToListValues(mixed));
    }

    [Fact]
    public void A_pattern_is_found_at_its_first_place()
    {
        var grid = new[,] { { 0, 1, 1 }, { 1, 1, 1 }, { 1, 0, 0 }, { 0, 0, 0 } };
        var found = ArrayUtils.FindSubArray(grid, new[,] { { 1, 1 }, { 1, 1 } }, ArrayUtils.defComparsionFunc);
        // x is the row and y the column of the upper left corner: the first 2 by 2 block of ones
        // begins in row 0, column 1.
        Assert.Equal((0, 1, true), (found.x, found.y, found.isValid));
        // Four columns cannot fit into a grid of three, which must be answered as not found and
        // not with an index error.
        Assert.False(ArrayUtils.FindSubArray(grid, new int[1, 4], ArrayUtils.defComparsionFunc).isValid);
        Assert.Equal(3, ArrayUtils.FindSubArray(grid, new int[1, 3], ArrayUtils.defComparsionFunc).x);
    }
}
