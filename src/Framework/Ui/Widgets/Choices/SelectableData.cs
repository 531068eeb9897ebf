namespace Spindrift.Framework;

/// <summary>A picture that can be chosen, and what it stands for.</summary>
public class SelectableData : Component
{
    public OnOffObjects isSelectedObjects = new();
    public Image? targetImage;

    object? _data;

    /// <summary>It was selected or deselected.</summary>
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

    /// <summary>It ends deselected, and says so whatever it was before.</summary>
    public void Setup()
    {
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
