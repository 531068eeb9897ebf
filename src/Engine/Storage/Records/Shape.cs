using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Spindrift.Engine;

/// <summary>How one type looks as JSON.</summary>
abstract class Shape
{
    static readonly ConcurrentDictionary<Type, Shape?> s_known = new();
    static readonly ConcurrentDictionary<Type, Shape> s_outermost = new();

    /// <summary>What is read goes into the value from before, which then has to be given.</summary>
    internal virtual bool AddsToBefore => false;

    internal abstract void Write(JsonPen pen, object? value);

    internal virtual void WriteAll(JsonPen pen, IList values)
    {
        for (var i = 0; i < values.Count; i++)
        {
            pen.Next();
            Write(pen, values[i]);
        }
    }

    /// <summary>Null for a value of another kind than expected: it is passed over, and the old one stays.</summary>
    internal abstract object? Read(ref JsonEye eye, object? before);

    /// <summary>For the outermost record. Only there an engine object is written by its fields: inside others it is left out.</summary>
    internal static Shape Of(Type type) => s_outermost.GetOrAdd(type, static t =>
        Find(t) ?? (t.IsAssignableTo(typeof(EngineObject)) ? new RecordShape(t) : throw new NotSupportedException($"{t.Name} is no plain record")));

    /// <summary>Null for a type that records do not store.</summary>
    internal static Shape? Find(Type type) => s_known.GetOrAdd(type, Make);

    static Shape? Make(Type type)
    {
        if (type == typeof(string)) return new TextShape();
        if (type == typeof(bool)) return new TruthShape();
        if (type == typeof(float)) return new FloatShape();
        if (type == typeof(double)) return new NumberShape<double>();
        if (type.IsEnum) return new EnumShape(type);
        if (type.IsPrimitive && type != typeof(char) && type != typeof(nint) && type != typeof(nuint))
            return (Shape)Activator.CreateInstance(typeof(NumberShape<>).MakeGenericType(type))!;
        if (type == typeof(Vector2)) return new VectorShape<Vector2>("x", "y");
        if (type == typeof(Vector3)) return new VectorShape<Vector3>("x", "y", "z");
        if (type == typeof(Vector4)) return new VectorShape<Vector4>("x", "y", "z", "w");
        if (type == typeof(Quaternion)) return new VectorShape<Quaternion>("x", "y", "z", "w");
        if (type == typeof(Color)) return new VectorShape<Color>("r", "g", "b", "a");
        if (type == typeof(Rect)) return new VectorShape<Rect>("x", "y", "width", "height");
        var element = type.IsSZArray ? type.GetElementType()
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
            : null;
        if (element != null) return Find(element) is { } item ? new ListShape(type.IsArray, element, item) : null;
        return IsRecord(type) ? new RecordShape(type) : null;
    }

    static bool IsRecord(Type type) =>
        (type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null)
        && !type.IsAbstract && type != typeof(object) && !type.IsAssignableTo(typeof(EngineObject)) && !type.IsAssignableTo(typeof(Delegate))
        && !typeof(IEnumerable).IsAssignableFrom(type) && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true;
}

sealed class TextShape : Shape
{
    internal override void Write(JsonPen pen, object? value) => pen.Text((string?)value ?? "");

    internal override object? Read(ref JsonEye eye, object? before)
    {
        switch (eye.Peek())
        {
            case '"':
                return eye.Text().ToString();
            case '{' or '[':
                eye.Skip();
                return null;
            default:
                var word = eye.Word();
                eye.Check(word);
                return word is "null" ? null : word.ToString();
        }
    }
}

/// <summary>Values of one word. They are understood in quotes as well, since other writers put them there.</summary>
abstract class WordShape : Shape
{
    internal sealed override object? Read(ref JsonEye eye, object? before)
    {
        switch (eye.Peek())
        {
            case '"':
                return Parse(eye.Text());
            case '{' or '[':
                eye.Skip();
                return null;
            default:
                var word = eye.Word();
                var value = Parse(word);
                if (value is null) eye.Check(word);
                return value;
        }
    }

    protected abstract object? Parse(ReadOnlySpan<char> word);
}

sealed class TruthShape : WordShape
{
    internal override void Write(JsonPen pen, object? value) => pen.Word((bool)value! ? "true" : "false");

    protected override object? Parse(ReadOnlySpan<char> word) =>
        bool.TryParse(word, out var truth) ? truth : word is "1" ? true : word is "0" ? false : null;
}

class NumberShape<T> : WordShape where T : struct, INumber<T>
{
    internal sealed override void Write(JsonPen pen, object? value) => Write(pen, (T)value!);

    internal sealed override void WriteAll(JsonPen pen, IList values)
    {
        foreach (var value in values is T[] array ? array : CollectionsMarshal.AsSpan((List<T>)values))
        {
            pen.Next();
            Write(pen, value);
        }
    }

