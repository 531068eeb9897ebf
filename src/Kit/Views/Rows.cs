using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Shows a child for each item, on an object with a <see cref="Column"/>, <see cref="Row"/> or <see cref="Grid"/>. Rows are made by
/// a function and reused: when the items change the same rows show other items, and unneeded ones are hidden. So a row must not
/// read its item while it is made; it follows its <see cref="Entry{T}"/>, or has a component that is an <see cref="IRow{T}"/>.
/// </summary>
public sealed class Rows<T>(Func<Entry<T>, SceneObject> make) : Component
{
    readonly List<(Entry<T> Entry, SceneObject Object)> _rows = [];
    IReadOnlyList<T> _items = [];
    int _shown;

    /// <summary>The items. Changes inside the list are noticed without being reported.</summary>
    public IReadOnlyList<T> Items
    {
        get => _items;
        set
        {
            _items = value;
            if (IsOn) Fill(all: true);
        }
    }

    /// <summary>The row that shows an item, to scroll to or to fly from; null when there is none.</summary>
    public SceneObject? RowOf(T item) =>
        _rows.Take(_shown).FirstOrDefault(row => EqualityComparer<T>.Default.Equals(row.Entry.Item, item)).Object;

    protected override void Enable() => Fill(all: true);

    protected override void Update() => Fill(all: false);

    // Compares the bytes first: Equals would box a plain struct in every frame.
    static bool IsSame(T a, T b) => BytesOf(ref a).SequenceEqual(BytesOf(ref b)) || EqualityComparer<T>.Default.Equals(a, b);

    static ReadOnlySpan<byte> BytesOf(ref T item) => MemoryMarshal.CreateReadOnlySpan(ref Unsafe.As<T, byte>(ref item), Unsafe.SizeOf<T>());

    void Fill(bool all)
    {
        for (var i = 0; i < _items.Count; i++)
        {
            if (i == _rows.Count) Make(i);
            else if (all || i >= _shown || !IsSame(_rows[i].Entry.Item, _items[i])) Show(i);
        }
        while (_shown > _items.Count) _rows[--_shown].Object.ActiveSelf = false;
    }

    void Make(int index)
    {
        var entry = new Entry<T>(index);
        var row = make(entry);
        row.ActiveSelf = false;
        _rows.Add((entry, row));
        Object.Add(row);
        Show(index);
    }

    void Show(int index)
    {
        var (entry, row) = _rows[index];
        entry.Item = _items[index];
        _shown = Math.Max(_shown, index + 1);
        row.ActiveSelf = true;
        row.Get<IRow<T>>()?.Show(entry.Item);
    }
}

/// <summary>The index of a row in its list, and the item that it shows now.</summary>
public sealed class Entry<T>(int index)
{
    bool _isFilled;

    public int Index => index;

    public T Item
    {
        get => _isFilled ? field : throw new InvalidOperationException("A row is used for other items too: read its item in a function");
        internal set => (field, _isFilled) = (value, true);
    } = default!;
}

/// <summary>A component on the object of a row that is told which item to show, after it has woken.</summary>
public interface IRow<in T>
{
    void Show(T item);
}

public static class RowLists
{
    /// <summary>
    /// Adds rows for a list that stays the same object: <c>new
    /// Column().In(Box.FromTop()).Rows(quests, row => new QuestRow().In(Box.Across(140)))</c>.
    /// </summary>
    public static SceneObject Rows<T>(this SceneObject o, IReadOnlyList<T> items, Func<Entry<T>, SceneObject> make) =>
        o.With(new Rows<T>(make) { Items = items });

    /// <summary>Puts the content into a view that scrolls it. The content's box is usually <see cref="Box.FromTop"/>.</summary>
    public static SceneObject Scrolls(this SceneObject content, Box view) => new ScrollView { Content = content }.In(view, content);
}
