namespace Spindrift.Framework;

public interface IModificationFilter
{
    bool IsApplicable(UDModification modification);
}

/// <summary>Grants what a filter lets through.</summary>
public sealed class FilteredProductModificationBehaviour(IModificationFilter provider) : ProductModificationsBehaviour
{
    readonly List<UDModification> _filtered = [];

    /// <summary>The same list each time, filled anew.</summary>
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
