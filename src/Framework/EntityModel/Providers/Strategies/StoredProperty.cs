namespace Spindrift.Framework;

/// <summary>A property of a model that is stored, under the name that its <see cref="ModelFieldAttribute"/> gives.</summary>
sealed record StoredProperty(string Name, Type ValueType, Action<object, object?> Set, Func<object, object?> Get)
{
    internal static List<StoredProperty> Of(Type modelType)
    {
        var (types, setters, getters) = ReflectionHelper.GetModelPropertyInfo(modelType);
        return [.. types.Select(one => new StoredProperty(one.Key, one.Value, setters[one.Key], getters[one.Key]))];
    }
}
