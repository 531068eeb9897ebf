namespace Spindrift.Framework;

/// <summary>What to load: the model classes in order, each with a filter for its source, or null.</summary>
public sealed class TypesAndFilters : Dictionary<Type, object?>
{
    public TypesAndFilters() { }

    public TypesAndFilters(IEnumerable<Type> types)
    {
        foreach (var type in types) Add(type, null);
    }
}

/// <summary>Lists of models or player data, by class.</summary>
public sealed class ModelsByType : Dictionary<Type, IList>
{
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
