/*
 * Keeps a data object and a selected flag for a picture. The Setup overloads store the data, the
 * sprite or both, and end in the parameterless one. Set ignores a repeated state; otherwise it
 * runs the hook, switches the objects and raises the event, in that order.
 */
namespace Spindrift.Framework;

/// <summary>A selectable picture with its data.</summary>
public class SelectableData : Component
{
    public OnOffObjects isSelectedObjects = new();
    public Image? targetImage;

    object? _data;

    /// <summary>Raised when the picture was selected or deselected.</summary>
    public event Action<SelectableData>? OnValueChanged;

    public bool IsSelected { get; private set; }

    public T GetData<T>() => (T)_data!;

    public void Setup(object? data, Sprite? sprite)
    {
        _data = data;
        Setup(sprite);
    }

    public void Setup(Sprite? sprite)
    {
        targetImage?.Sprite = sprite;
        Setup();
    }

    public void Setup(object? data)
    {
        _data = data;
        Setup();
    }

    /// <summary>Deselects the picture, and raises the event in any case.</summary>
    public void Setup()
    {
        // Set ignores an unchanged state, so this makes the following Deselect run in full even
        // for a new item.
        IsSelected = true;
        Deselect();
    }

    public void Select() => Set(true);

    public void Deselect() => Set(false);

    protected virtual void OnSelect() { }

    protected virtual void OnDeselect() { }

    void Set(bool isSelected)
    {
        if (IsSelected == isSelected) return;
        IsSelected = isSelected;
        if (isSelected) OnSelect();
        else OnDeselect();
        isSelectedObjects.SetStatus(IsSelected);
        Events.Tell(OnValueChanged, this);
    }
}
