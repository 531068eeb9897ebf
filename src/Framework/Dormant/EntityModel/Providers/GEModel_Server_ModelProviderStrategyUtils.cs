/*
 * Finds the JSON key through the property's ModelFieldAttribute, so callers pass the C# name:
 * "Lvl", marked "level_id", removes the member "level_id". Without such a property or attribute it
 * logs a warning and leaves the JSON unchanged.
 */
using System.Reflection;

namespace Spindrift.Dormant;

public static class GEModel_Server_ModelProviderStrategyUtils
{
    /// <summary>Removes the member that stores a property from a model's JSON.</summary>
    public static void RemoveField(Type modelType, string propertyName, JSONNode modelJson)
    {
        if (modelType.GetProperty(propertyName) is not { } property) Log.Warning($"can not find {propertyName} property!");
        else if (property.GetCustomAttribute<ModelFieldAttribute>() is { } stored) modelJson.Remove(stored.fieldName);
        else Log.Warning($"can not find ModelFieldAttribute of {propertyName} property!");
    }
}
