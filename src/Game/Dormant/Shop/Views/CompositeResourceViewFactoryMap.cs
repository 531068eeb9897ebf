using System.Numerics;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Creates a single view with a slot for each resource. Resources without a slot are left out.</summary>
public sealed class CompositeResourceViewFactoryMap : ResourceViewFactoryMap
{
    /// <summary>Creates an object tree with a <see cref="CompositeResourceView"/> at its root.</summary>
    public Func<SceneObject>? compositeViewBlueprint;

    public override IEnumerable<AbstractResourceView> BuildModificationView(
        IEnumerable<UDModification?> modifications, SceneObject? parent, Color? labelColor = null)
    {
        if (!Life.Alive(parent) || compositeViewBlueprint?.Invoke().Get<CompositeResourceView>() is not { } composite) return [];
        var tree = composite.Object;
        parent.Add(tree);
        (tree.Position, tree.Angle, tree.Scale, tree.ActiveSelf) = (Vector3.Zero, 0, Vector3.One, true);
        foreach (var change in modifications.OfType<UDModification>())
        {
            if (change.model_name_id is not { } code) Log.Error("model_name_id is null");
            else if (composite.GetParentFor(code) is not { } slot) continue;
            else if (BuildModificationView(change, slot, labelColor) is { } view) composite.AddResourceView(view);
            else Log.Error($"Failed to create view for {code}", this);
        }
        return [composite];
    }
}
