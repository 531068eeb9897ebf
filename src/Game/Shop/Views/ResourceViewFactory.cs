namespace Spindrift.Shop;

/// <summary>Makes the views of one resource.</summary>
public abstract class ResourceViewFactory : Component
{
    public string ResourceName { get; set; } = "";

    public abstract ResourceView? CreateResourceView(string resourceName, SceneObject? parent, int value, Color? labelColor);
}

/// <summary>Makes a new view each time. It belongs to its parent from then on.</summary>
public class PlinthUIResourceViewFactory : ResourceViewFactory
{
    /// <summary>Returns a tree with a <see cref="ResourceView"/> at its top.</summary>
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

/// <summary>Its template names a view that already has its place, and that one is filled each time.</summary>
public sealed class ResourceViewSelector : PlinthUIResourceViewFactory
{
    private protected override ResourceView? ViewUnder(SceneObject parent, SceneObject tree) => tree.Get<ResourceView>();
}
