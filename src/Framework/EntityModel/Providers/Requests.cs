namespace Spindrift.Framework;

/// <summary>What to load: classes of models in their order, each with what its source needs to choose among them, or null.</summary>
public sealed class TypesAndFilters : Dictionary<Type, object?>
{
    public TypesAndFilters() { }

    public TypesAndFilters(IEnumerable<Type> types)
    {
        foreach (var type in types) Add(type, null);
    }
}

/// <summary>Lists of models, or of player data, by their class.</summary>
public sealed class ModelsByType : Dictionary<Type, IList>
{
    /// <summary>No list has anything in it.</summary>
    public bool IsEmpty => Values.All(static list => list.Count == 0);
}

public sealed class ModelProviderLoadingRequest(TypesAndFilters modelTypesAndFilters, object? requestId) : BaseRequest
{
    public readonly TypesAndFilters modelTypesAndFilters = modelTypesAndFilters;
    public readonly object? requestId = requestId;
}

public sealed class ModelProviderSavingRequest(ModelsByType models, object? requestId) : BaseRequest
{
    public readonly ModelsByType models = models;
    public readonly object? requestId = requestId;
}

public sealed class ModelProviderDeletingRequest(ModelsByType models, object? requestId) : BaseRequest
{
    public readonly ModelsByType models = models;
    public readonly object? requestId = requestId;
}
