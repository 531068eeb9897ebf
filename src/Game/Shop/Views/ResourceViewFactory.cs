namespace Spindrift.Shop;

/// <summary>Base of factories that create views for one resource.</summary>
public abstract class ResourceViewFactory : Component
{
    public string ResourceName { get; set; } = "";

    public abstract ResourceView? CreateResourceView(string resourceName, SceneObject? parent, int value, Color? labelColor);
}

/// <summary>Creates a new view each time and adds it to its parent.</summary>
public class PlinthUIResourceViewFactory : ResourceViewFactory
{
    /// <summary>Creates an object tree with a <see cref="ResourceView"/> at its root.</summary>
    public Func<SceneObject>? _resourceViewBlueprint;

    public bool showColor;

    public override ResourceView? CreateResourceView(string resourceName, SceneObject? parent, int value, Color? labelColor)
    {
        if (_resourceViewBlueprint is null || !Life.Alive(parent)) return null;
        if (ViewUnder(parent, _resourceViewBlueprint()) is not { } view) return null;
        view.ResourceCount = value;
        if (showColor && labelColor is { } color) view.SetLabelColor(color);
        return view;
    }

    private protected virtual ResourceView? ViewUnder(SceneObject parent, SceneObject tree)
    {
        parent.Add(tree);
        return tree.Get<ResourceView>();
    }
}
