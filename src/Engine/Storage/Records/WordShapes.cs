/*
 * Handles texts, truth values, numbers and enums, each held by a single JSON token. The shared
 * Read turns that token into a word and leaves its meaning to Parse of the concrete shape. Null
 * from either means that nothing usable was found, and the caller then keeps the old value or puts
 * in a blank.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>Single values. Each can be read with and without quotes, since other programs write both.</summary>
abstract class WordShape : Shape
{
    internal sealed override object? Read(ref Utf8JsonReader json, object? before) =>
        json.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray or JsonTokenType.Null
            ? PassOver(ref json)
            : Parse(json.Word());

    protected abstract object? Parse(string word);
}

sealed class TextShape : WordShape
{
    internal override void Write(Utf8JsonWriter json, object? value, bool isItem) => json.WriteText((string?)value ?? "", isItem);

    protected override object? Parse(string word) => word;
}

sealed class TruthShape : WordShape
{
    internal override void Write(Utf8JsonWriter json, object? value, bool isItem) => json.WriteBooleanValue((bool)value!);

    protected override object? Parse(string word) =>
        bool.TryParse(word, out var truth) ? truth : word is "1" ? true : word is "0" ? false : null;
}

sealed class NumberShape<T> : WordShape where T : struct, INumber<T>
{
    internal override void Write(Utf8JsonWriter json, object? value, bool isItem) => json.WriteNumber((T)value!, isItem);

    /// <summary>
    /// Goes over the typed array or list directly, since the inherited loop would box every number.
    /// </summary>
    internal override void WriteAll(Utf8JsonWriter json, IList values)
    {
        foreach (var value in values is T[] array ? array : CollectionsMarshal.AsSpan((List<T>)values))
            json.WriteNumber(value, isItem: true);
    }

    protected override object? Parse(string word)
    {
        if (T.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        // Takes what T itself cannot parse: for an int 2.7 becomes 2, and for a byte 300 becomes
        // 255.
        return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var other) ? T.CreateSaturating(other) : null;
    }
}

sealed class EnumShape(Type type) : WordShape
{
    internal override void Write(Utf8JsonWriter json, object? value, bool isItem) =>
        json.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));

    /// <summary>
    /// A number without a matching member is kept as it is, while a member's name is not understood
    /// and gives null.
    /// </summary>
    protected override object? Parse(string word) =>
        long.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? Enum.ToObject(type, number) : null;
}
