using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>How values of one type are written and read as JSON.</summary>
abstract class Shape
{
    static readonly ConcurrentDictionary<Type, Shape?> s_known = new();
    static readonly ConcurrentDictionary<Type, Shape> s_outermost = new();

    /// <summary>Whether reading adds to the previous value, which must then be given.</summary>
    internal virtual bool AddsToBefore => false;

    /// <summary>Whether the type has values, but none that would be written.</summary>
    internal virtual bool IsHollow => false;

    /// <param name="isItem">Whether the value stands in a list.</param>
    internal abstract void Write(Utf8JsonWriter json, object? value, bool isItem);

    internal virtual void WriteAll(Utf8JsonWriter json, IList values)
    {
        for (var i = 0; i < values.Count; i++) Write(json, values[i], isItem: true);
    }

    /// <summary>
    /// Reads a value from its first token to its last. Returns null for another type than expected: it is skipped, and the old value stays.
    /// </summary>
    internal abstract object? Read(ref Utf8JsonReader json, object? before);

    /// <summary>Throws when any field inside would not be stored, even in a list that is still empty.</summary>
    internal virtual void Check(HashSet<Type> seen) { }

    /// <summary>
    /// The shape of an outermost record. Only there an engine object is written by its fields; inside others it is left out.
    /// </summary>
    internal static Shape Of(Type type) => s_outermost.GetOrAdd(type, static t =>
    {
        var shape = t.IsAssignableTo(typeof(EngineObject)) ? new RecordShape(t) : Find(t, static () => null);
        (shape ?? throw new NotSupportedException($"{t.Name} is no plain record")).Check([]);
        return shape;
    });

    /// <summary>
    /// The shape of a type, or null if records do not store it. Only the declaration of a list tells whether it may contain null.
    /// </summary>
    protected static Shape? Find(Type type, Func<NullabilityInfo?> declared)
    {
        if (ElementOf(type) is not { } element) return s_known.GetOrAdd(type, Make);
        return Find(element, Inner) is { } item
            ? new ListShape(type, element, item, new Lazy<bool>(() => Inner()?.ReadState == NullabilityState.Nullable))
            : null;

        NullabilityInfo? Inner() => declared() is { } list ? list.ElementType ?? list.GenericTypeArguments[0] : null;
    }

    protected static Type? ElementOf(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    protected static object? PassOver(ref Utf8JsonReader json)
    {
        json.Skip();
        return null;
    }

    static Shape? Make(Type type)
    {
        if (type == typeof(string)) return new TextShape();
        if (type == typeof(bool)) return new TruthShape();
        if (type.IsEnum) return new EnumShape(type);
        if (NumberOf(type) is { } number) return number;
        if (type == typeof(Vector2)) return new VectorShape<Vector2>("x", "y");
        if (type == typeof(Vector3)) return new VectorShape<Vector3>("x", "y", "z");
        if (type == typeof(Vector4)) return new VectorShape<Vector4>("x", "y", "z", "w");
        if (type == typeof(Quaternion)) return new VectorShape<Quaternion>("x", "y", "z", "w");
        if (type == typeof(Color)) return new VectorShape<Color>("r", "g", "b", "a");
        if (type == typeof(Rect)) return new VectorShape<Rect>("x", "y", "width", "height");
        if (type == typeof(Gradient)) return new GradientShape();
        return IsRecord(type) ? new RecordShape(type) : null;
    }

    static Shape? NumberOf(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.SByte => new NumberShape<sbyte>(),
        TypeCode.Byte => new NumberShape<byte>(),
        TypeCode.Int16 => new NumberShape<short>(),
        TypeCode.UInt16 => new NumberShape<ushort>(),
        TypeCode.Int32 => new NumberShape<int>(),
        TypeCode.UInt32 => new NumberShape<uint>(),
        TypeCode.Int64 => new NumberShape<long>(),
        TypeCode.UInt64 => new NumberShape<ulong>(),
        TypeCode.Single => new NumberShape<float>(),
        TypeCode.Double => new NumberShape<double>(),
        _ => null,
    };

    static bool IsRecord(Type type) =>
        (type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null)
        && !type.IsAbstract && type != typeof(object) && !type.IsAssignableTo(typeof(EngineObject))
        && !type.IsAssignableTo(typeof(Delegate)) && !type.IsAssignableTo(typeof(IEnumerable))
        && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true;
}
