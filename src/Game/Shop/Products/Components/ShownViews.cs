namespace Spindrift.Shop;

/// <summary>The views that a component has created for its product.</summary>
sealed class ShownViews : List<AbstractResourceView>
{
    internal void Show(IEnumerable<AbstractResourceView?> views)
    {
        foreach (var view in views.OfType<AbstractResourceView>())
        {
            Add(view);
            view.Object.ActiveSelf = true;
        }
    }

    /// <summary>Hides the views without destroying them, since a factory may return the same ones again.</summary>
    internal void Hide()
    {
        foreach (var view in this) view.Live()?.Object.ActiveSelf = false;
        Clear();
    }

    internal void Destroy()
    {
        foreach (var view in this) view.Live()?.Object.Destroy();
        Hide();
    }
}
