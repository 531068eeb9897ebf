/*
 * Writes a struct of floats as a JSON object with one named number per float, and reads it back,
 * by viewing its memory as a span of floats. The names must therefore follow the order of the
 * floats in memory.
 */
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>Vectors, rotations, colours and rectangles: values made of floats only, in the order of their names.</summary>
sealed class VectorShape<T>(params string[] names) : Shape where T : unmanaged
{
    internal override bool AddsToBefore => true;

    internal override void Write(Utf8JsonWriter json, object? value, bool isItem)
    {
        var vector = (T)value!;
        var numbers = MemoryMarshal.Cast<T, float>(new ReadOnlySpan<T>(ref vector));
        json.WriteStartObject();
        for (var i = 0; i < names.Length; i++)
        {
            json.WritePropertyName(names[i]);
            json.WriteNumber(numbers[i], isItem: false);
        }
        json.WriteEndObject();
    }

    internal override object? Read(ref Utf8JsonReader json, object? before)
    {
        if (json.TokenType != JsonTokenType.StartObject) return PassOver(ref json);
        // This is a copy, so the caller must store the result. Reading {"x":1} over (5, 6, 7)
        // gives (1, 6, 7).
        var vector = before is T known ? known : default;
        var numbers = MemoryMarshal.Cast<T, float>(new Span<T>(ref vector));
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var i = Array.IndexOf(names, json.Word());
            json.Read();
            // The value is read even under an unknown name, which moves the reader past it.
            if (Of(typeof(float)).Read(ref json, null) is float number && i >= 0) numbers[i] = number;
        }
        return vector;
    }
}
