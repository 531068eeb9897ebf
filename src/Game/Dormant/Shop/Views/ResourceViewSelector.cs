using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Fills an existing view, which stays where it is, instead of creating new ones.</summary>
public sealed class ResourceViewSelector : PlinthUIResourceViewFactory
{
    private protected override ResourceView? ViewUnder(SceneObject parent, SceneObject tree) => tree.Get<ResourceView>();
}