    protected virtual void Write(JsonPen pen, T value) => pen.Number(value);

    protected override object? Parse(ReadOnlySpan<char> word)
    {
        if (T.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var other) ? T.CreateSaturating(other) : null;
    }
}

sealed class FloatShape : NumberShape<float>
{
    protected override void Write(JsonPen pen, float value) => pen.Fraction(value);
}

sealed class EnumShape(Type type) : WordShape
{
    internal override void Write(JsonPen pen, object? value) => pen.Number(Convert.ToInt64(value, CultureInfo.InvariantCulture));

    protected override object? Parse(ReadOnlySpan<char> word) =>
        long.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? Enum.ToObject(type, number) : null;
}

/// <summary>Vectors, rotations, colours and rectangles: nothing but floats, in the order of their names.</summary>
sealed class VectorShape<T>(params string[] names) : Shape where T : unmanaged
{
    readonly string[] _quoted = [.. names.Select(JsonPen.Quote)];

    internal override bool AddsToBefore => true;

    internal override void Write(JsonPen pen, object? value)
    {
        var vector = (T)value!;
        var numbers = MemoryMarshal.Cast<T, float>(new ReadOnlySpan<T>(ref vector));
        pen.Open('{');
        for (var i = 0; i < names.Length; i++)
        {
            pen.Name(_quoted[i]);
            pen.Fraction(numbers[i]);
        }
        pen.Close('}');
    }

    internal override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() != '{')
        {
            eye.Skip();
            return null;
        }
        var vector = before is T known ? known : default;
        var numbers = MemoryMarshal.Cast<T, float>(new Span<T>(ref vector));
        var isFirst = true;
        eye.Open('{');
        while (eye.Next('}', ref isFirst))
        {
            var i = IndexOf(eye.Name());
            if (Of(typeof(float)).Read(ref eye, null) is float number && i >= 0) numbers[i] = number;
        }
        return vector;
    }

    int IndexOf(ReadOnlySpan<char> name)
    {
        var i = names.Length - 1;
        while (i >= 0 && !name.SequenceEqual(names[i])) i--;
        return i;
    }
}

sealed class ListShape(bool isArray, Type element, Shape item) : Shape
{
    readonly object? _absent = element.IsValueType ? Activator.CreateInstance(element) : null;

    internal override void Write(JsonPen pen, object? value)
    {
        pen.Open('[');
        if (value is IList values) item.WriteAll(pen, values);
        pen.Close(']');
    }

    internal override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() != '[')
        {
            eye.Skip();
            return null;
        }
        var items = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        var isFirst = true;
        eye.Open('[');
        while (eye.Next(']', ref isFirst)) items.Add(item.Read(ref eye, null) ?? _absent);
        if (!isArray) return items;
        var array = Array.CreateInstance(element, items.Count);
        items.CopyTo(array, 0);
        return array;
    }
}

sealed class RecordShape(Type type) : Shape
{
    internal override bool AddsToBefore => true;

    Member[]? _members;

    // Found when first needed, since a record may hold others of its own kind.
    Member[] Members => _members ??= FindMembers(type);

    internal override void Write(JsonPen pen, object? value)
    {
        if (value is null)
        {
            pen.Word("null");
            return;
        }
        pen.Open('{');
        foreach (var (field, shape, quoted) in Members)
        {
            pen.Name(quoted);
            shape.Write(pen, field.GetValue(value));
        }
        pen.Close('}');
    }

    internal override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() != '{')
        {
            eye.Skip();
            return null;
        }
        var record = before ?? Activator.CreateInstance(type, nonPublic: true)!;
        var (isFirst, expected) = (true, 0);
        eye.Open('{');
        while (eye.Next('}', ref isFirst))
        {
            var i = IndexOf(eye.Name(), expected);
            if (i < 0)
            {
                eye.Skip();
                continue;
            }
            var (field, shape, _) = Members[i];
            if (shape.Read(ref eye, shape.AddsToBefore ? field.GetValue(record) : null) is { } value) field.SetValue(record, value);
            expected = i + 1;
        }
        return record;
    }

    /// <summary>Members nearly always come in the order in which they were written.</summary>
    int IndexOf(ReadOnlySpan<char> name, int expected)
    {
        if (expected < Members.Length && name.SequenceEqual(Members[expected].Field.Name)) return expected;
        for (var i = 0; i < Members.Length; i++)
            if (name.SequenceEqual(Members[i].Field.Name)) return i;
        return -1;
    }

    static Member[] FindMembers(Type type)
    {
        var members = new List<Member>();
        foreach (var field in Settings.Stored(type))
            if (Find(field.FieldType) is { } shape) members.Add(new Member(field, shape, JsonPen.Quote(field.Name)));
        return [.. members];
    }

    readonly record struct Member(FieldInfo Field, Shape Shape, string Quoted);
}
