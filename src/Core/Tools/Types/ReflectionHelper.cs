using System.Globalization;
using System.Reflection;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Reads and writes properties of models by the names of their data fields, and as texts in rows of a database.</summary>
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
            if (!property.CanRead || !property.CanWrite) continue;
            try
            {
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
        if (types.Count == 0) Log.Warning($"modelPropertyTypes.Count <= 0! modelType: {modelType.Name}");
        return (types, setters, getters);
    }

    /// <summary>The value of a property as text. Dates become milliseconds since 1970. Null for types that a row cannot contain.</summary>
    public static string? GetPropertyValueAsString(object dataObject, PropertyInfo property) => property.GetValue(dataObject) switch
    {
        null => null,
        string text => text,
        DateTime date => ((long)TimeSpanUtil.GetUtcOffset(date)).ToString(CultureInfo.InvariantCulture),
        var value when property.PropertyType.IsPrimitive => Convert.ToString(value, CultureInfo.InvariantCulture),
        var value when StreamSerializer.Knows(property.PropertyType) => StreamSerializer.Serialize(value),
        _ => null,
    };

    /// <summary>Sets a property from a text or a number of a database. Throws when it cannot be converted.</summary>
    public static void SetPropertyValueFromString(object dataObject, PropertyInfo property, object? data)
    {
        var type = property.PropertyType;
        if (type.IsPrimitive) property.SetValue(dataObject, Convert.ChangeType(data, type, CultureInfo.InvariantCulture));
        else if (type == typeof(DateTime)) property.SetValue(dataObject, DateOf(data));
        else if (type == typeof(string)) property.SetValue(dataObject, data);
        else if (StreamSerializer.Knows(type))
            property.SetValue(dataObject, data is string text ? StreamSerializer.DeserializeFromBase64(text) : null);
    }

    static DateTime DateOf(object? milliseconds) =>
        TimeSpanUtil.FromMillisecondsSinceUnixEpoch((long)Convert.ToDouble(milliseconds, CultureInfo.InvariantCulture));
}
