/*
 * Deselects the former item when another is selected, by listening to the items' events. A
 * selection, made here or on the item itself, reaches OnChanged, which deselects the former item,
 * stores the new one and calls onDataChanged.
 */
namespace Spindrift.Framework;

/// <summary>Allows one of its items to be selected at a time.</summary>
public sealed class SelectableDataController
{
    /// <summary>Called with the newly selected item.</summary>
    public Action<SelectableData>? onDataChanged;

    readonly List<SelectableData> _selectables = [];

    public SelectableDataController(params IEnumerable<SelectableData?> selectables)
    {
        foreach (var selectable in selectables) Add(selectable);
    }

    /// <summary>The last selected item, even if it has been deselected.</summary>
    public SelectableData? SelectedImage { get; private set; }

    public int Size => _selectables.Count;

    public SelectableData? GetSelectable(int index) => _selectables.ElementAtOrDefault(index);

    public void Add(SelectableData? selectable)
    {
        if (!Life.Alive(selectable) || _selectables.Contains(selectable)) return;
        // Done before subscribing, so that an item that is already selected is reset without a
        // call to OnChanged.
        selectable.Deselect();
        _selectables.Add(selectable);
        selectable.OnValueChanged += OnChanged;
    }

    public void Select(int index) => Select(GetSelectable(index));

    public void Select(SelectableData? selectable) => selectable.Live()?.Select();

    public void Clear()
    {
        foreach (var selectable in _selectables)
        {
            selectable.OnValueChanged -= OnChanged;
            selectable.Deselect();
        }
        _selectables.Clear();
    }

    void OnChanged(SelectableData item)
    {
        // Deselecting the former item below raises its event and re-enters this method, where the
        // first test ends the nested call.
        if (!item.IsSelected || item == SelectedImage) return;
        SelectedImage.Live()?.Deselect();
        SelectedImage = item;
        Events.Tell(onDataChanged, item);
    }
}
