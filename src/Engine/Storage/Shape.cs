/*
 * Turns plain values into JSON and back by reflection, with one Shape for each type. Of and Find
 * take the shape from a table that all threads share, and Make picks the kind of shape when a type
 * is first asked for. List and record shapes hand the pen or the eye on to the shapes of their
 * parts, so one call at the top walks the whole value. Reading takes the value from before along,
 * so a field that the JSON does not mention stays as it was.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>How one type looks as JSON. A value of another kind than expected is passed over when read, and the old one stays.</summary>
abstract class Shape
{
    /// <summary>
    /// Null results are kept too, so an unsupported type is not examined again at each look-up.
    /// Threads that ask at the same moment may both run Make, but both get the one shape that was
    /// stored.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Shape?> s_known = new();

    internal abstract void Write(JsonPen pen, object? value);

    /// <summary>
    /// Has to use up exactly one value, even one of no use, or the caller would look for its next
    /// name or item in the middle of it. The result may be the old object, altered in place.
    /// </summary>
    internal abstract object? Read(ref JsonEye eye, object? before);

    internal static Shape Of(Type type) => Find(type) ?? throw new NotSupportedException($"{type.Name} is no plain record");

    /// <summary>Null for a type that records do not store.</summary>
    internal static Shape? Find(Type type) => s_known.GetOrAdd(type, Make);

    /// <summary>
    /// The order of the tests matters: float is primitive too and must be caught before the general
    /// number case, and the vector table comes before the test for records.
    /// </summary>
    static Shape? Make(Type type)
    {
        if (type == typeof(string)) return new TextShape();
        if (type == typeof(bool)) return new TruthShape();
        if (type == typeof(float)) return new FloatShape();
        if (type == typeof(double)) return new NumberShape<double>();
        if (type.IsEnum) return new EnumShape(type);
        // The three excluded types fall through to IsRecord, which turns them down because they
        // are System types, so they get null.
        if (type.IsPrimitive && type != typeof(char) && type != typeof(nint) && type != typeof(nuint))
            return (Shape)Activator.CreateInstance(typeof(NumberShape<>).MakeGenericType(type))!;
        if (VectorShape.Find(type) is { } vector) return vector;
        var element = type.IsSZArray ? type.GetElementType()
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
            : null;
        // A list is stored just when its items can be: List<object> gives null, and a record then
        // leaves out such a field.
        if (element != null) return Find(element) is { } item ? new ListShape(type.IsArray, element, item) : null;
        return IsRecord(type) ? new RecordShape(type) : null;
    }

    /// <summary>
    /// Classes need a constructor without parameters, private or not, because RecordShape.Read
    /// creates them through it. Structs do without.
    /// </summary>
    static bool IsRecord(Type type) =>
        (type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null)
        && !type.IsAbstract && type != typeof(object) && !typeof(EngineObject).IsAssignableFrom(type) && !typeof(Delegate).IsAssignableFrom(type)
        && !typeof(IEnumerable).IsAssignableFrom(type) && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true;
}

sealed class TextShape : Shape
{
    /// <summary>
    /// A null text is written as an empty one and so comes back as "".
    /// </summary>
    internal override void Write(JsonPen pen, object? value) => pen.Text((string?)value ?? "");

    internal override object? Read(ref JsonEye eye, object? before)
    {
        switch (eye.Peek())
        {
            case '"':
                return eye.Text().ToString();
            case '{' or '[':
                eye.Skip();
                return before;
            default:
                // A bare word counts as text: 12 becomes "12". The word null keeps the old text.
                var word = eye.Word();
                return word is "null" ? before : word.ToString();
        }
    }
}

/// <summary>Values of one word. They are understood in quotes as well, since other writers put them there.</summary>
abstract class WordShape : Shape
{
    internal sealed override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() is '{' or '[')
        {
            eye.Skip();
            return before;
        }
        // Null from Parse means that the word could not be understood, and the old value stays.
        return Parse(eye.Peek() == '"' ? eye.Text() : eye.Word()) ?? before;
    }

    protected abstract object? Parse(ReadOnlySpan<char> word);
}

sealed class TruthShape : WordShape
{
    internal override void Write(JsonPen pen, object? value) => pen.Word((bool)value! ? "true" : "false");

    /// <summary>
    /// TryParse ignores case, so "True" is understood as well.
    /// </summary>
    protected override object? Parse(ReadOnlySpan<char> word) => bool.TryParse(word, out var truth) ? truth : word is "1" ? true : word is "0" ? false : null;
}

class NumberShape<T> : WordShape where T : struct, INumber<T>
{
    internal override void Write(JsonPen pen, object? value) => pen.Number((T)value!);

    protected override object? Parse(ReadOnlySpan<char> word)
    {
        if (T.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        // Reached when the word does not fit T. For a byte, 300 becomes 255 and -1 becomes 0; for
        // an int, 3.7 becomes 3.
        return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var other) ? T.CreateSaturating(other) : null;
    }
}

/// <summary>
/// Differs from the other numbers in writing alone; reading is inherited.
/// </summary>
sealed class FloatShape : NumberShape<float>
{
    internal override void Write(JsonPen pen, object? value) => pen.Fraction((float)value!);
}

sealed class EnumShape(Type type) : WordShape
{
    /// <summary>
    /// Constants are stored by number, so they can be renamed freely, but giving them other numbers
    /// changes the meaning of stored data.
    /// </summary>
    internal override void Write(JsonPen pen, object? value) => pen.Number(Convert.ToInt64(value, CultureInfo.InvariantCulture));

    /// <summary>
    /// A constant's name is not understood and leaves the old value. A number without a constant is
    /// accepted.
    /// </summary>
    protected override object? Parse(ReadOnlySpan<char> word) =>
        long.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? Enum.ToObject(type, number) : null;
}

/// <summary>Vectors, rotations, colours and rectangles: objects of a few floats.</summary>
sealed class VectorShape(string[] names, Func<object, float[]> split, Func<float[], object> join) : Shape
{
    /// <summary>
    /// Names, split and join of an entry must list the parts in the same order, since they are
    /// matched by index.
    /// </summary>
    static readonly Dictionary<Type, VectorShape> s_all = new()
    {
        [typeof(Vector2)] = new(["x", "y"], x => x is Vector2 v ? [v.X, v.Y] : [], f => new Vector2(f)),
        [typeof(Vector3)] = new(["x", "y", "z"], x => x is Vector3 v ? [v.X, v.Y, v.Z] : [], f => new Vector3(f)),
        [typeof(Vector4)] = new(["x", "y", "z", "w"], x => x is Vector4 v ? [v.X, v.Y, v.Z, v.W] : [], f => new Vector4(f)),
        [typeof(Quaternion)] = new(["x", "y", "z", "w"], x => x is Quaternion q ? [q.X, q.Y, q.Z, q.W] : [], f => new Quaternion(f[0], f[1], f[2], f[3])),
        [typeof(Color)] = new(["r", "g", "b", "a"], x => x is Color c ? [c.R, c.G, c.B, c.A] : [], f => new Color(f[0], f[1], f[2], f[3])),
        [typeof(Rect)] = new(["x", "y", "width", "height"], x => x is Rect r ? [r.X, r.Y, r.Width, r.Height] : [], f => new Rect(f[0], f[1], f[2], f[3])),
    };

    static readonly FloatShape s_number = new();

    /// <summary>
    /// Hides Shape.Find: within this class Find looks into the table of vectors and makes nothing.
    /// </summary>
    internal static new VectorShape? Find(Type type) => s_all.GetValueOrDefault(type);

    internal override void Write(JsonPen pen, object? value)
    {
        var numbers = split(value!);
        pen.Open('{');
        for (var i = 0; i < names.Length; i++)
        {
            pen.Name(names[i]);
            pen.Fraction(numbers[i]);
        }
        pen.Close('}');
    }

    internal override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() != '{')
        {
            eye.Skip();
            return before;
        }
        // Starting from the old parts lets {"y":5} turn (1, 2) into (1, 5). Split returns a new
        // array, so it may be overwritten.
        var numbers = before is null ? new float[names.Length] : split(before);
        var isFirst = true;
        eye.Open('{');
        while (eye.Next('}', ref isFirst))
        {
            var i = IndexOf(eye.Name());
            // The number is read even under an unknown name, to get past it.
            var number = s_number.Read(ref eye, 0f);
            if (i >= 0) numbers[i] = (float)number!;
        }
        return join(numbers);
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
    internal override void Write(JsonPen pen, object? value)
    {
        pen.Open('[');
        // A null list is written as [] and comes back empty.
        if (value is IList list)
        {
            for (var i = 0; i < list.Count; i++)
            {
                pen.Next();
                item.Write(pen, list[i]);
            }
        }
        pen.Close(']');
    }

    internal override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() != '[')
        {
            eye.Skip();
            return before;
        }
        // The old items are replaced, not merged. Each item of a value type starts from its own
        // new default, because RecordShape fills the box it is given and values would otherwise
        // leak into the next item; it also keeps null out of a list that cannot hold it.
        var items = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        var isFirst = true;
        eye.Open('[');
        while (eye.Next(']', ref isFirst)) items.Add(item.Read(ref eye, element.IsValueType ? Activator.CreateInstance(element) : null));
        if (!isArray) return items;
        // The length is known just now, after the last item, which is why arrays are gathered in a
        // list first.
        var array = Array.CreateInstance(element, items.Count);
        items.CopyTo(array, 0);
        return array;
    }
}

sealed class RecordShape(Type type) : Shape
{
    Member[]? _members;

    // Found when first needed, since a record may hold others of its own kind.
    Member[] Members => _members ??=
        [.. Settings.Stored(type).Select(f => new Member(f, Find(f.FieldType)!)).Where(m => m.Shape != null)];

    internal override void Write(JsonPen pen, object? value)
    {
        // Null also ends the chain where a record holds another of its own kind.
        if (value is null)
        {
            pen.Word("null");
            return;
        }
        pen.Open('{');
        foreach (var (field, shape) in Members)
        {
            pen.Name(field.Name);
            shape.Write(pen, field.GetValue(value));
        }
        pen.Close('}');
    }

    internal override object? Read(ref JsonEye eye, object? before)
    {
        if (eye.Peek() != '{')
        {
            eye.Skip();
            return before;
        }
        // An existing object is filled in place. A new one keeps what its constructor set wherever
        // the JSON has no such field.
        var record = before ?? Activator.CreateInstance(type, nonPublic: true)!;
        var (isFirst, expected) = (true, 0);
        eye.Open('{');
        while (eye.Next('}', ref isFirst))
        {
            var i = IndexOf(eye.Name(), expected);
            // A name without a member is skipped with its whole value, and expected stays, so the
            // next name can still match at once.
            if (i < 0)
            {
                eye.Skip();
                continue;
            }
            var (field, shape) = Members[i];
            // A struct comes out of GetValue as a boxed copy, so the result has to be set again,
            // or what was read into it would be lost.
            field.SetValue(record, shape.Read(ref eye, field.GetValue(record)));
            expected = i + 1;
        }
        return record;
    }

    /// <summary>Members nearly always come in the order in which they were written.</summary>
    int IndexOf(ReadOnlySpan<char> name, int expected)
    {
        // Expected equals the length after the last member, hence the check. With members a, b, c
        // and the names in that order, each takes one comparison; any other order falls back to
        // the search.
        if (expected < Members.Length && name.SequenceEqual(Members[expected].Field.Name)) return expected;
        for (var i = 0; i < Members.Length; i++)
            if (name.SequenceEqual(Members[i].Field.Name)) return i;
        return -1;
    }

    readonly record struct Member(FieldInfo Field, Shape Shape);
}
