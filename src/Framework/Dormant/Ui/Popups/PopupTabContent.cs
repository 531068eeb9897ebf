namespace Spindrift.Dormant;

/// <summary>The page that belongs to a <see cref="PopupTab"/>.</summary>
public class PopupTabContent : Component
{
    /// <summary>Called when the page's tab has been added to a controller.</summary>
    public virtual void Initialize() { }

    public void Setup(object?[]? objects = null) => ObjectiveInit(objects);

    public void Show()
    {
        Object.ActiveSelf = true;
        OnShowed();
    }

    public void Hide()
    {
        Object.ActiveSelf = false;
        OnClosed();
    }

    protected virtual void ObjectiveInit(object?[]? objects) { }

    protected virtual void OnShowed() { }

    protected virtual void OnClosed() { }
}
