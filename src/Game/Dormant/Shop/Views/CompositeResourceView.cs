using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows several resources, each in a fixed slot. Empty slots are hidden.</summary>
public sealed class CompositeResourceView : AbstractResourceView
{
    /// <summary>The slots, each named after its resource.</summary>
    public SceneObject[] parents = [];

    public readonly List<AbstractResourceView> childViews = [];

    public SceneObject? GetParentFor(string resourceName) => Array.Find(parents, slot => slot.Name == resourceName);

    public void AddResourceView(ResourceView view)
    {
        childViews.Add(view);
        view.Object.Parent?.ActiveSelf = true;
    }

    protected override void Wake()
    {
        foreach (var slot in parents)
            if (slot.Children.Count == 0) slot.ActiveSelf = false;
    }
}
