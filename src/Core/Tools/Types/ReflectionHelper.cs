/*
 * Builds lookup tables for a model type by reflection, so that callers can read and write its
 * properties by data field name. The three dictionaries share the same keys, and their delegates
 * take the model instance as first argument.
 */
using System.Reflection;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Reads and writes properties of models by the names of their data fields.</summary>
public static class ReflectionHelper
{
    /// <summary>
    /// The type, setter and getter of every property marked with <see cref="ModelFieldAttribute"/>, by the name of its data field.
    /// </summary>
    public static (Dictionary<string, Type> Types, Dictionary<string, Action<object, object?>> Setters,
        Dictionary<string, Func<object, object?>> Getters) GetModelPropertyInfo(Type modelType)
    {
        var (types, setters, getters) = (new Dictionary<string, Type>(), new Dictionary<string, Action<object, object?>>(),
            new Dictionary<string, Func<object, object?>>());
        foreach (var property in modelType.GetProperties())
        {
            if (property.GetCustomAttribute<ModelFieldAttribute>() is not { } marker) continue;
            var field = marker.fieldName;
            if (string.IsNullOrEmpty(field))
            {
                Log.Warning($"filedName in GEModelFieldAttribute is null or empty! modelType:{modelType.Name} prName:{property.Name}");
                continue;
            }
            // Both accessors are stored below, so a property with only one of them is left out,
            // without a warning.
            if (!property.CanRead || !property.CanWrite) continue;
            try
            {
                // This Add comes first on purpose: a repeated name throws here, before the setters
                // and getters are touched. The three dictionaries stay in step, and the property
                // met first keeps the name.
                types.Add(field, property.PropertyType);
                setters.Add(field, property.SetValue);
                getters.Add(field, property.GetValue);
            }
            catch (ArgumentException e)
            {
                Log.Warning("more that one properties have one GEModelFieldAttribute::fieldName! "
                    + $"modelType:{modelType.Name} prName:{property.Name} fieldName:{field}");
                Log.Exception(e);
            }
        }
        // Only a warning: the caller still gets three empty dictionaries, not null.
        if (types.Count == 0) Log.Warning($"modelPropertyTypes.Count <= 0! modelType: {modelType.Name}");
        return (types, setters, getters);
    }
}
