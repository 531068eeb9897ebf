using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Writes any object as short JSON: its public and stored fields, without those that are empty, and with a limited number of decimals.
/// </summary>
public sealed class JsonSerializer(int floatPrecision)
{
    readonly float _eps = MathF.Pow(10, -floatPrecision);
    readonly string _format = $"F{floatPrecision}";

    /// <summary>An object as JSON, or null when it is empty.</summary>
    public string? ToJson(object? value)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack(); // an object that contains itself should not end the game
        return value switch
        {
            null => null,
            string text => StringToJson(text),
            char letter => StringToJson(letter.ToString()),
            bool truth => truth ? "true" : "false",
            float f => FloatToString(f),
            double d => FloatToString((float)d),
            Enum name => name.ToString("D"),
            Array array => ArrayToJson(array),
            _ when value.GetType().IsPrimitive => Convert.ToString(value, CultureInfo.InvariantCulture),
            _ => ObjectToJson(value),
        };
    }

    public string StringToJson(string text) => new JSONData(text).ToString("");

    /// <summary>A number as JSON; null when it rounds to 0 or is not finite.</summary>
    public string? FloatToString(float f)
    {
        if (MathF.Abs(f) < _eps || !float.IsFinite(f)) return null;
        var text = f.ToString(_format, CultureInfo.InvariantCulture);
        return text.Contains('.') ? text.TrimEnd('0').TrimEnd('.') : text;
    }

    public string ArrayToJson(Array array)
    {
        var items = new List<string>();
        foreach (var item in array) items.Add(ToJson(item) ?? (item is null ? "null" : "0"));
        return $"[{string.Join(',', items)}]";
    }

    string ObjectToJson(object value)
    {
        var members = new List<string>();
        foreach (var field in value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (!field.IsPublic && !field.IsDefined(typeof(StoredAttribute))) continue;
            if (ToJson(field.GetValue(value)) is { } text and not ("" or "{}")) members.Add($"\"{field.Name}\":{text}");
        }
        return $"{{{string.Join(',', members)}}}";
    }
}
