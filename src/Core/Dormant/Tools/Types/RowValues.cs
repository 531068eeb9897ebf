using System.Globalization;
using System.Reflection;
using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>The values of models as texts in the rows of a database.</summary>
public static class RowValues
{
    extension(ReflectionHelper)
    {
        /// <summary>Dates become milliseconds since 1970. Null for types that a row cannot hold.</summary>
        public static string? GetPropertyValueAsString(object dataObject, PropertyInfo property) => property.GetValue(dataObject) switch
        {
            null => null,
            string text => text,
            DateTime date => ((long)TimeSpanUtil.GetUtcOffset(date)).ToString(CultureInfo.InvariantCulture),
            var value when property.PropertyType.IsPrimitive => Convert.ToString(value, CultureInfo.InvariantCulture),
            var value when StreamSerializer.Knows(property.PropertyType) => StreamSerializer.Serialize(value),
            _ => null,
        };

        /// <summary>Takes texts as well as the numbers of a database. What cannot be converted throws.</summary>
        public static void SetPropertyValueFromString(object dataObject, PropertyInfo property, object? data)
        {
            var type = property.PropertyType;
            if (type.IsPrimitive) property.SetValue(dataObject, Convert.ChangeType(data, type, CultureInfo.InvariantCulture));
            else if (type == typeof(DateTime)) property.SetValue(dataObject, DateOf(data));
            else if (type == typeof(string)) property.SetValue(dataObject, data);
            else if (StreamSerializer.Knows(type))
                property.SetValue(dataObject, data is string text ? StreamSerializer.DeserializeFromBase64(text) : null);
        }
    }

    static DateTime DateOf(object? milliseconds) =>
        TimeSpanUtil.FromMillisecondsSinceUnixEpoch((long)Convert.ToDouble(milliseconds, CultureInfo.InvariantCulture));
}
