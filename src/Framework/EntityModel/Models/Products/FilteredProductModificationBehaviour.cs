namespace Spindrift.Framework;

public interface IModificationFilter
{
    bool IsApplicable(UDModification modification);
}

/// <summary>Grants only modifications that pass a filter.</summary>
public sealed class FilteredProductModificationBehaviour(IModificationFilter provider) : ProductModificationsBehaviour
{
    readonly List<UDModification> _filtered = [];

    /// <summary>The granted modifications. The same list is refilled and returned each time.</summary>
    public override List<UDModification> ApplicableModifications
    {
        get
        {
            _filtered.Clear();
            foreach (var modification in Modifications)
                if (provider.IsApplicable(modification)) _filtered.Add(modification);
            return _filtered;
        }
    }
}
