using System.Reflection;
using System.Reflection.Metadata;
using System.Runtime.Serialization;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Writes objects as bytes, in the published remoting format that earlier versions of the game used.
/// Only the game's own classes marked <see cref="SerializableAttribute"/>, plain values, and lists,
/// maps and arrays of these are supported; anything else throws <see cref="SerializationException"/>.
/// </summary>
public static class StreamSerializer
{
    /// <summary>The field with the contents of a map, as pairs of key and value.</summary>
    internal const string Pairs = "KeyValuePairs";

    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Type[] s_plain = [typeof(string), typeof(DateTime), typeof(TimeSpan), typeof(decimal)];
    static readonly Type[] s_collections = [typeof(List<>), typeof(Dictionary<,>), typeof(KeyValuePair<,>)];

    public static MemoryStream SerializeToStream(object o)
    {
        var stream = new MemoryStream();
        ObjectWriter.Write(o, stream);
        stream.Position = 0;
        return stream;
    }

    /// <summary>Reads an object from the beginning of the stream.</summary>
    public static object? DeserializeFromStream(MemoryStream stream)
    {
        stream.Position = 0;
        return ObjectReader.Read(stream);
    }

    public static string Serialize(object o)
    {
        using var stream = SerializeToStream(o);
        return Convert.ToBase64String(stream.GetBuffer(), 0, (int)stream.Length);
    }

    public static object? DeserializeFromBase64(string text) => DeserializeFromStream(new MemoryStream(Convert.FromBase64String(text)));

    internal static bool Knows(Type type)
    {
        if (type.IsPrimitive) return type != typeof(nint) && type != typeof(nuint);
        if (Array.IndexOf(s_plain, type) >= 0) return true;
        if (type.IsSZArray) return Knows(type.GetElementType()!);
        if (type.IsGenericType)
            return s_collections.Contains(type.GetGenericTypeDefinition()) && Array.TrueForAll(type.GetGenericArguments(), Knows);
        // A type that cannot be found by its name could be written, but never read.
        if (Types.Find(Types.NameOf(type)) != type) return false;
        return type.IsEnum || type.Assembly != typeof(object).Assembly && type.IsDefined(typeof(SerializableAttribute), inherit: false);
    }

    /// <summary>A type by name; null for one that must not be created.</summary>
    internal static Type? Find(TypeName name)
    {
        if (name.IsSZArray) return Find(name.GetElementType())?.MakeArrayType();
        if (!name.IsConstructedGenericType) return Types.Find(name.FullName) is { } type && Knows(type) ? type : null;
        var open = Array.Find(s_collections, t => t.FullName == name.GetGenericTypeDefinition().FullName);
        Type?[] arguments = [.. name.GetGenericArguments().Select(Find)];
        return open is null || Array.IndexOf(arguments, null) >= 0 ? null : open.MakeGenericType(arguments!);
    }

    /// <summary>The fields of a class by name. Names of private fields in a base class also contain that class's name.</summary>
    internal static List<(string Name, FieldInfo Field)> FieldsOf(Type type)
    {
        var fields = new List<(string, FieldInfo)>();
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
            foreach (var field in t.GetFields(Declared))
                if (!field.IsDefined(typeof(NonSerializedAttribute)))
                    fields.Add((field.IsPrivate && t != type ? $"{t.Name}+{field.Name}" : field.Name, field));
        return fields;
    }
}
