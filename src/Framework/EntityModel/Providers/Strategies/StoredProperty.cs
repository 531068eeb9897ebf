namespace Spindrift.Framework;

/// <summary>A stored property of a model, with the name given by its <see cref="ModelFieldAttribute"/>.</summary>
sealed record StoredProperty(string Name, Type ValueType, Action<object, object?> Set, Func<object, object?> Get)
{
    internal static List<StoredProperty> Of(Type modelType)
    {
        var (types, setters, getters) = ReflectionHelper.GetModelPropertyInfo(modelType);
        return [.. types.Select(one => new StoredProperty(one.Key, one.Value, setters[one.Key], getters[one.Key]))];
    }
}
