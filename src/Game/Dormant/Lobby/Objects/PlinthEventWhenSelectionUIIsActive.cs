namespace Spindrift.Dormant;

/// <summary>
/// Reports when a window for choosing looks opens and when the last one has closed. In a scene without them it destroys itself.
/// </summary>
public sealed class PlinthEventWhenSelectionUIIsActive : Component
{
    public Action? onShow, onHide;

    ObjectViewSelectionUI? _selection;

    protected override void Start()
    {
        _selection = S.DI<ObjectViewSelectionUI>();
        _selection?.ShowEvent += Shown;
        _selection?.HideEvent += Hidden;
        if (_selection is null) Destroy();
    }

    protected override void Destroyed()
    {
        _selection?.ShowEvent -= Shown;
        _selection?.HideEvent -= Hidden;
    }

    void Shown() => onShow?.Invoke();

    void Hidden() => onHide?.Invoke();
}
