/*
 * Writes arrays and lists as JSON arrays and reads them back, leaving each element to the shape of
 * its type. Reading gathers the items one by one and stops on the closing bracket. An unreadable
 * single value is replaced by a blank; any other item that comes back as null fails the whole
 * read, except a literal null where gaps are allowed.
 */
using System.Collections;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>A list or an array. Whether it may contain null is only looked up when one is found, because that is slow.</summary>
sealed class ListShape(Type type, Type element, Shape item, Lazy<bool> hasGaps) : Shape
{
    /// <summary>Replaces an item that cannot be read.</summary>
    readonly object? _blank = item is not WordShape ? null : element == typeof(string) ? "" : Activator.CreateInstance(element);

    internal override bool IsHollow => item.IsHollow;

    internal override void Check(HashSet<Type> seen) => item.Check(seen);

    internal override void Write(Utf8JsonWriter json, object? value, bool isItem)
    {
        json.WriteStartArray();
        if (value is IList values)
        {
            if (item is RecordShape && !element.IsValueType && values.Contains(null) && !hasGaps.Value)
                throw new InvalidOperationException($"A list of {element.Name} has a gap, and would count as damaged when it is read");
            item.WriteAll(json, values);
        }
        json.WriteEndArray();
    }

    internal override object? Read(ref Utf8JsonReader json, object? before)
    {
        if (json.TokenType != JsonTokenType.StartArray) return PassOver(ref json);
        var items = type.IsArray ? new List<object?>() : (IList)Activator.CreateInstance(type)!;
        while (json.Read() && json.TokenType != JsonTokenType.EndArray)
        {
            // With int elements, [1,"x",3] becomes 1, 0, 3, so later items keep their index.
            var value = item.Read(ref json, null) ?? _blank;
            // Skipping a wrong object or list leaves the reader on its closing bracket, so the
            // token is still Null only for a literal null.
            if (value is null && !(json.TokenType == JsonTokenType.Null && hasGaps.Value))
                throw new FormatException($"Item {items.Count} of a list is no {element.Name}.");
            items.Add(value);
        }
        if (!type.IsArray) return items;
        var array = Array.CreateInstance(element, items.Count);
        items.CopyTo(array, 0);
        return array;
    }
}
